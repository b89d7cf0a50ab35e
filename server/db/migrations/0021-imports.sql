-- The bills that users import, each as one batch.
CREATE TABLE imports (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL,
  file_name TEXT NOT NULL,
  row_total INTEGER NOT NULL, -- how many rows were announced
  revoked_at TEXT
) STRICT;
CREATE INDEX imports_user ON imports (user_id, id);

-- What became of each row. A record stands with the import that made it alone.
CREATE TABLE import_rows (
  import_id INTEGER NOT NULL REFERENCES imports (id) ON DELETE CASCADE,
  line_no INTEGER NOT NULL,
  result TEXT NOT NULL CHECK (result IN ('ok', 'dup', 'fail')),
  record_id INTEGER REFERENCES records (id) ON DELETE SET NULL,
  PRIMARY KEY (import_id, line_no)
) STRICT, WITHOUT ROWID;
CREATE INDEX import_rows_record ON import_rows (record_id) WHERE record_id IS NOT NULL;
