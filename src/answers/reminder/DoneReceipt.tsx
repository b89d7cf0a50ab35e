/*
 * Confirms that a reminder is done and asks about its money in one of two wordings: one names the
 * reminder's amount, the other asks whether anything was spent. Only the wording depends on
 * hasAmount. In both cases the first button and the link call onClose and the second button calls
 * onRecord, so a changed text must still fit its callback.
 */
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { monthDayTime } from '../../reminders/monthDayTime';
import { Icon } from '../../ui/kit/Icon';
import { tokens } from '../../ui/theme/tokens';
import { IcAct } from '../kit/IcAct';
import { IcLink } from '../kit/IcLink';
import { styles } from './styles';

interface DoneReceiptProps {
  reminder: Reminder;
  /** It cost money that isn't recorded yet. */
  onRecord: () => void;
  onClose: () => void;
}

/** Says that a reminder is done, and asks whether it cost money. */
export function DoneReceipt({ reminder, onRecord, onClose }: DoneReceiptProps) {
  const t = useT();
  const { title, remind_at, type, notify_type, amount } = reminder;
  // An amount counts only on a custom reminder that is no confirm_request; the others get the open
  // question even if they carry one. Null becomes 0 and unreadable text NaN, which both fail the
  // last test.
  const hasAmount = type === 'custom' && notify_type !== 'confirm_request' && Number(amount) > 0;
  // The time may come out empty; filter(Boolean) then drops it below, so that no separator stands
  // in front of the second fact.
  const facts = [monthDayTime(remind_at), t('cf.reminderDone.noticeOff')];
  return (
    <>
      <View style={styles.receipt}>
        <Icon name="check" size={20} color={tokens.income} />
        <View style={styles.choiceTexts}>
          <Text accessibilityLiveRegion="polite" style={styles.done}>
            {t('cf.reminderDone.receipt')}
          </Text>
          <Text numberOfLines={1} style={styles.text}>
            {title}
          </Text>
          <Text style={styles.note}>{facts.filter(Boolean).join(' · ')}</Text>
        </View>
      </View>
      <Text style={styles.text}>
        {hasAmount
          ? t('cf.reminderDone.moneyAskPrefix') +
            money(Number(amount)) +
            t('cf.reminderDone.moneyAskSuffix')
          : t('cf.reminderDone.spentAsk')}
      </Text>
      <View style={styles.actions}>
        <IcAct variant="sec" onPress={onClose}>
          {t(hasAmount ? 'cf.reminderDone.moneyYes' : 'cf.reminderDone.spentNo')}
        </IcAct>
        <IcAct variant="pri" onPress={onRecord}>
          {t(hasAmount ? 'cf.reminderDone.moneyNo' : 'cf.reminderDone.spentYes')}
        </IcAct>
      </View>
      <View style={styles.links}>
        <IcLink onPress={onClose}>{t('cf.reminderDone.skipMoney')}</IcLink>
      </View>
    </>
  );
}
