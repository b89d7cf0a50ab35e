-- One name for the things at home, here as in the app.
ALTER TABLE household_items RENAME TO assets;
DROP INDEX household_items_family;
DROP INDEX household_items_key;
CREATE INDEX assets_family ON assets (family_id, created_at);
CREATE INDEX assets_key ON assets (family_id, client_key) WHERE client_key IS NOT NULL;
