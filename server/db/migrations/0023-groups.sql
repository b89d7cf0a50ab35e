-- People of different households who split the costs of one occasion.
CREATE TABLE groups (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL,
  status TEXT NOT NULL DEFAULT 'draft',
  invite_code TEXT NOT NULL UNIQUE COLLATE NOCASE,
  expected_people INTEGER,
  created_at TEXT NOT NULL
) STRICT;

-- What they owe outlives the move to another family and the end of an account.
CREATE TABLE group_people (
  id INTEGER PRIMARY KEY,
  group_id INTEGER NOT NULL REFERENCES groups (id) ON DELETE CASCADE,
  user_id INTEGER REFERENCES users (id) ON DELETE SET NULL,
  is_founder INTEGER NOT NULL DEFAULT 0,
  has_left INTEGER NOT NULL DEFAULT 0,
  -- When the nudge about open debts was shown first, and whether the user wants no more of it.
  nudged_at TEXT,
  nudge_off INTEGER NOT NULL DEFAULT 0,
  UNIQUE (group_id, user_id)
) STRICT;
CREATE INDEX group_people_user ON group_people (user_id);

-- What somebody paid for the group: `value` as it was booked, `net` less what came back, in cents.
CREATE TABLE group_entries (
  id INTEGER PRIMARY KEY,
  group_id INTEGER NOT NULL REFERENCES groups (id) ON DELETE CASCADE,
  payer_id INTEGER NOT NULL REFERENCES group_people (id),
  record_id INTEGER UNIQUE REFERENCES records (id) ON DELETE SET NULL,
  value INTEGER NOT NULL,
  net INTEGER NOT NULL,
  record_date TEXT NOT NULL,
  remark TEXT NOT NULL,
  is_even INTEGER NOT NULL,
  client_key TEXT NOT NULL
) STRICT;
CREATE INDEX group_entries_group ON group_entries (group_id, record_date);
CREATE INDEX group_entries_key ON group_entries (payer_id, client_key);

CREATE TABLE group_shares (
  entry_id INTEGER NOT NULL REFERENCES group_entries (id) ON DELETE CASCADE,
  person_id INTEGER NOT NULL REFERENCES group_people (id),
  amount INTEGER NOT NULL,
  said_paid INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (entry_id, person_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX group_shares_person ON group_shares (person_id);

-- What came back of a share, booked in the ledger of who had paid.
CREATE TABLE group_receipts (
  id INTEGER PRIMARY KEY,
  entry_id INTEGER NOT NULL,
  person_id INTEGER NOT NULL,
  amount INTEGER NOT NULL,
  record_id INTEGER REFERENCES records (id) ON DELETE SET NULL,
  FOREIGN KEY (entry_id, person_id) REFERENCES group_shares (entry_id, person_id) ON DELETE CASCADE
) STRICT;
CREATE INDEX group_receipts_share ON group_receipts (entry_id, person_id);
CREATE INDEX group_receipts_record ON group_receipts (record_id) WHERE record_id IS NOT NULL;
