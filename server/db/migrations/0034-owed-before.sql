-- What was owed on a card already when the app came to know it, and when that was.
ALTER TABLE cards ADD COLUMN owed INTEGER NOT NULL DEFAULT 0;
ALTER TABLE cards ADD COLUMN owed_on TEXT NOT NULL DEFAULT '';

-- More was paid back on some cards than had been bought with them by then: it was owed before.
UPDATE cards SET owed = coalesce((
  SELECT max(0, -min(standing)) FROM (
    SELECT sum(sum(iif(type = 'expense', value, -value))) OVER (ORDER BY record_date) AS standing
      FROM records
     WHERE card_id = cards.id AND type IN ('expense', 'transfer') AND plan_id IS NULL
       AND voided_at IS NULL AND confirm_status = 'confirmed'
     GROUP BY record_date
  )
), 0);
