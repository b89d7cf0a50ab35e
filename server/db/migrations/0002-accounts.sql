ALTER TABLE families ADD COLUMN psyche INTEGER NOT NULL DEFAULT 1 CHECK (psyche IN (0, 1));

ALTER TABLE users ADD COLUMN wechat_id TEXT; -- the WeChat account that signs in as this user
ALTER TABLE users ADD COLUMN welcome_seen INTEGER NOT NULL DEFAULT 0 CHECK (welcome_seen IN (0, 1));
ALTER TABLE users ADD COLUMN memory_optin INTEGER NOT NULL DEFAULT 1 CHECK (memory_optin IN (0, 1));
ALTER TABLE users ADD COLUMN push_prefs TEXT NOT NULL
  DEFAULT '{"repay":true,"assign":true,"report":true,"partner":true}';
CREATE UNIQUE INDEX users_wechat ON users (wechat_id) WHERE wechat_id IS NOT NULL;

-- A WeChat account on its way to an account here.
CREATE TABLE wechat_tickets (
  ticket_hash BLOB PRIMARY KEY,
  wechat_id TEXT NOT NULL,
  created_at TEXT NOT NULL
) STRICT;

CREATE TABLE legal_consents (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  doc TEXT NOT NULL,
  version TEXT NOT NULL,
  source TEXT NOT NULL,
  agreed_at TEXT NOT NULL,
  UNIQUE (user_id, doc, version)
) STRICT;

CREATE TABLE avatars (
  user_id INTEGER PRIMARY KEY REFERENCES users (id) ON DELETE CASCADE,
  type TEXT NOT NULL,
  content BLOB NOT NULL
) STRICT;

-- A feature is open for a family unless a row here closes it.
CREATE TABLE closed_features (
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  feature TEXT NOT NULL,
  opens_on TEXT, -- the day from which it is open again; null: not known
  PRIMARY KEY (family_id, feature)
) STRICT, WITHOUT ROWID;

CREATE TABLE pushes (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  extras TEXT NOT NULL, -- JSON
  send_at TEXT NOT NULL
) STRICT;
CREATE INDEX pushes_time ON pushes (send_at);
CREATE INDEX pushes_user ON pushes (user_id);
