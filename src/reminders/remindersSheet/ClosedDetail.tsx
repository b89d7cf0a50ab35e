/*
 * Lists the facts of one closed reminder between a tag and a closing line, both chosen by whether
 * it is done or not. Facts gets each label with its value, and a false or null value where there
 * is nothing to tell.
 */
import { Text } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { textStyles } from '../../ui/listing/textStyles';
import { Facts, timeText } from '../detail/Facts';
import { repeatText } from '../repeatText';
import { styles } from './styles';

/** What there is to know of a reminder that is done or cancelled. */
export function ClosedDetail({ reminder }: { reminder: Reminder }) {
  const t = useT();
  const { status, remind_at, done_at, amount, notify_type, recur_rule } = reminder;
  // The defaults stand in for fields that are absent, so what follows deals with null alone.
  const { whose = null, closed_by = null } = reminder;
  const done = status === 'done';
  // An amount of 0 counts as one. On a 'partner_record' the amount is left out even if it is set.
  const hasAmount = amount !== null && notify_type !== 'partner_record';
  return (
    <>
      <Text style={styles.tag}>{t(done ? 'ms.rem.groupDone' : 'ms.rem.cancelledLine')}</Text>
      <Facts
        facts={[
          { label: 'ms.rem.detailWhen', value: timeText(remind_at) || t('ms.rem.noTime') },
          { label: 'ms.rem.detailDoneAt', value: done && timeText(done_at) },
          { label: 'ms.rem.detailWhose', value: whose },
          { label: 'ms.rem.detailClosedBy', value: personName(closed_by) },
          { label: 'ms.rem.detailAmount', value: hasAmount && money(Number(amount)) },
          { label: 'ms.rem.detailRepeat', value: repeatText(recur_rule) },
        ]}
      />
      <Text style={textStyles.foot}>{t(done ? 'ms.rem.footDone' : 'ms.rem.footCancelled')}</Text>
    </>
  );
}
