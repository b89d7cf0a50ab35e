/*
 * Lists the further choices for an open reminder and reports taps through callbacks. All choices
 * share one disabled state, and the error of the last write appears below them.
 */
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Banner } from '../../ui/listing/Banner';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';

interface RowMenuProps {
  writes: Pick<SheetWrites, 'busy' | 'error'>;
  /** The phone's calendar holds a copy. */
  copied: boolean;
  onToggleCopy: () => void;
  /**
   * Left out, the choice of a new time isn't shown at all.
   */
  onNewTime?: () => void;
  onDelete: () => void;
}

/** What else can be done with an open reminder. */
export function RowMenu({ writes, copied, onToggleCopy, onNewTime, onDelete }: RowMenuProps) {
  const t = useT();
  // The hook comes first, so that a running write can't short-circuit past it.
  const disabled = !useOnline() || writes.busy;
  return (
    <>
      <ChoiceRow
        label={t(copied ? 'ms.rem.calRemove' : 'ms.rem.calAdd')}
        disabled={disabled}
        onPress={onToggleCopy}
      />
      {onNewTime && (
        <ChoiceRow label={t('ms.rem.menuEdit')} disabled={disabled} onPress={onNewTime} />
      )}
      <ChoiceRow danger label={t('ms.rem.menuDelete')} disabled={disabled} onPress={onDelete} />
      {writes.error ? <Banner tone="danger" text={writes.error} /> : null}
    </>
  );
}
