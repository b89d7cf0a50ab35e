/*
 * Stacks the fields of an entry for editing, with any warning or error and the actions below. The
 * fields write to the same card as they are used, so there is no separate draft: going back keeps
 * the changes and does not undo them. Saving is done by SaveButton, which gets that card too.
 */
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import { DayField } from '../../ledger/entryForm/DayField';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { AccountField } from './AccountField';
import { CategoryField } from './CategoryField';
import { MoneyField } from './MoneyField';
import { PeopleField } from './PeopleField';
import { SaveButton } from './SaveButton';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

interface EditViewProps {
  card: RecordCard;
  others: readonly FamilyMember[];
  onBack: () => void;
  /**
   * Passed through to AccountField, and may be left out.
   */
  onGoAccounts?: () => void;
}

/** Every field of the entry, open to change. */
export function EditView({ card, others, onBack, onGoAccounts }: EditViewProps) {
  const t = useT();
  const { day } = card.form;
  // The DayField used here is the one of the entry form, which takes plain values and a callback
  // in place of the card. The warning is plain text, unlike in the confirm view, since the fields
  // to correct are already on screen. Back loses its handler while saving.
  return (
    <>
      <IcHeader icon="goal">{t('cf.record.header')}</IcHeader>
      <View style={styles.fields}>
        <MoneyField card={card} />
        <CategoryField card={card} />
        <AccountField card={card} onGoAccounts={onGoAccounts} />
        <DayField
          title={t('cf.record.groupWhen')}
          day={day}
          date={day}
          dateText={dayText(day)}
          otherLabel={t('cf.record.otherDate')}
          disabled={card.saving}
          onChange={(chosen) => card.change({ day: chosen })}
        />
        <PeopleField card={card} others={others} />
      </View>
      {card.missing && <Text style={cardStyles.warning}>{t(card.missing)}</Text>}
      {card.error ? <Text style={cardStyles.error}>{card.error}</Text> : null}
      <View style={cardStyles.actions}>
        <IcAct variant="sec" onPress={card.saving ? undefined : onBack}>
          {t('cf.common.back')}
        </IcAct>
        <SaveButton card={card} />
      </View>
    </>
  );
}
