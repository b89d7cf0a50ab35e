CREATE TABLE categories (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  book TEXT NOT NULL CHECK (book IN ('home', 'shop')),
  type TEXT NOT NULL CHECK (type IN ('expense', 'income')),
  parent_id INTEGER REFERENCES categories (id) ON DELETE CASCADE, -- null: top level
  name TEXT NOT NULL,
  icon TEXT,
  is_system INTEGER NOT NULL CHECK (is_system IN (0, 1)),
  sort_order INTEGER NOT NULL
) STRICT;
CREATE UNIQUE INDEX categories_name
  ON categories (family_id, book, type, coalesce(parent_id, 0), name);
CREATE INDEX categories_parent ON categories (parent_id);
