/*
 * Lists the entries it is given in a panel from the bottom and reports the tapped one. It keeps no
 * state: whether it is open and which entry is marked come from the caller, and a tap goes back
 * through onPick and then onClose.
 */
import { Text } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { useT } from '../../i18n/i18n';
import { cameIn } from '../../ledger/records';
import { signedSum } from '../../ledger/signedSum';
import { stateText } from '../../ledger/stateText';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { dayOf, nameOf } from './paper';

interface EntryPickerProps {
  open: boolean;
  /** The latest of the ledger. */
  entries: readonly LedgerRecord[];
  /**
   * The id of the entry now on the receipt; undefined marks no row.
   */
  picked: number | undefined;
  /**
   * Gets the whole entry, so the caller needs no lookup by id.
   */
  onPick: (entry: LedgerRecord) => void;
  /**
   * Called after a pick as well as when the panel itself is dismissed, so it must not undo the
   * choice.
   */
  onClose: () => void;
}

/** Chooses the entry that stands on the receipt. */
export function EntryPicker({ open, entries, picked, onPick, onClose }: EntryPickerProps) {
  const t = useT();
  return (
    <BottomPaper visible={open} title={t('sh2.receipt.pickTitle')} onClose={onClose}>
      <Text style={textStyles.text}>{t('sh2.receipt.pickSub')}</Text>
      {entries.map((entry) => {
        // Told to screen readers through the accessibility state and to the eye by the check mark.
        const selected = entry.id === picked;
        return (
          <PressableScale
            key={entry.id}
            accessibilityState={{ selected }}
            onPress={() => {
              onPick(entry);
              onClose();
            }}
            ripple={false}
            style={styles.row}
          >
            <Text style={styles.day}>{dayOf(entry.record_date)}</Text>
            <Text numberOfLines={1} style={styles.name}>
              {[nameOf(entry), stateText(entry)].filter(Boolean).join(' · ')}
            </Text>
            <Text style={[styles.sum, cameIn(entry) ? styles.income : styles.expense]}>
              {signedSum(entry)}
            </Text>
            <Text style={styles.mark}>{selected ? '✓' : ''}</Text>
          </PressableScale>
        );
      })}
    </BottomPaper>
  );
}

/**
 * The mark keeps its 16 points even when empty, so the sums stay in one column whichever row is
 * picked. The name takes the remaining width and is cut to one line.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, minHeight: 44 },
  day: { fontSize: t.font.base, fontVariant: ['tabular-nums'], color: t.textSub },
  name: { flex: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  sum: { fontSize: t.font.md, fontFamily: t.font.num, fontVariant: ['tabular-nums'] },
  income: { color: t.income },
  expense: { color: t.expense },
  mark: { width: 16, fontSize: t.font.md, color: t.primary },
}));
