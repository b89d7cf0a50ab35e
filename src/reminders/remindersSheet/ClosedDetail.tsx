import { Text } from 'react-native';
import { recurText, splitDateTime } from '../../core/dates';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import type { Reminder } from '../service';
import { styles } from './styles';

function timeText(time: string | null): string {
  const parts = splitDateTime(time);
  return parts ? `${parts.date} ${parts.hhmm}` : (time ?? '');
}

/** What there is to know of a reminder that is done or cancelled. */
export function ClosedDetail({ reminder }: { reminder: Reminder }) {
  const t = useT();
  const { status, remind_at, done_at, amount, notify_type, recur_rule } = reminder;
  const done = status === 'done';
  const hasAmount = amount !== null && notify_type !== 'partner_record';
  const facts = [
    ['ms.rem.detailWhen', timeText(remind_at) || t('ms.rem.noTime')],
    ['ms.rem.detailDoneAt', done && timeText(done_at)],
    ['ms.rem.detailAmount', hasAmount && money(Number(amount))],
    ['ms.rem.detailRepeat', recurText(recur_rule)],
  ].filter((fact): fact is [string, string] => Boolean(fact[1]));
  return (
    <>
      <Text style={styles.tag}>{t(done ? 'ms.rem.groupDone' : 'ms.rem.cancelledLine')}</Text>
      <Pocket>
        {facts.map(([label, value], index) => (
          <DetailField key={label} k={t(label)} v={value} last={index === facts.length - 1} />
        ))}
      </Pocket>
      <Text style={textStyles.foot}>{t(done ? 'ms.rem.footDone' : 'ms.rem.footCancelled')}</Text>
    </>
  );
}
