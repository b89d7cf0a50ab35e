/*
 * Offers the accounts and cards in card.choices as chips and puts the pressed one into the form as
 * its account, while the last chip puts null there.
 */
import { View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles } from '../../ledger/entryForm/styles';
import { Chip } from '../../ui/kit/Chip';
import type { RecordCard } from './useRecordCard';

/** Asks what an entry was paid with, where its words fit an account and a card, or two cards. */
export function PaidWithAsk({ card: { choices, change, saving } }: { card: RecordCard }) {
  const t = useT();
  // The choice counts itself, so 1 means that no other has this name. With an account and a card
  // both called Visa, only the card's label gets the suffix. The chips' keys join kind and id,
  // because an account and a card may have the same id.
  const isAlone = (name: string) => choices.filter((other) => other.name === name).length === 1;
  return (
    <FieldGroup title={t('cf.record.needPaidWith')}>
      <View style={styles.chips}>
        {choices.map((choice) => (
          <Chip
            key={`${choice.kind} ${choice.id}`}
            label={
              choice.kind !== 'card' || isAlone(choice.name)
                ? choice.name
                : `${choice.name} · ${t('sh.card.title')}`
            }
            disabled={saving}
            onPress={() => change({ account: choice })}
          />
        ))}
        <Chip
          label={t('cf.record.paidOtherwise')}
          disabled={saving}
          onPress={() => change({ account: null })}
        />
      </View>
    </FieldGroup>
  );
}
