-- What goes along with who leaves a family, and what they leave behind there, is found without a look at
-- what others have.
CREATE INDEX reminders_own ON reminders (family_id, user_id, status, type, assignee_user_id)
  WHERE type = 'custom' AND assignee_user_id IS NULL;
CREATE INDEX reminders_assigned ON reminders (family_id, assignee_user_id, type)
  WHERE assignee_user_id IS NOT NULL;
CREATE INDEX relay_notes_drafts ON relay_notes (family_id, from_user_id, status)
  WHERE status <> 'confirmed';
CREATE INDEX records_private ON records (family_id, user_id, book, record_date, id)
  WHERE visibility = 'private';
CREATE INDEX records_account ON records (account_id, family_id)
  WHERE account_id IS NOT NULL AND visibility = 'family';
CREATE INDEX records_to_account ON records (to_account_id, family_id)
  WHERE to_account_id IS NOT NULL AND visibility = 'family';

-- Its last member has moved in with others: what is left of it is deleted.
ALTER TABLE families ADD COLUMN is_over INTEGER NOT NULL DEFAULT 0;
CREATE INDEX families_over ON families (is_over) WHERE is_over = 1;
