-- Reports by their day are kept in the order in which they came too, so that the oldest can go.

CREATE TABLE reports_by_day (
  install_id TEXT NOT NULL,
  day TEXT NOT NULL,
  kind TEXT NOT NULL CHECK (kind IN ('device', 'usage')),
  user_id INTEGER REFERENCES users (id) ON DELETE CASCADE,
  report TEXT NOT NULL, -- JSON
  PRIMARY KEY (install_id, day, kind)
) STRICT;
INSERT INTO reports_by_day SELECT * FROM daily_reports ORDER BY day;
DROP TABLE daily_reports;
ALTER TABLE reports_by_day RENAME TO daily_reports;
CREATE INDEX daily_reports_user ON daily_reports (user_id);

CREATE TABLE presence_by_day (
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  day TEXT NOT NULL,
  foreground_sec INTEGER NOT NULL,
  sessions INTEGER NOT NULL,
  idle_ratio REAL NOT NULL,
  typing_sec INTEGER NOT NULL,
  top_page TEXT NOT NULL,
  PRIMARY KEY (user_id, day)
) STRICT;
INSERT INTO presence_by_day SELECT * FROM presence_days ORDER BY day;
DROP TABLE presence_days;
ALTER TABLE presence_by_day RENAME TO presence_days;
