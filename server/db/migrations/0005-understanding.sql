-- Sentences that phones understood by themselves; they hold the users' own words.
CREATE TABLE local_answers (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  client_key TEXT, -- of the user action
  received_at TEXT NOT NULL,
  layer TEXT NOT NULL CHECK (layer IN ('rules', 'ondevice')),
  text TEXT NOT NULL,
  result TEXT NOT NULL, -- JSON
  UNIQUE (user_id, client_key)
) STRICT;

-- How the models on phones do, day by day.
CREATE TABLE model_use (
  day TEXT NOT NULL,
  feature TEXT NOT NULL,
  ok INTEGER NOT NULL CHECK (ok IN (0, 1)),
  count INTEGER NOT NULL,
  ms INTEGER NOT NULL, -- in all
  PRIMARY KEY (day, feature, ok)
) STRICT, WITHOUT ROWID;
