import { Text } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { useBackLayer } from '../../ui/kit/backLayers';
import { toast } from '../../ui/kit/toast';
import { themedStyles } from '../../ui/theme/tokens';
import { ReminderDoneRecordCard } from './ReminderDoneRecordCard';
import type { AfterDone } from './useAfterDone';

interface RecordViewProps {
  after: Pick<AfterDone, 'leaveCard' | 'moneySettled' | 'end'>;
  about: Reminder;
  /** The entry is in the ledger. */
  onChanged?: () => void;
  onUnauthorized: () => void;
  /** Names the way back to the list. */
  back?: string;
}

/** Stands in place of a list of reminders while the money of one of them is recorded. */
export function RecordView(props: RecordViewProps) {
  const { after, about, onChanged, onUnauthorized } = props;
  const t = useT();
  useBackLayer(after.leaveCard);
  return (
    <>
      <Button
        variant="ghost"
        label={props.back ?? t('ms.rem.backToList')}
        onPress={after.leaveCard}
        flush="left"
      />
      <Text numberOfLines={2} style={styles.title}>
        {about.title}
      </Text>
      <ReminderDoneRecordCard
        row={about}
        onSaved={({ pending }) => {
          toast(t(pending ? 'cf.record.sealPending' : 'cf.record.sealDone'), { tone: 'success' });
          onChanged?.();
          after.moneySettled();
        }}
        onCancel={after.end}
        onUnauthorized={onUnauthorized}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  // Its text begins where the title does.
  title: { fontSize: t.font.lg, lineHeight: 24, fontWeight: t.weight.semibold, color: t.text },
}));
