-- What people of groups who have left for good were called, until no entry of others says so any more.
CREATE TABLE names_to_forget (
  person_id INTEGER PRIMARY KEY REFERENCES group_people (id) ON DELETE CASCADE,
  name TEXT NOT NULL,
  payment_id INTEGER NOT NULL DEFAULT 0 -- the last payment whose entries have been looked at
) STRICT;
