-- Those that are no longer kept are found by their ids, which run in the order of time.
DROP INDEX pushes_time;

-- The search index kept the length of each remark, which nothing asks for.
DROP TRIGGER records_search_delete;
DROP TABLE record_search;
CREATE VIRTUAL TABLE record_search USING fts5 (
  grams, content = '', detail = none, columnsize = 0, tokenize = 'ascii'
);
INSERT INTO record_search (record_search, rank) VALUES ('secure-delete', 1);
INSERT INTO record_search (rowid, grams)
  SELECT position, grams(family_id, remark) FROM records WHERE remark <> '' ORDER BY position;
CREATE TRIGGER records_search_delete AFTER DELETE ON records WHEN old.remark <> '' BEGIN
  INSERT INTO record_search (record_search, rowid, grams)
    VALUES ('delete', old.position, grams(old.family_id, old.remark));
END;
