-- Entries that the server books by itself, each month or week.
CREATE TABLE recurring_rules (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  user_id INTEGER NOT NULL,
  type TEXT NOT NULL CHECK (type IN ('expense', 'income')),
  amount INTEGER NOT NULL, -- in cents
  recurrence TEXT NOT NULL, -- "monthly:31", "weekly:0"
  remark TEXT NOT NULL,
  category_id INTEGER,
  enabled INTEGER NOT NULL DEFAULT 1 CHECK (enabled IN (0, 1)),
  next_run_at TEXT NOT NULL, -- a day, as is the last
  last_run_at TEXT
) STRICT;
CREATE INDEX recurring_rules_family ON recurring_rules (family_id);
CREATE INDEX recurring_rules_due ON recurring_rules (next_run_at) WHERE enabled = 1;
