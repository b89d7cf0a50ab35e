/*
 * Shows the counts of a finished import, and under them the ways on: to the records, to another
 * bill, or back by undoing the batch. It keeps no state of its own. The sheet passes in the
 * outcome and later the result of an undo, and each button just calls back to it.
 */
import { Text } from 'react-native';
import { useOnline } from '../../core/net/connection';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import type { RevokeResult } from '../imports';
import type { ImportOutcome } from './importRows';

interface DoneProps {
  outcome: ImportOutcome;
  /** What came of undoing it, once that was tried. */
  undone: RevokeResult | null;
  /**
   * Without it the button to the records isn't drawn. The spelled-out undefined lets the sheet
   * pass on its own optional prop as it is.
   */
  onOpenRecords?: (() => void) | undefined;
  onUndo: () => void;
  onAgain: () => void;
}

/** What came of an import, and where to go from there. */
export function Done({ outcome, undone, onOpenRecords, onUndo, onAgain }: DoneProps) {
  const t = useT();
  // Only the undo button waits for a connection; the other two stay usable offline.
  const online = useOnline();
  // Pending rows aren't a group apart: importRows counts them in added or dup as well. Three new
  // rows of which one waits give added 3 and pending 1, so the numbers don't add up to the rows of
  // the bill.
  const { added, dup, pending, failed, firstErr, unsure, batchId } = outcome;
  // The undo button needs a batch and at least one added row. It shows while undone is null, and
  // stays after a partial result such as ok 2 and bad 1, so the user can try the rest. It goes
  // once bad is 0.
  return (
    <Card style={styles.card}>
      <Text style={styles.title}>{t('sh2.import.doneTitle')}</Text>
      <Text style={styles.text}>{fill(t('sh2.import.doneAdded'), { n: added })}</Text>
      {dup > 0 && <Text style={styles.text}>{fill(t('sh2.import.doneDup'), { n: dup })}</Text>}
      {pending > 0 && (
        <Text style={styles.warning}>{fill(t('sh2.import.donePending'), { n: pending })}</Text>
      )}
      {failed > 0 && (
        <Text style={styles.failure}>
          {fill(t('sh2.import.doneFail'), { n: failed, msg: firstErr })}
        </Text>
      )}
      {unsure > 0 && (
        <Text style={styles.warning}>{fill(t('sh2.import.doneUnsure'), { n: unsure })}</Text>
      )}
      {undone && (
        <Text accessibilityLiveRegion="polite" style={undone.bad > 0 ? styles.warning : styles.ok}>
          {undone.bad > 0
            ? fill(t('sh2.import.revokedPart'), { a: undone.ok, b: undone.bad })
            : fill(t('sh2.import.revokedAll'), { n: undone.ok })}
        </Text>
      )}
      {onOpenRecords && (
        <Button block size="lg" label={t('sh2.import.goRecords')} onPress={onOpenRecords} />
      )}
      <Button block variant="secondary" size="lg" label={t('sh2.import.again')} onPress={onAgain} />
      {batchId !== undefined && added > 0 && undone?.bad !== 0 && (
        <Button
          block
          variant="danger"
          size="lg"
          label={t('sh2.import.revokeOpen')}
          disabled={!online}
          onPress={onUndo}
        />
      )}
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  title: { fontSize: t.font.lg, lineHeight: 26, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  warning: { fontSize: t.font.md, lineHeight: 22, color: t.warning },
  failure: { fontSize: t.font.md, lineHeight: 22, color: t.expense },
  ok: { fontSize: t.font.md, lineHeight: 22, color: t.okText },
}));
