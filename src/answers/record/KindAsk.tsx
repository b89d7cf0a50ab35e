import { View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles } from '../../ledger/entryForm/styles';
import { Chip } from '../../ui/kit/Chip';
import type { RecordCard } from './useRecordCard';

interface KindAskProps {
  card: RecordCard;
  /** It was neither spent nor earned: there is nothing to record. */
  onMoved?: (() => void) | undefined;
}

/** Asks whether money was spent, came in or only moved, where its sentence leaves that open. */
export function KindAsk({ card: { said, form, change, saving }, onMoved }: KindAskProps) {
  const t = useT();
  if (!said.asks) return null;
  const isChosen = (type: typeof form.type) => !form.isOpen && form.type === type;
  return (
    <FieldGroup title={t('cf.record.needKind')}>
      <View style={styles.chips}>
        <Chip
          label={t('cf.record.wasSpent')}
          on={isChosen('expense')}
          disabled={saving}
          onPress={() => change({ type: 'expense', isOpen: false })}
        />
        <Chip
          label={t('cf.record.cameIn')}
          on={isChosen('income')}
          disabled={saving}
          onPress={() => change({ type: 'income', isOpen: false })}
        />
        <Chip label={t('cf.record.onlyMoved')} disabled={saving} onPress={onMoved} />
      </View>
    </FieldGroup>
  );
}
