/*
 * Two switches under the list: one for calendar copies of new reminders, one for the question
 * about a note. Both values are read by the owner and come in as readings. A flip stores the new
 * value and changes the reading in the same step, so the row turns without another read.
 */
import { Text, View } from 'react-native';
import { useOnline } from '../../core/net/connection';
import type { Reading } from '../../core/net/useRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { setNoteAskOn } from '../afterDone/noteAsk';
import { setAutoCalendarOn } from '../calendarCopies';

interface SwitchesProps {
  copies: Reading<boolean>;
  noteAsk: Reading<boolean>;
  writes: SheetWrites;
}

/** What happens by itself with new reminders and after those that are done. */
export function Switches({ copies, noteAsk, writes }: SwitchesProps) {
  const t = useT();
  // Holds for the copies alone; the note switch can be flipped offline and during a change.
  const locked = !useOnline() || writes.busy;
  const stateOf = (on: boolean) => t(on ? 'ms.rem.autoCalOn' : 'ms.rem.autoCalOff');
  // Counts as on until the reading has a value.
  const copiesOn = copies.data ?? true;
  const noteAskOn = noteAsk.data ?? true;

  // copiesOn is the value from before the flip throughout, so a switch that was on stores false,
  // shows off and picks the message for off.
  function flipCopies() {
    void setAutoCalendarOn(!copiesOn);
    copies.change(() => !copiesOn);
    const text = t(copiesOn ? 'ms.rem.autoCalOffMsg' : 'ms.rem.autoCalOnMsg');
    writes.setTip({ text, refused: false });
  }

  // Needs no tip: the changed word in the row is the whole answer.
  function flipNoteAsk() {
    void setNoteAskOn(!noteAskOn);
    noteAsk.change(() => !noteAskOn);
  }

  return (
    <View style={styles.block}>
      <Pocket stitch={false}>
        <DetailField
          k={t('ms.rem.autoCalLabel')}
          v={stateOf(copiesOn)}
          onPress={locked ? undefined : flipCopies}
        />
        <DetailField
          k={t('ms.noteAsk.setting')}
          v={stateOf(noteAskOn)}
          onPress={flipNoteAsk}
          last
        />
      </Pocket>
      <Text style={textStyles.foot}>{t('ms.rem.calSettingNote')}</Text>
    </View>
  );
}

const styles = themedStyles((t) => ({ block: { gap: t.space.sm } }));
