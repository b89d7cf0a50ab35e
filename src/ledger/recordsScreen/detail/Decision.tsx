/*
 * Offers the two answers to a waiting entry, and leaves it to the pages to show them only to the
 * member who has to decide. Each button hands write a function, not a running request, along with
 * the key of the message for success. Both are disabled while the screen is busy, so that a second
 * answer can't follow the first.
 */
import { View } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { themedStyles } from '../../../ui/theme/tokens';
import { confirmRecord, rejectRecord } from '../../records';
import { useBusy, useScreen } from '../useScreen';

/** Decides whether an entry of another member counts. */
export function Decision({ record: { id } }: { record: LedgerRecord }) {
  const t = useT();
  const { write } = useScreen();
  const busy = useBusy();
  return (
    <View style={styles.buttons}>
      <Button
        variant="secondary"
        size="lg"
        label={t('rec.reject')}
        disabled={busy}
        onPress={() => write(() => rejectRecord(id), 'rec.rejectedMsg')}
        style={styles.no}
      />
      <Button
        size="lg"
        label={t('rec.confirmRecord')}
        disabled={busy}
        onPress={() => write(() => confirmRecord(id), 'rec.confirmedMsg')}
        style={styles.yes}
      />
    </View>
  );
}

/**
 * Spare width is shared one to two: of 90 left over, rejecting gets 30 and confirming 60.
 */
const styles = themedStyles((t) => ({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.md },
  no: { flexGrow: 1 },
  yes: { flexGrow: 2 },
}));
