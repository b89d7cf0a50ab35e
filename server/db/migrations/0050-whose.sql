-- Who closed or moved a reminder of another member, and when: its owner hears of it.
ALTER TABLE reminders ADD COLUMN changed_by INTEGER;
ALTER TABLE reminders ADD COLUMN changed_at TEXT;
CREATE INDEX reminders_changed ON reminders (family_id, changed_at) WHERE changed_by IS NOT NULL;

-- Who has read a note: one to the whole family waits for each of them.
CREATE TABLE relay_reads (
  note_id INTEGER NOT NULL REFERENCES relay_notes (id) ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  read_at TEXT NOT NULL,
  PRIMARY KEY (note_id, user_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX relay_reads_user ON relay_reads (user_id);
