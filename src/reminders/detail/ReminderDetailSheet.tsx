/*
 * Shows a reminder with its facts and leads the user through what can still be done: give it a new
 * time, record its money, finish it. Both the new time and the finishing run through one shared
 * writes object, which holds the busy state, the tip and the error for the sheet and for the paper
 * above it. Finishing may take a detour: DetailActions asks about the money, the record card saves
 * it, and then finish runs with the sum. After success the sheet stays for a moment and closes by
 * itself.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { money } from '../../core/money';
import { refreshShown } from '../../core/net/shown';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { Pocket } from '../../ui/kit/Pocket';
import { Sheet } from '../../ui/kit/Sheet';
import { Notices } from '../../ui/listing/Notices';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { ReminderDoneRecordCard } from '../afterDone/ReminderDoneRecordCard';
import { amountOf } from '../amountOf';
import { finishReminder } from '../changes';
import { NewTime } from '../newTime/NewTime';
import { repeatText } from '../repeatText';
import { rescheduleReminder } from '../service';
import { ifMeant } from '../whose';
import { DetailActions } from './DetailActions';
import { DetailHead } from './DetailHead';
import { closingKey, sourceKey } from './detailTexts';
import { Facts, timeText } from './Facts';

interface ReminderDetailSheetProps extends SheetHost {
  row: Reminder | null;
  onClose: () => void;
  /**
   * Without it the button that leads to the records isn't shown.
   */
  onOpenRecords?: () => void;
  /** Receives the reminder as the server has it after a change of its time. */
  onRowChange?: (row: Reminder) => void;
}

/** After something is done, the user reads that before the sheet closes. */
const READ_MS = 600;

/** One reminder in full, and what is left to do about it. */
export function ReminderDetailSheet({ row, visible, ...props }: ReminderDetailSheetProps) {
  // The key gives each reminder its own OpenDetail, and hiding the sheet unmounts it. So an open
  // paper, a recorded sum or the finished state can't pass over to another reminder or to the next
  // opening.
  return row && visible && <OpenDetail key={row.id} {...props} row={row} />;
}

