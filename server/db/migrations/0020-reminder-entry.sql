-- The entry in which the money of a reminder was recorded.
ALTER TABLE reminders ADD COLUMN entry_id INTEGER REFERENCES records (id) ON DELETE SET NULL;
CREATE INDEX reminders_entry ON reminders (entry_id) WHERE entry_id IS NOT NULL;
