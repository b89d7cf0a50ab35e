ALTER TABLE records ADD COLUMN debt_id INTEGER;
ALTER TABLE records ADD COLUMN plan_id INTEGER; -- the installment plan that it pays a period of
ALTER TABLE records ADD COLUMN period_no INTEGER; -- of that plan, or of the plan of its debt
ALTER TABLE records ADD COLUMN via TEXT;
ALTER TABLE records ADD COLUMN import_batch_id INTEGER;
ALTER TABLE records ADD COLUMN import_line_no INTEGER;

-- These hold all that figures are worked out from, so that the entries themselves aren't read.
CREATE INDEX records_card ON records (card_id, plan_id, voided_at, confirm_status, type, value)
  WHERE card_id IS NOT NULL;
CREATE INDEX records_debt ON records (debt_id, voided_at, confirm_status, period_no, type, value)
  WHERE debt_id IS NOT NULL;
CREATE INDEX records_plan ON records (plan_id, voided_at, confirm_status, period_no, type, value)
  WHERE plan_id IS NOT NULL;
CREATE INDEX records_import ON records (import_batch_id) WHERE import_batch_id IS NOT NULL;
