-- Debts, cards and installment plans are a user's own and go where the user goes. What was paid on them
-- stands in the ledger alone: `records` names them.
CREATE TABLE debts (
  id INTEGER PRIMARY KEY AUTOINCREMENT, -- entries go on naming what is gone
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  direction TEXT NOT NULL CHECK (direction IN ('out', 'in')), -- out: the user owes
  debtor TEXT NOT NULL,
  total INTEGER NOT NULL,
  remark TEXT NOT NULL,
  due_date TEXT
) STRICT;
CREATE INDEX debts_user ON debts (user_id, due_date);

-- The periods in which a debt is to be paid back, where that was agreed on.
CREATE TABLE debt_periods (
  id INTEGER PRIMARY KEY AUTOINCREMENT, -- the `period_no` of entries that pay it
  debt_id INTEGER NOT NULL REFERENCES debts (id) ON DELETE CASCADE,
  remark TEXT NOT NULL DEFAULT '',
  due_date TEXT,
  amount INTEGER NOT NULL
) STRICT;
CREATE INDEX debt_periods_debt ON debt_periods (debt_id);

CREATE TABLE cards (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  name TEXT NOT NULL,
  bank TEXT NOT NULL,
  credit_limit INTEGER NOT NULL,
  bill_day INTEGER,
  repay_day INTEGER,
  min_payment INTEGER, -- null: not set
  deleted_at TEXT -- its installment plans go on
) STRICT;
CREATE INDEX cards_user ON cards (user_id);

-- A purchase that is paid period by period. The card says on which day of the month.
CREATE TABLE installments (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  card_id INTEGER NOT NULL REFERENCES cards (id) ON DELETE CASCADE,
  title TEXT NOT NULL,
  amount INTEGER NOT NULL, -- of all periods together, with what the bank takes for it
  months INTEGER NOT NULL,
  first_month TEXT NOT NULL
) STRICT;
CREATE INDEX installments_user ON installments (user_id);
CREATE INDEX installments_card ON installments (card_id);

ALTER TABLE users ADD COLUMN dues_at TEXT NOT NULL DEFAULT ''; -- when the user next hears what is due
ALTER TABLE users ADD COLUMN dues_told TEXT NOT NULL DEFAULT '[]'; -- ids of what the user has heard of
CREATE INDEX users_dues ON users (dues_at);
