-- What families were told of somebody, also those that they have left since.
CREATE INDEX reminders_told ON reminders (user_id) WHERE type <> 'custom';
