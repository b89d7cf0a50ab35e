/*
 * Draws the three numbered steps of the import side by side and marks how far it has come.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';

/**
 * Dictionary keys, translated while drawing. The number before each label is its place in this
 * list.
 */
const STEPS = ['sh2.import.step1', 'sh2.import.step2', 'sh2.import.step3'];

/** How far the user has come: 1 a file, 2 its rows, 3 the import. */
export function Steps({ now }: { now: number }) {
  const t = useT();
  // With now at 2, steps 1 and 2 have the coloured line, but only step 2 has the bold label and is
  // announced as the current step.
  return (
    <View style={styles.row}>
      {STEPS.map((step, index) => (
        <View
          key={step}
          aria-current={index + 1 === now ? 'step' : undefined}
          style={[styles.step, index + 1 <= now && styles.reached]}
        >
          <Text style={[styles.label, index + 1 === now && styles.now]}>
            {`${index + 1} ${t(step)}`}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', gap: t.space.sm },
  step: {
    flex: 1,
    alignItems: 'center',
    paddingBottom: 6,
    borderBottomWidth: 3,
    borderBottomColor: t.line,
    borderRadius: 2,
  },
  reached: { borderBottomColor: t.primary },
  label: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  now: { fontWeight: t.weight.semibold, color: t.primary },
}));
