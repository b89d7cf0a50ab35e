/*
 * Draws a pill that is filled while its choice is on, for both the bar over the list and the
 * filter panel. It keeps no state: the caller decides `on` and what a press does, and the chip
 * adds the touch feedback and the lock while entries load.
 */
import { StyleSheet, Text } from 'react-native';
import { feedback } from '../../../core/feedback';
import { PressSurface } from '../../../ui/kit/pressMotion';
import { themedStyles } from '../../../ui/theme/tokens';
import { useLedger } from '../useScreen';

interface FilterChipProps {
  label: string;
  on: boolean;
  onPress: () => void;
}

/** One choice of a filter. While a list is on its way it takes no press, and looks no different. */
export function FilterChip({ label, on, onPress }: FilterChipProps) {
  // Read from the shared ledger, so all chips on the screen lock together, whichever of them
  // started the load.
  const loading = useLedger().entries.loading;

  // Feedback comes first, so it doesn't wait for what the caller does.
  function press() {
    feedback('select');
    onPress();
  }

  return (
    <PressSurface
      accessibilityRole="button"
      accessibilityState={{ selected: on, disabled: loading }}
      disabled={loading}
      onPress={press}
      style={[styles.chip, on && styles.on]}
    >
      <Text numberOfLines={1} style={[styles.label, on && styles.labelOn]}>
        {label}
      </Text>
    </PressSurface>
  );
}

const styles = themedStyles((t) => ({
  chip: {
    justifyContent: 'center',
    minHeight: 34,
    paddingHorizontal: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 999,
    backgroundColor: t.card,
  },
  on: { borderColor: t.primary, backgroundColor: t.primary },
  label: { fontSize: t.font.base, lineHeight: 18, color: t.textSub },
  labelOn: { fontWeight: t.weight.semibold, color: t.onColor },
}));