function OpenDetail(props: ReminderDetailSheetProps & { row: Reminder }) {
  const { row, onClose, onOpenRecords, onRowChange, ...host } = props;
  const t = useT();
  const writes = useSheetWrites(host, t('ms.rem.offlineLocked'));
  const [paper, setPaper] = useState(false);
  // While this is true, the record card stands in place of the action buttons.
  const [recording, setRecording] = useState(false);
  // Kept, so that another try to finish doesn't ask for the money again.
  const [recorded, setRecorded] = useState(row.recorded ?? null);
  const [finishing, setFinishing] = useState(false);
  const [finished, setFinished] = useState(false);

  // Calls the newest onClose without being a dependency of the effect. Otherwise a parent that
  // renders with a new function would start the 600 ms again.
  const close = useEffectEvent(onClose);
  // The cleanup drops the timer when the sheet is gone before the 600 ms are over, so that onClose
  // isn't called once more for a sheet the user has already closed.
  useEffect(() => {
    if (!finished) return;
    const timer = setTimeout(() => close(), READ_MS);
    return () => clearTimeout(timer);
  }, [finished]);

  const isNews = row.notify_type === 'partner_record';
  const asks = row.notify_type === 'confirm_request';
  const source = sourceKey(row);
  const closing = closingKey(row);
  const open = row.status === 'pending' || row.status === 'sent';
  // The row's own flag counts only while the reminder is open; a done or cancelled one gets
  // neither the stamp nor the coloured time.
  const overdue = open && row.overdue;
  // News of a partner's record has no amount here, so the facts leave that row out and finishing
  // asks no question about money.
  const amount = isNews ? null : amountOf(row);

  // The sum only chooses the words that the user reads and isn't sent along with the finishing.
  // Null gives the plain text; a number, even 0, gives the one that names the money.
  function finish(spent: number | null) {
    const said =
      spent === null ? t('ms.rem.doneOk') : fill(t('ms.rem.doneRecorded'), { a: money(spent) });
    writes.begin(async () => {
      setFinishing(true);
      const done = await writes.save(
        async () => {
          await finishReminder(row);
          // Set within the saved work and after finishReminder has returned. If that throws,
          // finished stays false: no timer starts, and the buttons remain for another try.
          setFinished(true);
        },
        said,
        t('ms.rem.opFail'),
      );
      // Needed after a failure as well as after success, or the button would keep its spinner.
      // After success it is finished that takes the buttons away.
      setFinishing(false);
      if (done) return;
      // Somebody else at home may have been faster.
      host.onChanged?.();
      void refreshShown();
    });
  }

  // The paper can't be left during a write. The error is emptied because the sheet hides it only
  // while the paper is open; a failed change of time would otherwise show up on the sheet
  // afterwards.
  function leavePaper() {
    if (writes.busy) return;
    writes.setError('');
    setPaper(false);
  }

  function seeRecords() {
    onClose();
    onOpenRecords?.();
  }

  return (
    <Sheet
      visible
      title={t('ms.rem.detailTitle')}
      onClose={onClose}
      onBack
      overlay={
        <BottomPaper visible={paper} title={t('ms.rem.editTitle')} onClose={leavePaper}>
          <NewTime
            writes={writes}
            onSave={(time) =>
              void writes.save(
                async () => {
                  // The sheet keeps no row of its own, so a new time shows only when the parent
                  // takes this one and passes it back in. If the call throws, the next line isn't
                  // reached and the paper stays open with what was entered.
                  onRowChange?.(await rescheduleReminder(row.id, time));
                  setPaper(false);
                },
                t('ms.rem.editOk'),
                t('ms.rem.editFail'),
              )
            }
          />
        </BottomPaper>
      }
    >
      <Notices offline={t('ms.rem.offline')} tip={writes.tip} error={paper ? '' : writes.error} />
      <DetailHead row={row} overdue={overdue} />
      <Facts
        facts={[
          {
            label: 'ms.rem.detailWhen',
            value: timeText(row.remind_at) || t('ms.rem.noTime'),
            color: overdue ? tokens.expense : undefined,
          },
          { label: 'ms.rem.detailDoneAt', value: row.status === 'done' && timeText(row.done_at) },
          { label: 'ms.rem.detailWhose', value: row.whose ?? null },
          { label: 'ms.rem.detailClosedBy', value: personName(row.closed_by ?? null) },
          { label: 'ms.rem.detailAmount', value: amount !== null && money(amount) },
          { label: 'ms.rem.detailRepeat', value: repeatText(row.recur_rule) },
          { label: 'ms.rem.detailSource', value: source && t(source) },
        ]}
      />
      <Pocket>
        <View style={styles.remark}>
          <Text style={textStyles.text}>{t('ms.rem.detailRemark')}</Text>
          <Text style={[styles.remarkText, !row.remark && styles.muted]}>
            {row.remark || t('ms.rem.detailNoRemark')}
          </Text>
        </View>
      </Pocket>
      {closing && <Text style={textStyles.foot}>{t(closing)}</Text>}
      {onOpenRecords && (asks || (isNews && row.status === 'done')) && (
        <Button
          block
          variant="ghost"
          label={t(asks ? 'ms.rem.btnRecords' : 'ms.rem.detailSeeRecords')}
          onPress={seeRecords}
        />
      )}
      {recording ? (
        <ReminderDoneRecordCard
          row={row}
          onSaved={({ amount: spent }) => {
            setRecording(false);
            setRecorded(spent);
            // Takes the sum directly, since recorded has its new value only from the next render
            // on. Should finishing fail, the kept sum makes the amount for DetailActions null, so
            // the next try skips the question and passes the same sum again.
            finish(spent);
          }}
          onCancel={() => setRecording(false)}
          onUnauthorized={host.onUnauthorized ?? (() => {})}
        />
      ) : (
        open &&
        !asks &&
        !finished && (
          <DetailActions
            amount={recorded === null ? amount : null}
            hasTime={Boolean(row.remind_at)}
            busy={writes.busy}
            finishing={finishing}
            onNewTime={() => void ifMeant('move', row, () => writes.begin(() => setPaper(true)))}
            onRecord={() => setRecording(true)}
            onFinish={() => void ifMeant('finish', row, () => finish(recorded))}
          />
        )
      )}
    </Sheet>
  );
}

const styles = themedStyles((t) => ({
  remark: { gap: t.space.xs, padding: t.space.lg },
  remarkText: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  muted: { color: t.textSub },
}));
