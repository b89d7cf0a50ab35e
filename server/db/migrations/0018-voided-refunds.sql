-- Whether a refund was voided along with its expense, and so comes back with it.
ALTER TABLE records ADD COLUMN voided_with_paid INTEGER NOT NULL DEFAULT 0;
UPDATE records SET voided_with_paid = 1
 WHERE refund_of IS NOT NULL
   AND voided_at = (SELECT voided_at FROM records paid WHERE paid.id = records.refund_of);
