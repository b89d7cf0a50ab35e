/*
 * Shows one message about the account behind an entry, taken from the first case that fits. An
 * account that was named but is missing comes first, then an open choice, which PaidWithAsk
 * handles, then the special sentences, and last the plain line with the account or the text for
 * none. All of it is read from the card, and nothing is kept here.
 */
import { Text } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';
import { PaidWithAsk } from './PaidWithAsk';
import { placeOf } from './recordForm';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

/** Says what the entry is paid with, asks where that is open, and offers to add an account that its sentence names in vain. */
export function AccountNote({ card }: { card: RecordCard }) {
  const t = useT();
  const { form, looking, said, missingAccount: missing } = card;
  const { isPrivate } = form;
  const account = placeOf(form);
  const income = form.type === 'income';
  const visibility = t(isPrivate ? 'cf.record.visPrivate' : 'cf.record.visFamily');

  // Has to precede the other cases, or open choices would hide the offer to add the account.
  if (missing) {
    return (
      <>
        <Text style={cardStyles.note}>{fill(t('cf.record.accMissing'), { x: missing })}</Text>
        <IcLink disabled={looking || card.saving} onPress={() => card.addAccount(missing)}>
          {fill(t('cf.record.accAdd'), { x: missing })}
        </IcLink>
        {card.addingError ? <Text style={cardStyles.error}>{card.addingError}</Text> : null}
      </>
    );
  }
  if (card.choices.length > 0) return <PaidWithAsk card={card} />;
  if (account?.kind === 'card') {
    return <Text style={cardStyles.note}>{fill(t('cf.record.onCard'), { x: account.name })}</Text>;
  }
  // An account in the form outranks what was said, so this case and the next apply only without
  // one. With both paidBy and periods set, paidBy wins.
  if (said.paidBy && !account) {
    return <Text style={cardStyles.note}>{fill(t('cf.record.paidBy'), { x: said.paidBy })}</Text>;
  }
  if (said.periods && !account) {
    return (
      <Text style={cardStyles.note}>{fill(t('cf.record.inPeriods'), { n: said.periods })}</Text>
    );
  }
  return (
    <Text style={[cardStyles.note, looking && styles.unknown]}>
      {account
        ? [
            t(income ? 'cf.record.toAccPrefix' : 'cf.record.fromAccPrefix'),
            account.name,
            t(income ? 'cf.record.toAccSuffix' : 'cf.record.fromAccSuffix'),
            ` · ${visibility}`,
          ].join('')
        : t('cf.record.noAcc')}
    </Text>
  );
}
