-- An entry that goes in the turn in which it was made has never been in the index.
DROP TRIGGER records_search_delete;
CREATE TRIGGER records_search_delete AFTER DELETE ON records
WHEN old.remark <> '' AND is_indexed(old.id) BEGIN
  INSERT INTO record_search (record_search, rowid, grams)
    VALUES ('delete', old.position, grams(old.family_id, old.remark));
END;
