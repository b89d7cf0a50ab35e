-- The largest entries are found, and those of a card summed up day by day, without reading them all.
DROP INDEX records_list;
CREATE INDEX records_list ON records
  (family_id, book, record_date, id, visibility, user_id, type, category_id, voided_at,
   confirm_status, value, own_share, refund_of);
DROP INDEX records_card;
CREATE INDEX records_card ON records
  (card_id, plan_id, voided_at, confirm_status, type, record_date, value, refund_of)
  WHERE card_id IS NOT NULL;
