-- A refund counts for who had paid, and has the group and the tags of the entry that it refunds.
CREATE TEMP VIEW refunds AS
  SELECT refund.*, paid.user_id AS payer_id, iif(paid.type = 'expense', 'refund', 'other') AS kind,
         coalesce(refund.own_share, refund.value) AS worth,
         refund.confirm_status = 'confirmed' AS booked
    FROM records refund JOIN records paid ON paid.id = refund.refund_of
   WHERE refund.refund_of IS NOT NULL;

UPDATE records SET group_id = (SELECT group_id FROM records paid WHERE paid.id = records.refund_of)
 WHERE refund_of IS NOT NULL;

INSERT INTO totals
  SELECT family_id, book, span, substr(record_date, 1, length) AS period, kind,
         coalesce(category_id, 0) AS category, iif(sign = 1, payer_id, user_id) AS member,
         visibility, sum(sign * worth), sum(sign),
         sum(sign * coalesce(substr(record_time, 12, 2) < '05', 0))
    FROM refunds, (SELECT 'day' AS span, 10 AS length UNION ALL SELECT 'month', 7),
         (SELECT -1 AS sign UNION ALL SELECT 1)
   WHERE booked AND voided_at IS NULL AND payer_id <> user_id
   GROUP BY family_id, book, span, period, kind, category, member, visibility
  ON CONFLICT DO UPDATE SET amount = amount + excluded.amount, count = count + excluded.count,
                            at_night = at_night + excluded.at_night;

INSERT INTO tag_totals
  SELECT refunds.family_id, tag, span, substr(record_date, 1, length) AS period,
         iif(visibility = 'private', user_id, 0) AS reader,
         sum(sign * booked * iif(kind = 'refund', -worth, 0)), sum(sign * booked), sum(sign)
    FROM refunds, (SELECT -1 AS sign UNION ALL SELECT 1),
         (SELECT 'day' AS span, 10 AS length UNION ALL SELECT 'month', 7)
         JOIN record_tags ON record_id = iif(sign = 1, refund_of, refunds.id)
   WHERE book = 'home' AND voided_at IS NULL
   GROUP BY refunds.family_id, tag, span, period, reader
  ON CONFLICT DO UPDATE SET spent = spent + excluded.spent, count = count + excluded.count,
                            listed = listed + excluded.listed;
DELETE FROM tag_totals WHERE listed = 0;

DELETE FROM record_tags WHERE record_id IN (SELECT id FROM refunds);
INSERT INTO record_tags (record_id, tag, family_id)
  SELECT refunds.id, tag, refunds.family_id
    FROM refunds JOIN record_tags ON record_tags.record_id = refund_of;

-- What was kept of the reports of these months no longer holds.
DELETE FROM monthly_reports
 WHERE (family_id, month) IN (SELECT family_id, substr(record_date, 1, 7) FROM refunds);

DROP VIEW refunds;
