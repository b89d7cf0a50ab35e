/*
 * Draws the button that hands the entry to the card's submit, and shuts it while saving or while
 * something is missing.
 */
import { useT } from '../../i18n/i18n';
import { IcAct } from '../kit/IcAct';
import type { RecordCard } from './useRecordCard';

/** Records the entry as it stands. */
export function SaveButton({ card: { missing, saving, submit } }: { card: RecordCard }) {
  const t = useT();
  return (
    <IcAct variant="pri" busy={saving} disabled={saving || missing !== null} onPress={submit}>
      {t(saving ? 'cf.record.saving' : 'cf.record.submit')}
    </IcAct>
  );
}
