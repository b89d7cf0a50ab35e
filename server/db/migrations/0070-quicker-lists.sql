-- What a family has taught, without all that was heard only now and then.
CREATE INDEX phrases_active ON phrases (family_id) WHERE status = 'active';

-- When a category was first used.
CREATE INDEX totals_category ON totals (family_id, category_id, span, period);
