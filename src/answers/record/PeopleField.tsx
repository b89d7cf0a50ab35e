/*
 * Shows two groups of chips, one for who may see the entry and one for the member it was for, and
 * sends each press to card.change as a partial update. The second group appears only if the family
 * has someone besides the user.
 */
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { MemberChips } from '../../family/MemberChips';
import { useT } from '../../i18n/i18n';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles } from '../../ledger/entryForm/styles';
import { Chip } from '../../ui/kit/Chip';
import type { RecordCard } from './useRecordCard';

interface PeopleFieldProps {
  card: RecordCard;
  /** The family without the user. */
  others: readonly FamilyMember[];
}

/** Who sees the entry, and for whom the money was. */
export function PeopleField({ card: { form, change, saving }, others }: PeopleFieldProps) {
  const t = useT();
  const { isPrivate, forUserId } = form;
  // Each chip sets its own value instead of toggling, so pressing the lit one changes nothing.
  const whoSees = (
    <View style={styles.chips}>
      <Chip
        label={t('cf.record.visFamily')}
        on={!isPrivate}
        disabled={saving}
        onPress={() => change({ isPrivate: false })}
      />
      <Chip
        label={t('cf.record.visPrivate')}
        on={isPrivate}
        disabled={saving}
        onPress={() => change({ isPrivate: true })}
      />
    </View>
  );
  // A forUserId of null means that nobody was named, and lights the first chip; otherwise the id
  // is handed to MemberChips as the chosen one.
  const forWhom = (
    <View style={styles.chips}>
      <Chip
        label={t('cf.record.unspecified')}
        on={forUserId === null}
        disabled={saving}
        onPress={() => change({ forUserId: null })}
      />
      <MemberChips
        members={others}
        chosen={forUserId}
        disabled={saving}
        onPick={(id) => change({ forUserId: id })}
      />
    </View>
  );
  // The hint is shown for a private entry only. The title of the second group depends on the type,
  // since money that came in needs other words than money spent.
  return (
    <>
      <FieldGroup title={t('cf.record.groupWho')} aside={whoSees}>
        {isPrivate && <Text style={styles.hint}>{t('cf.record.privateHint')}</Text>}
      </FieldGroup>
      {others.length > 0 && (
        <FieldGroup
          title={t(form.type === 'income' ? 'cf.record.forWhomIn' : 'cf.record.forWhom')}
          aside={forWhom}
        />
      )}
    </>
  );
}
