import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { themedStyles } from '../theme/tokens';
import { Input, type InputProps } from './Input';

interface FormFieldProps extends Omit<InputProps, 'invalid'> {
  label?: string;
  /** A line under the field. */
  hint?: string;
  /** Stands in place of the hint and turns the field to the look of an error. */
  error?: string;
  /** For the whole block: label, field and line. */
  style?: StyleProp<ViewStyle>;
}

/** A text field of a form with its label and the line under it; the screen decides what is wrong. */
export function FormField({ label, hint, error, style, ...input }: FormFieldProps) {
  return (
    <View style={[styles.block, style]}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      <Input
        accessibilityLabel={label}
        accessibilityHint={error || hint}
        {...input}
        invalid={Boolean(error)}
      />
      {error ? (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      ) : hint ? (
        <Text style={styles.hint}>{hint}</Text>
      ) : null}
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { gap: 8 },
  label: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  hint: { fontSize: t.font.sm, color: t.textSub },
  error: { fontSize: t.font.sm, color: t.expense },
}));
