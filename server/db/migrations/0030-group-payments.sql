-- Of a group entry `own_share` is what its author's household bears, and this the author's own part of that.
ALTER TABLE records ADD COLUMN author_share INTEGER;
UPDATE records SET author_share = own_share WHERE own_share IS NOT NULL;

ALTER TABLE group_shares ADD COLUMN payer_id INTEGER NOT NULL DEFAULT 0; -- who paid the entry
ALTER TABLE group_shares ADD COLUMN covered INTEGER NOT NULL DEFAULT 0; -- what payments hold of it
-- Whether it was spending of the payer's household at once, as both lived together then.
ALTER TABLE group_shares ADD COLUMN counted INTEGER NOT NULL DEFAULT 0;
UPDATE group_shares
   SET payer_id = (SELECT payer_id FROM group_entries WHERE group_entries.id = entry_id);
CREATE INDEX group_shares_open ON group_shares (payer_id, person_id) WHERE amount <> covered;

-- What one person gave another, to get even with them, for all that was open between the two.
CREATE TABLE group_payments (
  id INTEGER PRIMARY KEY,
  from_id INTEGER NOT NULL REFERENCES group_people (id) ON DELETE CASCADE,
  to_id INTEGER NOT NULL REFERENCES group_people (id) ON DELETE CASCADE,
  amount INTEGER NOT NULL, -- 0: the two were even by themselves
  confirmed_at TEXT -- null: only said to be paid
) STRICT;
CREATE INDEX group_payments_from ON group_payments (from_id);
CREATE INDEX group_payments_to ON group_payments (to_id);

-- The shares that a payment settled; below 0: what was given back of one.
CREATE TABLE group_payment_parts (
  payment_id INTEGER NOT NULL REFERENCES group_payments (id) ON DELETE CASCADE,
  entry_id INTEGER NOT NULL,
  person_id INTEGER NOT NULL,
  amount INTEGER NOT NULL,
  spent INTEGER, -- what it added to spending where the person lives; null: nothing was booked for it
  PRIMARY KEY (payment_id, entry_id, person_id),
  FOREIGN KEY (entry_id, person_id) REFERENCES group_shares (entry_id, person_id) ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX group_payment_parts_share ON group_payment_parts (entry_id, person_id);

-- The entries that payments have left in the ledgers of both.
CREATE TABLE group_bookings (
  record_id INTEGER PRIMARY KEY REFERENCES records (id) ON DELETE CASCADE,
  payment_id INTEGER REFERENCES group_payments (id) ON DELETE SET NULL,
  undone INTEGER NOT NULL DEFAULT 0 -- its confirmation was taken back
) STRICT;
CREATE INDEX group_bookings_payment ON group_bookings (payment_id);

-- What each bears of all that another paid, and how much of it payments hold; it follows the shares.
CREATE TABLE group_sums (
  payer_id INTEGER NOT NULL REFERENCES group_people (id) ON DELETE CASCADE,
  person_id INTEGER NOT NULL REFERENCES group_people (id) ON DELETE CASCADE,
  amount INTEGER NOT NULL,
  covered INTEGER NOT NULL,
  PRIMARY KEY (payer_id, person_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX group_sums_person ON group_sums (person_id);
INSERT INTO group_sums
  SELECT payer_id, person_id, sum(amount), 0 FROM group_shares GROUP BY payer_id, person_id;

CREATE TRIGGER group_shares_insert AFTER INSERT ON group_shares BEGIN
  INSERT INTO group_sums VALUES (new.payer_id, new.person_id, new.amount, new.covered)
    ON CONFLICT DO UPDATE SET amount = amount + excluded.amount, covered = covered + excluded.covered;
END;
CREATE TRIGGER group_shares_update AFTER UPDATE OF amount, covered ON group_shares BEGIN
  UPDATE group_sums
     SET amount = amount + new.amount - old.amount, covered = covered + new.covered - old.covered
   WHERE payer_id = new.payer_id AND person_id = new.person_id;
END;
CREATE TRIGGER group_shares_delete AFTER DELETE ON group_shares BEGIN
  UPDATE group_sums SET amount = amount - old.amount, covered = covered - old.covered
   WHERE payer_id = old.payer_id AND person_id = old.person_id;
END;
CREATE TRIGGER group_payment_parts_insert AFTER INSERT ON group_payment_parts BEGIN
  UPDATE group_shares SET covered = covered + new.amount
   WHERE entry_id = new.entry_id AND person_id = new.person_id;
END;
CREATE TRIGGER group_payment_parts_delete AFTER DELETE ON group_payment_parts BEGIN
  UPDATE group_shares SET covered = covered - old.amount
   WHERE entry_id = old.entry_id AND person_id = old.person_id;
END;

-- Each confirmation so far becomes a payment for its one share. It booked what had come back and nothing else.
CREATE TEMP VIEW given AS
  SELECT receipt.*, entry.payer_id, entry.record_date, records.created_at
    FROM group_receipts receipt JOIN group_entries entry ON entry.id = entry_id
         LEFT JOIN records ON records.id = receipt.record_id
   WHERE records.voided_at IS NULL;
INSERT INTO group_payments
  SELECT id, iif(amount > 0, person_id, payer_id), iif(amount > 0, payer_id, person_id), abs(amount),
         coalesce(created_at, record_date || ' 00:00:00')
    FROM given;
INSERT INTO group_payment_parts SELECT id, entry_id, person_id, amount, NULL FROM given;
INSERT INTO group_bookings SELECT record_id, id, 0 FROM given WHERE record_id IS NOT NULL;
INSERT INTO group_bookings
  SELECT id, NULL, 1 FROM records WHERE type = 'advance_back' AND voided_at IS NOT NULL;
DROP VIEW given;
DROP TABLE group_receipts;

-- Who said that they had paid gave the difference of what the two owed each other.
INSERT INTO group_payments (from_id, to_id, amount)
  SELECT person_id, payer_id, sum(amount - covered) - coalesce(
           (SELECT back.amount - back.covered FROM group_sums back
             WHERE back.payer_id = share.person_id AND back.person_id = share.payer_id), 0) AS given
    FROM group_shares share
   WHERE said_paid = 1 AND amount > covered AND person_id <> payer_id
   GROUP BY person_id, payer_id HAVING given > 0;
INSERT INTO group_payment_parts
  SELECT payment.id, entry_id, person_id, share.amount - covered, NULL
    FROM group_payments payment JOIN group_shares share
         ON payer_id = to_id AND person_id = from_id AND said_paid = 1 AND share.amount > covered
         OR payer_id = from_id AND person_id = to_id AND share.amount <> covered
   WHERE confirmed_at IS NULL;
ALTER TABLE group_shares DROP COLUMN said_paid;
