-- Money is in whole cents. Rows of one family never point to rows of another.

ALTER TABLE families ADD COLUMN month_budget INTEGER;

CREATE TABLE categories (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  book TEXT NOT NULL CHECK (book IN ('home', 'shop')),
  type TEXT NOT NULL CHECK (type IN ('expense', 'income')),
  parent_id INTEGER REFERENCES categories (id) ON DELETE CASCADE, -- null: top level
  name TEXT NOT NULL,
  icon TEXT NOT NULL,
  is_system INTEGER NOT NULL CHECK (is_system IN (0, 1)),
  sort_order INTEGER NOT NULL
) STRICT;
CREATE UNIQUE INDEX categories_name
  ON categories (family_id, book, type, coalesce(parent_id, 0), name);
CREATE INDEX categories_parent ON categories (parent_id);

CREATE TABLE accounts (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  user_id INTEGER NOT NULL, -- who made it; a private one is theirs alone
  name TEXT NOT NULL,
  type TEXT NOT NULL,
  balance INTEGER NOT NULL,
  visibility TEXT NOT NULL CHECK (visibility IN ('family', 'private')),
  deleted_at TEXT -- the row stays, since entries name it
) STRICT;
CREATE INDEX accounts_family ON accounts (family_id);

CREATE TABLE records (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  user_id INTEGER NOT NULL,
  book TEXT NOT NULL CHECK (book IN ('home', 'shop')),
  type TEXT NOT NULL CHECK (
    type IN ('expense', 'income', 'refund', 'transfer', 'debt_in', 'debt_out', 'advance_back')
  ),
  amount INTEGER NOT NULL CHECK (amount > 0), -- in the entry's own currency
  currency TEXT NOT NULL,
  fx_rate REAL, -- null for yuan
  value INTEGER NOT NULL, -- in yuan
  record_date TEXT NOT NULL CHECK (record_date IS date(record_date)),
  record_time TEXT,
  created_at TEXT NOT NULL,
  remark TEXT NOT NULL,
  category_id INTEGER,
  account_id INTEGER,
  to_account_id INTEGER,
  card_id INTEGER,
  for_user_id INTEGER,
  visibility TEXT NOT NULL CHECK (visibility IN ('family', 'private')),
  confirm_status TEXT NOT NULL CHECK (confirm_status IN ('confirmed', 'pending', 'rejected')),
  confirmed_by INTEGER, -- the member who agreed to a large amount
  confirmed_at TEXT,
  voided_at TEXT,
  refund_of INTEGER,
  group_id INTEGER,
  own_share INTEGER, -- of a group entry: the author's part in yuan
  shared_by TEXT, -- JSON list: the members when it was made, who bear it together
  shop_name TEXT,
  shop_city TEXT,
  taste_rating INTEGER,
  taste_quote TEXT,
  client_key TEXT,
  -- Orders entries by day, then id, in one number: the row id of the search index.
  position INTEGER AS (unixepoch(record_date) / 86400 * 2147483648 + id) VIRTUAL
) STRICT;
-- Holds what lists filter by, so that a rare filter reads no rows in vain.
CREATE INDEX records_list ON records
  (family_id, book, record_date, id, visibility, user_id, type, category_id, voided_at);
CREATE UNIQUE INDEX records_key ON records (user_id, client_key) WHERE client_key IS NOT NULL;
CREATE INDEX records_refunds ON records (refund_of) WHERE refund_of IS NOT NULL;
CREATE INDEX records_group ON records (group_id) WHERE group_id IS NOT NULL;
CREATE INDEX records_pending ON records (family_id) WHERE confirm_status = 'pending';

-- The characters and pairs of characters of each remark; see server/ledger/search.ts.
CREATE VIRTUAL TABLE record_search USING fts5 (
  grams, content = '', contentless_delete = 1, detail = none, tokenize = 'ascii'
);
CREATE TRIGGER records_search_delete AFTER DELETE ON records BEGIN
  DELETE FROM record_search WHERE rowid = old.position;
