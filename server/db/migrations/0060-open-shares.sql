-- How many shares are open between two people: whoever gets even settles them all at once.
ALTER TABLE group_sums ADD COLUMN open INTEGER NOT NULL DEFAULT 0;
UPDATE group_sums SET open = (
  SELECT count(*) FROM group_shares share
   WHERE share.payer_id = group_sums.payer_id AND share.person_id = group_sums.person_id
     AND amount <> covered);

DROP TRIGGER group_shares_insert;
DROP TRIGGER group_shares_update;
DROP TRIGGER group_shares_delete;
CREATE TRIGGER group_shares_insert AFTER INSERT ON group_shares BEGIN
  INSERT INTO group_sums (payer_id, person_id, amount, covered, open)
    VALUES (new.payer_id, new.person_id, new.amount, new.covered, new.amount <> new.covered)
    ON CONFLICT DO UPDATE SET amount = amount + excluded.amount,
                              covered = covered + excluded.covered, open = open + excluded.open;
END;
CREATE TRIGGER group_shares_update AFTER UPDATE OF amount, covered ON group_shares BEGIN
  UPDATE group_sums
     SET amount = amount + new.amount - old.amount, covered = covered + new.covered - old.covered,
         open = open + (new.amount <> new.covered) - (old.amount <> old.covered)
   WHERE payer_id = new.payer_id AND person_id = new.person_id;
END;
CREATE TRIGGER group_shares_delete AFTER DELETE ON group_shares BEGIN
  UPDATE group_sums SET amount = amount - old.amount, covered = covered - old.covered,
                        open = open - (old.amount <> old.covered)
   WHERE payer_id = old.payer_id AND person_id = old.person_id;
END;

-- Also counts the entries of a group, and finds the latest of each person, without reading them.
DROP INDEX group_entries_group;
CREATE INDEX group_entries_group
  ON group_entries (group_id, record_date, id, payer_id, net, record_id);
