import { Text, View } from 'react-native';
import type { FamilyMember } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { AccountField } from './AccountField';
import { CategoryField } from './CategoryField';
import { DayField } from './DayField';
import { MoneyField } from './MoneyField';
import { PeopleField } from './PeopleField';
import { SaveButton } from './SaveButton';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

interface EditViewProps {
  card: RecordCard;
  others: readonly FamilyMember[];
  onBack: () => void;
  onGoAccounts?: () => void;
}

/** Every field of the entry, open to change. */
export function EditView({ card, others, onBack, onGoAccounts }: EditViewProps) {
  const t = useT();
  return (
    <>
      <IcHeader icon="goal">{t('cf.record.header')}</IcHeader>
      <View style={styles.fields}>
        <MoneyField card={card} />
        <CategoryField card={card} />
        <AccountField card={card} onGoAccounts={onGoAccounts} />
        <DayField card={card} />
        <PeopleField card={card} others={others} />
      </View>
      {card.missing && <Text style={styles.missing}>{t(card.missing)}</Text>}
      {card.error ? <Text style={styles.error}>{card.error}</Text> : null}
      <View style={styles.actions}>
        <IcAct variant="sec" onPress={card.saving ? undefined : onBack}>
          {t('cf.common.back')}
        </IcAct>
        <SaveButton card={card} />
      </View>
    </>
  );
}
