-- What the assistant's monthly report on herself rests on. It is noted for everybody from the first day,
-- so that there is a past for whoever turns the report on.

-- How often she was told that she had a category, a sum or a day wrong.
CREATE TABLE corrections (
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  month TEXT NOT NULL,
  count INTEGER NOT NULL,
  PRIMARY KEY (user_id, month)
) STRICT, WITHOUT ROWID;

-- "text_ai": set through her, so it is a promise of hers. Until now all of them were.
ALTER TABLE reminders ADD COLUMN via TEXT;
UPDATE reminders SET via = 'text_ai' WHERE type = 'custom' AND client_key IS NOT NULL;

ALTER TABLE phrases ADD COLUMN learned_on TEXT;
ALTER TABLE phrases ADD COLUMN retired_on TEXT;
