/*
 * Turns the status of an entry into the rows of actions under its receipt. Editing, refunding and
 * voiding only change what the screen shows; the refund form and the void question do the writing
 * later. Restoring is the exception and writes at once. While the void question is open for this
 * entry it takes the place of the whole list.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { themedStyles } from '../../../ui/theme/tokens';
import { restoreRecord } from '../../records';
import { useBusy, useScreen, useScreenState } from '../useScreen';
import { isRefundable, statusOf } from './receiptFacts';
import { styles as shared } from './styles';
import { VoidQuestion } from './VoidQuestion';

/**
 * One row of the list. The title also serves as the React key, so two actions offered together
 * must not share one.
 */
interface Action {
  title: string;
  hint: string;
  run: () => void;
  danger?: boolean;
}

/** What can be done with an entry from its receipt; nothing while somebody has yet to decide on it. */
export function ReceiptActions({ record }: { record: LedgerRecord }) {
  const t = useT();
  const { store, openRecord, write } = useScreen();
  const busy = useBusy();
  const voiding = useScreenState((state) => state.voidAskedId === record.id);
  const refunding = useScreenState((state) => state.refundOpenId === record.id);
  const status = statusOf(record);

  // Checked after all hooks, which have to run on each render, and before the void question: a
  // waiting entry shows neither that nor any row here, even if the question was opened on the edit
  // page.
  if (status === 'pending') return null;
  // The status is checked as well as the id, so an id still in the store after the voiding can't
  // hide the restore row.
  if (status !== 'voided' && voiding) {
    return <VoidQuestion record={record} cancelLabel={t('rec.batchThink')} />;
  }

  const restore: Action = {
    title: t(busy ? 'rec.restoring' : 'rec.restore'),
    hint: t('rec.restoreHint'),
    // The void operator drops the result of write, which reports success and failure itself.
    run: () => void write(() => restoreRecord(record.id), 'rec.restoredMsg'),
  };
  const edit: Action = {
    title: t('rec.edit'),
    hint: t('rec.editHint'),
    run: () => openRecord(record, 'edit'),
  };
  const refund: Action = {
    title: t('rec.refundLink'),
    hint: t('rec.refundHint'),
    // Only marks the entry in the store. The receipt reads the same id and opens the form, and
    // this row disappears in turn.
    run: () => store.setState({ refundOpenId: record.id }),
  };
  const voidIt: Action = {
    title: t('rec.void'),
    hint: t('rec.voidHintShort'),
    run: () => store.setState({ voidAskedId: record.id }),
    danger: true,
  };
  // A posted expense that can be refunded gets edit, refund and void. With its refund form open it
  // keeps edit and void, and once voided it has restore alone.
  const actions =
    status === 'voided'
      ? [restore]
      : [edit, ...(isRefundable(record) && !refunding ? [refund] : []), voidIt];

  return (
    <View style={shared.card}>
      {actions.map(({ title, hint, run, danger }, index) => (
        <PressableScale
          key={title}
          accessibilityLabel={title}
          accessibilityHint={hint}
          accessibilityState={{ disabled: busy }}
          disabled={busy}
          onPress={run}
          ripple={false}
          style={[styles.row, index > 0 && styles.divided]}
          pressedStyle={styles.pressed}
        >
          <Text style={[styles.title, danger && styles.danger]}>{title}</Text>
          <Text numberOfLines={1} style={styles.hint}>
            {hint}
          </Text>
        </PressableScale>
      ))}
    </View>
  );
}

/**
 * The negative outline offset draws the focus ring inside the row, where the neighbouring rows
 * don't cover it.
 */
const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.md,
    minHeight: 52,
    paddingHorizontal: t.space.lg,
    outlineOffset: -2,
  },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  pressed: { backgroundColor: t.pressBg },
  title: { fontSize: t.font.md, color: t.text },
  danger: { color: t.expense },
  hint: { flexShrink: 1, fontSize: t.font.sm, color: t.textSub },
}));
