-- Backups that phones have sealed: nothing here opens them without their recovery code.
CREATE TABLE backups (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL,
  finished_at TEXT, -- null until all of it is here
  bytes INTEGER NOT NULL, -- before it was sealed
  sha256 TEXT NOT NULL,
  install_hash TEXT NOT NULL,
  dek_wrap TEXT NOT NULL, -- the key, sealed under the recovery code
  wrap_meta TEXT NOT NULL, -- JSON: how the code becomes a key
  manifest TEXT NOT NULL -- JSON: what the phone says is in it
) STRICT;
CREATE INDEX backups_user ON backups (user_id, id);

-- Its pieces, which lie as files in the folder "backups" beside the database.
CREATE TABLE backup_parts (
  backup_id INTEGER NOT NULL REFERENCES backups (id) ON DELETE CASCADE,
  seq INTEGER NOT NULL,
  token TEXT UNIQUE, -- stands in the address that takes the piece
  size INTEGER, -- null until it is here
  PRIMARY KEY (backup_id, seq)
) STRICT, WITHOUT ROWID;
