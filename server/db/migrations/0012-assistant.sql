-- Shops that a user told the assistant about.
CREATE TABLE places (
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  shop_name TEXT NOT NULL,
  shop_city TEXT NOT NULL, -- "" when not told
  rating INTEGER,
  quote TEXT,
  updated_at TEXT NOT NULL,
  PRIMARY KEY (user_id, shop_name, shop_city)
) STRICT, WITHOUT ROWID;

-- How often her answers were liked or not.
CREATE TABLE chat_votes (
  day TEXT NOT NULL,
  vote TEXT NOT NULL,
  count INTEGER NOT NULL,
  PRIMARY KEY (day, vote)
) STRICT, WITHOUT ROWID;

-- What she said first, to those who wanted it.
CREATE TABLE first_words (
  id INTEGER PRIMARY KEY,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  body TEXT NOT NULL,
  status TEXT NOT NULL DEFAULT 'pending' CHECK (status IN ('pending', 'accepted', 'rejected')),
  sent_at TEXT NOT NULL,
  answered_at TEXT
) STRICT;
CREATE INDEX first_words_user ON first_words (user_id, id);

-- When she looks next whether there is something to say; null: the user doesn't want it.
ALTER TABLE users ADD COLUMN first_word_at TEXT;
CREATE INDEX users_first_word ON users (first_word_at) WHERE first_word_at IS NOT NULL;
