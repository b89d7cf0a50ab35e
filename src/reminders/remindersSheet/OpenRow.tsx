import { Text, View } from 'react-native';
import { dayDiff, recurText, splitDateTime } from '../../core/dates';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { ConfirmBar } from '../../ui/kit/ConfirmBar';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { amountOf } from '../amountOf';
import { askedEntry } from '../changes';
import { monthDayTime } from '../monthDayTime';
import type { Reminder } from '../service';
import { styles } from './styles';

/** What can be done with an open reminder. */
export interface RowActions {
  finish: (reminder: Reminder) => void;
  record: (reminder: Reminder) => void;
  openMenu: (reminder: Reminder) => void;
  decide: (reminder: Reminder, agreed: boolean) => void;
  delete: (reminder: Reminder) => void;
  keep: () => void;
}

interface OpenRowProps {
  reminder: Reminder;
  last: boolean;
  busy: boolean;
  /** The user is asked whether it shall go. */
  deleting: boolean;
  actions: RowActions;
}

export function OpenRow({ reminder, last, busy, deleting, actions }: OpenRowProps) {
  const t = useT();
  const amount = amountOf(reminder);
  const asks = askedEntry(reminder) !== null;
  const repeat = recurText(reminder.recur_rule);
  const tag = asks ? 'ms.rem.groupConfirm' : reminder.overdue ? 'ms.rem.overdueHead' : null;
  return (
    <View style={[styles.row, !last && styles.divided]}>
      <View style={styles.line}>
        <Text style={styles.title}>{reminder.title}</Text>
        {amount !== null && <Text style={styles.amount}>{money(amount)}</Text>}
      </View>
      <View style={styles.facts}>
        <Text style={styles.time}>{momentOf(reminder.remind_at) ?? t('ms.rem.noTime')}</Text>
        {repeat && <Text style={textStyles.text}>{t('ms.rem.recurPrefix') + repeat}</Text>}
        {tag && <Text style={[styles.tag, !asks && styles.overdue]}>{t(tag)}</Text>}
      </View>
      {reminder.remark ? <Text style={textStyles.text}>{reminder.remark}</Text> : null}
      {asks && <Text style={textStyles.text}>{t('ms.rem.confirmHint')}</Text>}
      {deleting ? (
        <ConfirmBar
          text={t('ms.rem.delAskLine')}
          cancelLabel={t('ms.rem.cancel')}
          confirmLabel={t('ms.rem.deleteConfirm')}
          busy={busy}
          onCancel={actions.keep}
          onConfirm={() => actions.delete(reminder)}
        />
      ) : asks ? (
        <Decision reminder={reminder} busy={busy} actions={actions} />
      ) : (
        <Actions reminder={reminder} busy={busy} actions={actions} />
      )}
    </View>
  );
}

/** The time of day, with the day in front unless that is today. */
function momentOf(time: string | null): string | null {
  const parts = splitDateTime(time);
  if (!parts) return null;
  return dayDiff(parts.date) === 0 ? parts.hhmm : monthDayTime(time);
}

type ActionsProps = Pick<OpenRowProps, 'reminder' | 'busy' | 'actions'>;

function Decision({ reminder, busy, actions }: ActionsProps) {
  const t = useT();
  return (
    <View style={styles.actions}>
      <Button
        size="sm"
        label={t('ms.rem.confirmIn')}
        disabled={busy}
        onPress={() => actions.decide(reminder, true)}
      />
      <Button
        size="sm"
        variant="secondary"
        label={t('ms.rem.reject')}
        disabled={busy}
        onPress={() => actions.decide(reminder, false)}
      />
    </View>
  );
}

function Actions({ reminder, busy, actions }: ActionsProps) {
  const t = useT();
  const off = !useOnline() || busy;
  return (
    <View style={styles.actions}>
      <Button
        size="sm"
        label={t('ms.rem.doneBtn')}
        disabled={off}
        onPress={() => actions.finish(reminder)}
      />
      {amountOf(reminder) !== null && (
        <Button
          size="sm"
          variant="secondary"
          label={t('ms.rem.toRecord')}
          disabled={off}
          onPress={() => actions.record(reminder)}
        />
      )}
      <PressableScale
        accessibilityLabel={`${t('ms.rem.menuTitle')}，${reminder.title}`}
        accessibilityState={{ disabled: busy }}
        disabled={busy}
        onPress={() => actions.openMenu(reminder)}
        style={styles.more}
      >
        <Text style={styles.dots}>⋯</Text>
      </PressableScale>
    </View>
  );
}
