-- Since when nobody gets to an account any more; what is left of it is deleted step by step.
ALTER TABLE users ADD COLUMN deleted_at TEXT;
CREATE INDEX users_deleted ON users (deleted_at) WHERE deleted_at IS NOT NULL;

-- The login that deleted its account. It is over, and still gets the receipt when it asks again.
ALTER TABLE receipts ADD COLUMN token_hash BLOB;
CREATE UNIQUE INDEX receipts_token ON receipts (token_hash) WHERE token_hash IS NOT NULL;

-- Files of the data folder that go because the row that named them has gone, however it went.
CREATE TABLE dropped_files (file TEXT PRIMARY KEY) STRICT, WITHOUT ROWID;
CREATE TRIGGER record_photos_delete AFTER DELETE ON record_photos BEGIN
  INSERT INTO dropped_files VALUES ('photos/' || old.file);
END;
CREATE TRIGGER backup_parts_delete AFTER DELETE ON backup_parts BEGIN
  INSERT INTO dropped_files VALUES ('backups/' || old.backup_id || '-' || old.seq);
END;

-- Those of a family that are over have to be found, too.
DROP INDEX goals_family;
CREATE INDEX goals_family ON goals (family_id, ended_as, id);
CREATE INDEX cases_family ON cases (family_id);

DELETE FROM tag_totals WHERE listed = 0;
