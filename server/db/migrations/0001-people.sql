CREATE TABLE families (
  id INTEGER PRIMARY KEY,
  name TEXT,
  invite_code TEXT NOT NULL UNIQUE COLLATE NOCASE,
  large_amount_threshold INTEGER, -- cents
  quiet_start TEXT,
  quiet_end TEXT,
  created_at TEXT NOT NULL
) STRICT;

CREATE TABLE users (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id),
  role TEXT NOT NULL CHECK (role IN ('owner', 'member')),
  joined_family_at TEXT NOT NULL,
  username TEXT NOT NULL UNIQUE COLLATE NOCASE,
  nickname TEXT NOT NULL,
  password_hash TEXT, -- null: signs in some other way only
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX users_family ON users (family_id, joined_family_at, id);

CREATE TABLE sessions (
  id INTEGER PRIMARY KEY,
  token_hash BLOB NOT NULL UNIQUE,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX sessions_user ON sessions (user_id);
