/*
 * Renders a pressable word whose tone picks its colour. When disabled it takes no presses, fades
 * and reports that state to assistive technology.
 */
import { Text } from 'react-native';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';

interface TextActionProps {
  label: string;
  /** Spoken in place of the label. */
  spoken?: string;
  onPress: () => void;
  tone?: 'primary' | 'danger' | 'quiet';
  disabled?: boolean;
}

/** An action as a mere word, for places where buttons would shout. */
export function TextAction(props: TextActionProps) {
  // The default of spoken refers to label, so label has to be destructured before it.
  const { label, spoken = label, onPress, tone = 'primary', disabled = false } = props;
  return (
    <PressableScale
      accessibilityLabel={spoken}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      ripple={false}
      style={[styles.action, disabled && styles.off]}
    >
      <Text style={[styles.label, styles[tone]]}>{label}</Text>
    </PressableScale>
  );
}

/**
 * Tones are looked up here by name, so a new tone needs a style of the same name. The minimum
 * height keeps the touch area at 44 although the text line is only 18 high.
 */
const styles = themedStyles((t) => ({
  action: { minHeight: 44, justifyContent: 'center', paddingHorizontal: t.space.md },
  off: { opacity: t.opacity.disabled },
  label: { fontSize: t.font.base, lineHeight: 18, fontWeight: t.weight.medium },
  primary: { color: t.primary },
  danger: { color: t.expense },
  quiet: { color: t.textSub },
}));
