-- Whether the app may notice how the user types; off until the user says so.
ALTER TABLE users ADD COLUMN typing_sense INTEGER NOT NULL DEFAULT 0 CHECK (typing_sense IN (0, 1));

-- How often users paused, rewrote and gave up while typing. What they typed never comes here.
CREATE TABLE typing_counts (
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  day TEXT NOT NULL,
  source TEXT NOT NULL,
  kind TEXT NOT NULL,
  count INTEGER NOT NULL,
  ms INTEGER NOT NULL, -- in all
  PRIMARY KEY (user_id, day, source, kind)
) STRICT;
