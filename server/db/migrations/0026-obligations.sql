-- The entries of a family on which somebody's cards, debts and plans rest.
CREATE INDEX records_obligations ON records (family_id)
  WHERE card_id IS NOT NULL OR debt_id IS NOT NULL OR plan_id IS NOT NULL;
