-- Tells whether a file in the folder "photos" is still somebody's.
CREATE INDEX record_photos_file ON record_photos (file);
