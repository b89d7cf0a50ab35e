-- What the app reports about itself. No call reads it back: it is there for whoever hosts the server.

-- One row for each installation, day and kind, replaced by later reports of that day.
CREATE TABLE daily_reports (
  install_id TEXT NOT NULL,
  day TEXT NOT NULL,
  kind TEXT NOT NULL CHECK (kind IN ('device', 'usage')),
  user_id INTEGER REFERENCES users (id) ON DELETE CASCADE,
  report TEXT NOT NULL, -- JSON
  PRIMARY KEY (install_id, day, kind)
) STRICT, WITHOUT ROWID;
CREATE INDEX daily_reports_user ON daily_reports (user_id);

CREATE TABLE event_reports (
  id INTEGER PRIMARY KEY,
  kind TEXT NOT NULL CHECK (kind IN ('crash', 'settings', 'navmiss', 'failure')),
  user_id INTEGER REFERENCES users (id) ON DELETE CASCADE,
  received_at TEXT NOT NULL,
  report TEXT NOT NULL -- JSON
) STRICT;
CREATE INDEX event_reports_user ON event_reports (user_id);

CREATE TABLE path_counts (
  user_id INTEGER REFERENCES users (id) ON DELETE CASCADE,
  day TEXT NOT NULL,
  kind TEXT NOT NULL CHECK (kind IN ('entrance', 'tap', 'funnel')),
  name TEXT NOT NULL,
  count INTEGER NOT NULL
) STRICT;
CREATE UNIQUE INDEX path_counts_key ON path_counts (ifnull(user_id, 0), day, kind, name);
CREATE INDEX path_counts_user ON path_counts (user_id);

CREATE TABLE presence_days (
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  day TEXT NOT NULL,
  foreground_sec INTEGER NOT NULL,
  sessions INTEGER NOT NULL,
  idle_ratio REAL NOT NULL,
  typing_sec INTEGER NOT NULL,
  top_page TEXT NOT NULL,
  PRIMARY KEY (user_id, day)
) STRICT, WITHOUT ROWID;

CREATE TABLE device_keys (
  device_id TEXT PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  public_key TEXT NOT NULL,
  tier TEXT NOT NULL CHECK (tier IN ('strongbox', 'tee', 'software')),
  registered_at TEXT NOT NULL
) STRICT;
CREATE INDEX device_keys_user ON device_keys (user_id);
