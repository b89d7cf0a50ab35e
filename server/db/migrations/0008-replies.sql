-- What writes were answered with, for the case that one of them arrives again.
CREATE TABLE replies (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  request TEXT NOT NULL, -- method, address and id
  family_id INTEGER NOT NULL, -- the user's, once it was done
  answered_at TEXT NOT NULL,
  reply TEXT NOT NULL, -- JSON
  UNIQUE (user_id, request)
) STRICT;
