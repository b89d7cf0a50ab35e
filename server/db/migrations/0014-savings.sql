-- What a family puts aside period by period. No account and no entry of the ledger takes part.
CREATE TABLE saving_plans (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  title TEXT NOT NULL,
  engine TEXT NOT NULL CHECK (engine IN ('A', 'B', 'C')), -- the same each time, towards a target, more each time
  period_days INTEGER NOT NULL,
  total_periods INTEGER, -- null: without an end
  amount INTEGER NOT NULL, -- of one period, or of the first, in cents
  increment INTEGER NOT NULL, -- how much more than the one before each period takes
  target INTEGER, -- only towards a target
  start_date TEXT NOT NULL,
  next_due_at TEXT NOT NULL, -- the first day of the period that is saved next
  paused INTEGER NOT NULL DEFAULT 0 CHECK (paused IN (0, 1))
) STRICT;
CREATE INDEX saving_plans_family ON saving_plans (family_id, id);

-- The periods that are saved.
CREATE TABLE saved_periods (
  plan_id INTEGER NOT NULL REFERENCES saving_plans (id) ON DELETE CASCADE,
  period_no INTEGER NOT NULL, -- from 1
  due_date TEXT NOT NULL,
  user_id INTEGER NOT NULL,
  amount INTEGER NOT NULL,
  late INTEGER NOT NULL CHECK (late IN (0, 1)), -- saved once the next period had begun
  PRIMARY KEY (plan_id, period_no)
) STRICT, WITHOUT ROWID;
