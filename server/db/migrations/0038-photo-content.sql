-- By its content the same picture is known when it comes again; null for those that came before.
ALTER TABLE record_photos ADD COLUMN content_hash TEXT;
