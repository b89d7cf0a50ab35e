/*
 * Shows two switches whose values come in as readings from the owner. A flip hands the opposite
 * value to its setter without waiting for it, and puts the same value into the reading. Only the
 * calendar switch leaves a tip, and only that one is locked while offline or while a write runs.
 */
import { useOnline } from '../core/net/connection';
import type { Reading } from '../core/net/useRead';
import type { SheetWrites } from '../core/net/useSheetWrites';
import { useT } from '../i18n/i18n';
import { Card } from '../ui/page/Card';
import { PushRow } from '../ui/page/PushRow';
import { useTheme } from '../ui/theme/ThemeProvider';
import { setNoteAskOn } from './afterDone/noteAsk';
import { setAutoCalendarOn } from './calendarCopies';

interface SwitchesProps {
  copies: Reading<boolean>;
  noteAsk: Reading<boolean>;
  writes: SheetWrites;
}

/** What happens by itself with new reminders and after those that are done. */
export function Switches({ copies, noteAsk, writes }: SwitchesProps) {
  const t = useT();
  const { palette } = useTheme();
  const locked = !useOnline() || writes.busy;
  // Both count as on until there is data; `??` lets a stored false stay false.
  const copiesOn = copies.data ?? true;
  const noteAskOn = noteAsk.data ?? true;

  function flipCopies() {
    void setAutoCalendarOn(!copiesOn);
    copies.change(() => !copiesOn);
    // `copiesOn` still holds the value from before the flip, so true picks the text for switching
    // off.
    const text = t(copiesOn ? 'ms.rem.autoCalOffMsg' : 'ms.rem.autoCalOnMsg');
    writes.setTip({ text, refused: false });
  }

  function flipNoteAsk() {
    void setNoteAskOn(!noteAskOn);
    noteAsk.change(() => !noteAskOn);
  }

  return (
    <Card>
      <PushRow
        label={t('ms.rem.autoCalLabel')}
        sub={t('ms.rem.calSettingNote')}
        on={copiesOn}
        busy={locked}
        color={palette.primary}
        onPress={flipCopies}
      />
      <PushRow
        label={t('ms.noteAsk.setting')}
        on={noteAskOn}
        color={palette.primary}
        onPress={flipNoteAsk}
        last
      />
    </Card>
  );
}
