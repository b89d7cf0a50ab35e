ALTER TABLE avatars ADD COLUMN version INTEGER NOT NULL DEFAULT 1; -- another with each new picture
