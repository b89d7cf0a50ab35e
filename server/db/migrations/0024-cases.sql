-- Things that somebody in the family has to get done.
CREATE TABLE cases (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  status TEXT NOT NULL
    CHECK (status IN ('open', 'accepted', 'doing', 'declined', 'done', 'cancelled')),
  title TEXT NOT NULL,
  detail TEXT,
  next_step TEXT,
  due_at TEXT, -- a day, or a day with hours and minutes
  amount INTEGER, -- in cents
  created_by INTEGER REFERENCES users (id) ON DELETE SET NULL,
  assignee_user_id INTEGER REFERENCES users (id) ON DELETE SET NULL,
  assigned_by INTEGER REFERENCES users (id) ON DELETE SET NULL,
  receipt_text TEXT,
  created_at TEXT NOT NULL,
  closed_at TEXT -- null: still to be done
) STRICT;
CREATE INDEX cases_live ON cases (family_id, assignee_user_id) WHERE closed_at IS NULL;
CREATE INDEX cases_closed ON cases (family_id, closed_at, status) WHERE closed_at IS NOT NULL;
CREATE INDEX cases_creator ON cases (created_by);
CREATE INDEX cases_assignee ON cases (assignee_user_id);
CREATE INDEX cases_assigner ON cases (assigned_by);

CREATE TABLE case_events (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  case_id INTEGER NOT NULL REFERENCES cases (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL,
  user_id INTEGER REFERENCES users (id) ON DELETE SET NULL,
  action TEXT NOT NULL,
  note TEXT
) STRICT;
CREATE INDEX case_events_case ON case_events (case_id, id);
CREATE INDEX case_events_user ON case_events (user_id);

-- Sentences kept as they were said until somebody decides what they are.
CREATE TABLE inbox (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  status TEXT NOT NULL DEFAULT 'needs_confirm'
    CHECK (status IN ('needs_confirm', 'done', 'cancelled')),
  raw_text TEXT NOT NULL,
  user_id INTEGER REFERENCES users (id) ON DELETE SET NULL,
  created_at TEXT NOT NULL,
  decided_by INTEGER REFERENCES users (id) ON DELETE SET NULL,
  decided_at TEXT,
  client_key TEXT
) STRICT;
CREATE INDEX inbox_family ON inbox (family_id, status, id);
CREATE UNIQUE INDEX inbox_user ON inbox (user_id, family_id, client_key);
CREATE INDEX inbox_decider ON inbox (decided_by);
