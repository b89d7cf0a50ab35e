ALTER TABLE users ADD COLUMN stored INTEGER NOT NULL DEFAULT 0; -- so many bytes, see server/http/space.ts
