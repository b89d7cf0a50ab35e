/*
 * Turns what a finished reminder was expected to cost into one of two yes-or-no questions and
 * passes the answer to a callback of the parent; nothing is stored here.
 */
import { Text } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { AskBox } from '../AskBox';
import { amountOf } from '../amountOf';

interface ReminderDoneAskBarProps {
  row: Pick<Reminder, 'amount'>;
  busy: boolean;
  /** The money is in the ledger already. */
  onAnswerRecorded: () => void;
  onAnswerNeedRecord: () => void;
  /** It cost nothing. */
  onAnswerNotSpent: () => void;
}

/** Asks what became of the money of a reminder that is done. */
export function ReminderDoneAskBar(props: ReminderDoneAskBarProps) {
  const t = useT();
  const amount = amountOf(props.row);
  const record = props.onAnswerNeedRecord;
  // The answer that leads to a new entry changes sides: it is yes when no amount is known, and no
  // when one is. An amount of 58 asks about that sum; 0 or null makes amountOf give null, so the
  // question is whether anything was spent.
  const answers =
    amount === null
      ? {
          question: t('ms.rem.spentAsk'),
          yes: { label: t('ms.rem.spentYes'), onPress: record },
          no: { label: t('ms.rem.spentNo'), onPress: props.onAnswerNotSpent },
        }
      : {
          question: t('ms.rem.moneyAskPrefix') + money(amount) + t('ms.rem.moneyAskSuffix'),
          yes: { label: t('ms.rem.moneyAskYes'), onPress: props.onAnswerRecorded },
          no: { label: t('ms.rem.moneyAskNo'), onPress: record },
        };
  return (
    <AskBox {...answers} busy={props.busy}>
      <Text style={textStyles.text}>{t('ms.rem.askNote')}</Text>
    </AskBox>
  );
}
