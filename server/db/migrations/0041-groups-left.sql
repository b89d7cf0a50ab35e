-- A group that nobody is in any more has the status "over" until all of it is deleted.
CREATE INDEX groups_over ON groups (status) WHERE status = 'over';
-- Payments to people who have no account any more are confirmed by the server.
CREATE INDEX group_payments_said ON group_payments (to_id) WHERE confirmed_at IS NULL;
