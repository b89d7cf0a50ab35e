import { Text, View } from 'react-native';
import { listed, useT } from '../../i18n/i18n';
import { Button } from '../kit/Button';
import { Icon } from '../kit/Icon';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles, tokens } from '../theme/tokens';

interface MonthBarProps {
  /** The name of the month that shows. */
  label: string;
  /** The words of the way back to today; without them there is none. */
  today?: string;
  disabled?: boolean;
  /** No month comes after the one that shows. */
  isLast?: boolean;
  onMove: (months: 1 | -1) => void;
  onToday?: () => void;
  /** The user wants some other month, maybe of years ago. */
  onPick?: () => void;
}

/** Leads from month to month, to any other one, and back to today. */
export function MonthBar(props: MonthBarProps) {
  const { label, today, disabled = false, isLast = false, onMove, onToday, onPick } = props;
  const t = useT();
  return (
    <View style={styles.bar}>
      <Step label={t('ms.cal.prevMonth')} back disabled={disabled} onPress={() => onMove(-1)} />
      {onPick ? (
        <PressableScale
          accessibilityLabel={listed(label, t('ms.cal.pickMonth'))}
          accessibilityState={{ disabled }}
          disabled={disabled}
          ripple={false}
          onPress={onPick}
          style={styles.pick}
        >
          <Text style={styles.label}>{label}</Text>
          <Icon name="chevronDown" size={16} color={tokens.textSub} />
        </PressableScale>
      ) : (
        <Text style={styles.label}>{label}</Text>
      )}
      <Step label={t('ms.cal.nextMonth')} disabled={disabled || isLast} onPress={() => onMove(1)} />
      {today && (
        <Button
          variant="ghost"
          label={today}
          flush="right"
          disabled={disabled}
          onPress={onToday}
          style={styles.today}
        />
      )}
    </View>
  );
}

interface StepProps {
  label: string;
  back?: boolean;
  disabled: boolean;
  onPress: () => void;
}

const Step = ({ label, back, disabled, onPress }: StepProps) => (
  <PressableScale
    accessibilityLabel={label}
    accessibilityState={{ disabled }}
    disabled={disabled}
    onPress={onPress}
    style={[styles.step, back && styles.back]}
  >
    <Icon
      name={back ? 'back' : 'chevronRight'}
      size={20}
      color={disabled ? tokens.textMuted : tokens.text}
    />
  </PressableScale>
);

const styles = themedStyles((t) => ({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  step: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  // Its arrow begins where everything above it does.
  back: { marginLeft: -12 },
  label: { fontSize: t.font.lg, lineHeight: 24, fontWeight: t.weight.semibold, color: t.text },
  pick: { flexDirection: 'row', alignItems: 'center', gap: 2, minHeight: 44 },
  today: { marginLeft: 'auto' },
}));
