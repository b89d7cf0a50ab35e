-- Entries on their way into another family: many take a while.
CREATE TABLE moves (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL,
  from_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  to_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  takes_all INTEGER NOT NULL CHECK (takes_all IN (0, 1)) -- 0: only what is the user's own
) STRICT;
CREATE INDEX moves_to ON moves (to_id);
CREATE INDEX moves_from ON moves (from_id);

ALTER TABLE accounts ADD COLUMN became INTEGER; -- the account of another family that has its money now
