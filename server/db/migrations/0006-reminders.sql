ALTER TABLE reminders RENAME COLUMN done_at TO closed_at; -- done or cancelled
-- Where the rule of a repeating one puts it; people may have moved its remind_at.
ALTER TABLE reminders ADD COLUMN recur_at TEXT;
ALTER TABLE reminders ADD COLUMN wakes_at TEXT; -- when the server has to see to it
CREATE INDEX reminders_waking ON reminders (wakes_at) WHERE wakes_at IS NOT NULL;

-- These hold what lists filter by, so that others' notices are not read in vain.
DROP INDEX reminders_open;
CREATE INDEX reminders_open ON reminders
  (family_id, remind_at, id, type, notify_type, user_id, assignee_user_id)
  WHERE status IN ('pending', 'sent');
CREATE INDEX reminders_closed ON reminders
  (family_id, status, closed_at, id, type, user_id, assignee_user_id);
CREATE INDEX reminders_days ON reminders
  (family_id, remind_at, id, type, assignee_user_id, status, due_at)
  WHERE remind_at IS NOT NULL;

-- Who has opened a reminder: it goes on ringing for the others.
CREATE TABLE reminder_reads (
  reminder_id INTEGER NOT NULL REFERENCES reminders (id) ON DELETE CASCADE,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  read_at TEXT NOT NULL,
  PRIMARY KEY (reminder_id, user_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX reminder_reads_user ON reminder_reads (user_id);
ALTER TABLE reminders DROP COLUMN read_at;

CREATE TABLE notes (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL,
  title BLOB NOT NULL, -- sealed, as is the body
  body BLOB NOT NULL,
  body_length INTEGER NOT NULL,
  remind_id INTEGER -- the reminder that was made from it
) STRICT;
CREATE INDEX notes_user ON notes (user_id, id);

-- Proof that something was deleted for good. Holds nothing of what it was, nor whose.
CREATE TABLE receipts (
  number TEXT PRIMARY KEY,
  deleted_at TEXT NOT NULL,
  scope_text TEXT NOT NULL,
  deleted TEXT NOT NULL -- JSON: how many of each kind
) STRICT, WITHOUT ROWID;
