CREATE TEMP VIEW entries AS
  SELECT entry.*, coalesce(entry.own_share, entry.value) AS worth,
         entry.confirm_status = 'confirmed' AS booked,
         CASE WHEN entry.type = 'refund' THEN iif(refunded.type = 'expense', 'refund', 'other')
              WHEN entry.type IN ('expense', 'income') THEN entry.type
              ELSE 'other' END AS kind
    FROM records entry LEFT JOIN records refunded ON refunded.id = entry.refund_of
   WHERE entry.voided_at IS NULL;

-- Now also by who made the entries and who sees them.
DROP TABLE totals;
CREATE TABLE totals (
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  book TEXT NOT NULL,
  span TEXT NOT NULL CHECK (span IN ('day', 'month')),
  period TEXT NOT NULL, -- "2026-03-05" or "2026-03"
  kind TEXT NOT NULL CHECK (kind IN ('expense', 'refund', 'income', 'other')),
  category_id INTEGER NOT NULL, -- 0: none
  user_id INTEGER NOT NULL,
  visibility TEXT NOT NULL,
  amount INTEGER NOT NULL, -- in yuan
  count INTEGER NOT NULL,
  at_night INTEGER NOT NULL, -- so many of them
  PRIMARY KEY (family_id, book, span, period, kind, category_id, user_id, visibility)
) STRICT, WITHOUT ROWID;
INSERT INTO totals
  SELECT family_id, book, span, substr(record_date, 1, length) AS period, kind,
         coalesce(category_id, 0) AS category, user_id, visibility, sum(worth), count(*),
         sum(coalesce(substr(record_time, 12, 2) < '05', 0))
    FROM entries, (SELECT 'day' AS span, 10 AS length UNION ALL SELECT 'month', 7)
   WHERE booked
   GROUP BY family_id, book, span, period, kind, category, user_id, visibility;

-- The same for the tags of the home book.
CREATE TABLE tag_totals (
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  tag TEXT NOT NULL,
  span TEXT NOT NULL CHECK (span IN ('day', 'month')),
  period TEXT NOT NULL,
  reader_id INTEGER NOT NULL, -- who alone sees the entries; 0: the family
  spent INTEGER NOT NULL, -- in yuan, less what was refunded
  count INTEGER NOT NULL,
  listed INTEGER NOT NULL, -- with those that wait for a member or were turned down
  PRIMARY KEY (family_id, tag, span, period, reader_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX tag_totals_period ON tag_totals (family_id, span, period);
INSERT INTO tag_totals
  SELECT entries.family_id, tag, span, substr(record_date, 1, length) AS period,
         iif(visibility = 'private', user_id, 0) AS reader,
         sum(booked * CASE kind WHEN 'expense' THEN worth WHEN 'refund' THEN -worth ELSE 0 END),
         sum(booked), count(*)
    FROM entries JOIN record_tags ON record_id = entries.id,
         (SELECT 'day' AS span, 10 AS length UNION ALL SELECT 'month', 7)
   WHERE book = 'home'
   GROUP BY entries.family_id, tag, span, period, reader;

DROP VIEW entries;

-- Reports of months that are over, as they were read first.
CREATE TABLE monthly_reports (
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  month TEXT NOT NULL,
  made_at TEXT NOT NULL,
  content TEXT NOT NULL, -- JSON
  PRIMARY KEY (family_id, month)
) STRICT, WITHOUT ROWID;

CREATE INDEX records_confirmed ON records (family_id, confirmed_at) WHERE confirmed_by IS NOT NULL;
