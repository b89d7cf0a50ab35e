-- What users write to whoever runs the server. A reply that is put beside it shows with who wrote.
CREATE TABLE feedback (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id INTEGER NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL,
  content TEXT NOT NULL,
  reply TEXT, -- null until somebody answers
  replied_at TEXT
) STRICT;
CREATE INDEX feedback_user ON feedback (user_id, id);

-- Pictures of the screen that belong to it.
CREATE TABLE feedback_images (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  feedback_id INTEGER NOT NULL REFERENCES feedback (id) ON DELETE CASCADE,
  type TEXT NOT NULL,
  content BLOB NOT NULL
) STRICT;
CREATE INDEX feedback_images_feedback ON feedback_images (feedback_id, id);
