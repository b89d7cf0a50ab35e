-- What came back in some days, without a look at all other entries.
CREATE INDEX records_back ON records (family_id, book, record_date) WHERE type = 'refund';
