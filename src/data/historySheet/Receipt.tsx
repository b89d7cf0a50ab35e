/*
 * Draws the card of one import batch: its source and time at the top, its counts below, and a foot
 * with either the undo button or a line saying why there is none. The undoing itself belongs to
 * the parent. A press comes out through onUndo, and what came of it returns as the undone text,
 * which fades the card and takes the button's place.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ImportBatch } from '../../../contract/data';
import { shortDay } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { DangerAction } from '../../ui/kit/DangerAction';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';

interface ReceiptProps {
  batch: ImportBatch;
  /** What came of undoing it a moment ago. */
  undone: string | undefined;
  /**
   * Reaches the undo button alone; the rest of the card looks the same.
   */
  disabled: boolean;
  onUndo: () => void;
}

/** One imported bill: when, how many rows, and what became of them. */
export function Receipt({ batch, undone, disabled, onUndo }: ReceiptProps) {
  const t = useT();
  const { row_total, row_ok, row_dup, row_fail } = batch;
  // Either sign is enough, so the card turns as soon as the parent has a text, even while the
  // batch still carries its old status.
  const isUndone = batch.status === 'revoked' || undone !== undefined;
  // Shown under the title and also given to the undo button as confirmText, so both name the batch
  // alike.
  const time = timeText(batch.created_at);
  // The foot is missing in one case: the batch could still be revoked, isn't undone, and has
  // row_ok 0, so there is nothing to take back.
  return (
    <Card style={[styles.card, isUndone && styles.faded]}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text style={styles.title}>
            {t(batch.source === 'admin' ? 'sh2.imph.admin' : 'sh2.imph.app')}
          </Text>
          <Text style={styles.small}>{time}</Text>
        </View>
        <Text style={styles.small}>{fill(t('sh2.imph.rows'), { n: row_total })}</Text>
      </View>
      <View style={styles.counts}>
        <Text style={[styles.count, styles.ok]}>{fill(t('sh2.imph.countOk'), { n: row_ok })}</Text>
        <Text style={[styles.count, row_dup > 0 && styles.dup]}>
          {fill(t('sh2.imph.countDup'), { n: row_dup })}
        </Text>
        <Text style={[styles.count, row_fail > 0 && styles.fail]}>
          {fill(t('sh2.imph.countFail'), { n: row_fail })}
        </Text>
      </View>
      {(isUndone || !batch.can_revoke || row_ok > 0) && (
        <View style={styles.foot}>
          {!isUndone && batch.can_revoke ? (
            <DangerAction
              label={t('sh2.imph.revoke')}
              confirmText={time}
              disabled={disabled}
              onPress={onUndo}
              style={styles.undo}
            />
          ) : (
            <Text style={[styles.small, styles.end]}>
              {isUndone ? (undone ?? t('sh2.imph.revoked')) : t('sh2.imph.expired')}
            </Text>
          )}
        </View>
      )}
    </Card>
  );
}

/** The day, without this year's number, and the time of day. */
function timeText(createdAt: string): string {
  // "2020-03-05T09:07:30" becomes "2020-03-05 09:07:30", where characters 11 to 15 are "09:07". No
  // time zone is converted; the digits are shown as they came.
  const text = createdAt.replace('T', ' ');
  // A value without a time gives an empty slice, which the filter drops together with its blank.
  // If both parts are empty, the first 16 characters stand in.
  return [shortDay(text), text.slice(11, 16)].filter(Boolean).join(' ') || text.slice(0, 16);
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm, paddingBottom: 0 },
  faded: { opacity: 0.8 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: t.space.md },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  small: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.lg, rowGap: t.space.xs },
  count: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  ok: { color: t.income },
  dup: { color: t.textSub },
  fail: { color: t.expense },
  foot: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  undo: { alignSelf: 'flex-start', paddingHorizontal: 0 },
  end: { paddingVertical: 13 },
}));
