-- The parts into which a family divides its budget, in order of use: [{"name", "amount" in cents}].
ALTER TABLE families ADD COLUMN budget_pools TEXT NOT NULL DEFAULT '[]';
