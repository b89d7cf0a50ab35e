-- The keys of the user actions that made them: what arrives again changes its row and adds none.

ALTER TABLE household_items ADD COLUMN client_key TEXT;
ALTER TABLE goals ADD COLUMN client_key TEXT;
ALTER TABLE relay_notes ADD COLUMN client_key TEXT;
CREATE INDEX household_items_key ON household_items (family_id, client_key)
  WHERE client_key IS NOT NULL;
CREATE INDEX goals_key ON goals (family_id, client_key) WHERE client_key IS NOT NULL;
CREATE INDEX relay_notes_key ON relay_notes (from_user_id, client_key)
  WHERE client_key IS NOT NULL;