END;

CREATE TABLE record_tags (
  record_id INTEGER NOT NULL REFERENCES records (id) ON DELETE CASCADE,
  tag TEXT NOT NULL,
  family_id INTEGER NOT NULL,
  PRIMARY KEY (record_id, tag)
) STRICT, WITHOUT ROWID;
CREATE INDEX record_tags_tag ON record_tags (family_id, tag);

-- Sums of booked entries, kept up to date with each of them.
CREATE TABLE totals (
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  book TEXT NOT NULL,
  span TEXT NOT NULL CHECK (span IN ('day', 'month')),
  period TEXT NOT NULL, -- "2026-03-05" or "2026-03"
  kind TEXT NOT NULL CHECK (kind IN ('expense', 'refund', 'income', 'other')),
  category_id INTEGER NOT NULL, -- 0: none
  amount INTEGER NOT NULL, -- in yuan
  count INTEGER NOT NULL,
  PRIMARY KEY (family_id, book, span, period, kind, category_id)
) STRICT, WITHOUT ROWID;

-- What members bore for one another in shared spending of the home book.
CREATE TABLE owed (
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  debtor_id INTEGER NOT NULL,
  creditor_id INTEGER NOT NULL,
  amount INTEGER NOT NULL, -- in yuan
  PRIMARY KEY (family_id, debtor_id, creditor_id)
) STRICT, WITHOUT ROWID;

CREATE TABLE record_photos (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  record_id INTEGER NOT NULL REFERENCES records (id) ON DELETE CASCADE,
  type TEXT NOT NULL,
  file TEXT NOT NULL -- its name in the folder "photos" beside the database
) STRICT;
CREATE INDEX record_photos_record ON record_photos (record_id);

CREATE TABLE phrases (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  phrase TEXT NOT NULL COLLATE NOCASE, -- numbers replaced by "{N}"
  type TEXT CHECK (type IN ('expense', 'income')), -- null: taught without a meaning
  category_id INTEGER,
  status TEXT NOT NULL CHECK (status IN ('heard', 'active', 'declined', 'retired')),
  heard INTEGER NOT NULL,
  UNIQUE (family_id, phrase)
) STRICT;

CREATE TABLE household_items (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  name TEXT NOT NULL,
  kind TEXT NOT NULL CHECK (kind IN ('asset', 'consumable')),
  qty INTEGER,
  amount INTEGER,
  note TEXT,
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX household_items_family ON household_items (family_id, created_at);

CREATE TABLE reminders (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  user_id INTEGER NOT NULL, -- who made it
  assignee_user_id INTEGER, -- null: the maker
  type TEXT NOT NULL, -- "custom": made by a user
  notify_type TEXT,
  is_notice INTEGER NOT NULL DEFAULT 0 CHECK (is_notice IN (0, 1)),
  ref_record_id INTEGER REFERENCES records (id) ON DELETE CASCADE,
  title TEXT NOT NULL,
  remark TEXT NOT NULL DEFAULT '',
  amount INTEGER,
  remind_at TEXT,
  due_at TEXT,
  recur_rule TEXT,
  status TEXT NOT NULL DEFAULT 'pending'
    CHECK (status IN ('pending', 'sent', 'done', 'cancelled')),
  created_at TEXT NOT NULL,
  sent_at TEXT,
  read_at TEXT,
  done_at TEXT,
  client_key TEXT,
  entries INTEGER -- how many entries a notice speaks of
) STRICT;
CREATE INDEX reminders_open ON reminders (family_id) WHERE status IN ('pending', 'sent');
CREATE INDEX reminders_record ON reminders (ref_record_id) WHERE ref_record_id IS NOT NULL;
CREATE UNIQUE INDEX reminders_key ON reminders (user_id, client_key) WHERE client_key IS NOT NULL;
