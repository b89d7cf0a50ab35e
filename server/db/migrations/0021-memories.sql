-- A card of hers can rest on a place, so places have an id now.
CREATE TABLE shops (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  shop_name TEXT NOT NULL,
  shop_city TEXT NOT NULL, -- "" when not told
  rating INTEGER,
  quote TEXT,
  updated_at TEXT NOT NULL,
  UNIQUE (user_id, shop_name, shop_city)
) STRICT;
INSERT INTO shops (user_id, shop_name, shop_city, rating, quote, updated_at)
  SELECT user_id, shop_name, shop_city, rating, quote, updated_at FROM places ORDER BY updated_at;
DROP TABLE places;
ALTER TABLE shops RENAME TO places;

-- What the assistant remembers. A card names what it rests on and copies none of its words, so it is
-- as true as that, and ends with it.
CREATE TABLE memory_cards (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  family_id INTEGER NOT NULL REFERENCES families (id) ON DELETE CASCADE,
  user_id INTEGER REFERENCES users (id) ON DELETE CASCADE, -- null: nobody keeps who taught a phrase
  kind TEXT NOT NULL CHECK (kind IN ('event', 'preference', 'fact', 'person')),
  day TEXT NOT NULL,
  record_id INTEGER REFERENCES records (id) ON DELETE CASCADE,
  reminder_id INTEGER REFERENCES reminders (id) ON DELETE CASCADE,
  phrase_id INTEGER REFERENCES phrases (id) ON DELETE CASCADE,
  place_id INTEGER REFERENCES places (id) ON DELETE CASCADE,
  corrected TEXT NOT NULL DEFAULT '' -- what the user has put right of the entry: "amount,category_id"
) STRICT;
CREATE INDEX memory_cards_family ON memory_cards (family_id);
CREATE INDEX memory_cards_user ON memory_cards (user_id);
CREATE UNIQUE INDEX memory_cards_record ON memory_cards (record_id) WHERE record_id IS NOT NULL;
CREATE UNIQUE INDEX memory_cards_reminder ON memory_cards (reminder_id)
  WHERE reminder_id IS NOT NULL;
CREATE UNIQUE INDEX memory_cards_phrase ON memory_cards (phrase_id) WHERE phrase_id IS NOT NULL;
CREATE UNIQUE INDEX memory_cards_place ON memory_cards (place_id) WHERE place_id IS NOT NULL;
-- Words that only she holds go with the card that shows them.
CREATE TRIGGER memory_cards_delete AFTER DELETE ON memory_cards BEGIN
  DELETE FROM places WHERE id = old.place_id;
  UPDATE records SET taste_quote = NULL WHERE id = old.record_id AND taste_quote IS NOT NULL;
END;
INSERT INTO memory_cards (family_id, user_id, kind, day, place_id)
  SELECT family_id, user_id, 'preference', substr(updated_at, 1, 10), places.id
    FROM places JOIN users ON users.id = user_id;

-- Single words that a user says again and again.
CREATE TABLE profile_words (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  word TEXT NOT NULL COLLATE NOCASE,
  kind TEXT NOT NULL CHECK (kind IN ('life', 'finance', 'relation', 'vocab')),
  said INTEGER NOT NULL, -- so often since it was noted
  first_at TEXT NOT NULL,
  last_at TEXT NOT NULL,
  UNIQUE (user_id, word)
) STRICT;

-- Words that a user has deleted and that stay away for a while; only their hashes are kept.
CREATE TABLE banned_words (
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  hash BLOB NOT NULL,
  until TEXT NOT NULL, -- the day on which it may be noted again
  PRIMARY KEY (user_id, hash)
) STRICT, WITHOUT ROWID;

-- What a user and the assistant have agreed on between them.
CREATE TABLE relations (
  user_id INTEGER PRIMARY KEY REFERENCES users (id) ON DELETE CASCADE,
  profile TEXT NOT NULL, -- JSON
  updated_at TEXT NOT NULL
) STRICT;

ALTER TABLE users ADD COLUMN profile_optin INTEGER NOT NULL DEFAULT 1
  CHECK (profile_optin IN (0, 1));
ALTER TABLE users ADD COLUMN growth_optin INTEGER NOT NULL DEFAULT 0 CHECK (growth_optin IN (0, 1));

CREATE INDEX reminders_promised ON reminders (user_id) WHERE via = 'text_ai';
