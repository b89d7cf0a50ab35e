-- What they tell of trips has changed; each is made anew at its next reading.
DELETE FROM monthly_reports WHERE content ->> '$.trip' IS NOT NULL;
