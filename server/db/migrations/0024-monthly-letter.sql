-- The last month whose report was announced to the family, if there was something to tell.
ALTER TABLE families ADD COLUMN letter_month TEXT NOT NULL DEFAULT '';
CREATE INDEX families_letter ON families (letter_month);
