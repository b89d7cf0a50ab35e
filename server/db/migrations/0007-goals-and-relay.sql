CREATE TABLE goals (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  title TEXT NOT NULL,
  target INTEGER NOT NULL, -- in cents
  saved INTEGER NOT NULL,
  due_date TEXT NOT NULL, -- "": none
  note TEXT NOT NULL,
  created_at TEXT NOT NULL,
  ended_as TEXT CHECK (ended_as IN ('done', 'dropped')), -- null: still on the list
  ended_at TEXT
) STRICT;
CREATE INDEX goals_family ON goals (family_id, id) WHERE ended_as IS NULL;

-- Words that members pass on to each other.
CREATE TABLE relay_notes (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  from_user_id INTEGER NOT NULL,
  to_user_id INTEGER, -- null: the whole family
  text TEXT NOT NULL,
  status TEXT NOT NULL CHECK (status IN ('pending', 'confirmed', 'ignored')),
  created_at TEXT NOT NULL,
  ack_at TEXT
) STRICT;
CREATE INDEX relay_notes_family ON relay_notes (family_id, id, from_user_id, to_user_id, status);
