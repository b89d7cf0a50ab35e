import { Text } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

/** Says which balance the entry moves, and offers to add an account that its sentence names in vain. */
export function AccountNote({ card }: { card: RecordCard }) {
  const t = useT();
  const { form, looking, missingAccount: missing } = card;
  const { account, isPrivate } = form;
  const income = form.type === 'income';
  const visibility = t(isPrivate ? 'cf.record.visPrivate' : 'cf.record.visFamily');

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
