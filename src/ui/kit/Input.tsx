import { type Ref, useState } from 'react';
import {
  type BlurEvent,
  type FocusEvent,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { feedback } from '../../core/feedback';
import { useT } from '../../i18n/i18n';
import { themedStyles, tokens } from '../theme/tokens';
import { Icon } from './Icon';
import { PressableScale } from './PressableScale';

export interface InputProps extends Omit<TextInputProps, 'onChange' | 'style'> {
  ref?: Ref<TextInput>;
  value: string;
  /** Called at every edit, and with "" by the clear button. */
  onChangeText: (text: string) => void;
  /** Stands behind the text, such as a currency. */
  unit?: string;
  /** Turns the box to the look of an error, also while it has the focus. */
  invalid?: boolean;
  kind?: 'text' | 'search' | 'password' | 'number';
  size?: 'md' | 'sm';
  /** Offers to empty the field. */
  clear?: boolean;
  inputStyle?: StyleProp<TextStyle>;
}

/** What is typed behind a zero takes its place: 20000, not 020000. */
const withoutLeadingZeros = (text: string) => text.replace(/^0+(?=\d)/, '');

/** A text field in its box. Settings that it doesn't know go to the platform's text input. */
export function Input({
  value,
  onChangeText,
  unit,
  invalid = false,
  editable = true,
  kind = 'text',
  size = 'md',
  clear = false,
  multiline = false,
  inputStyle,
  keyboardType,
  onFocus,
  onBlur,
  ...rest
}: InputProps) {
  const t = useT();
  const [focused, setFocused] = useState(false);

  function focus(event: FocusEvent) {
    setFocused(true);
    onFocus?.(event);
  }

  function blur(event: BlurEvent) {
    setFocused(false);
    onBlur?.(event);
  }

  function empty() {
    feedback('select');
    onChangeText('');
  }

  return (
    <View
      style={[
        styles.box,
        multiline ? styles.multiline : styles[size],
        focused && styles.focused,
        invalid && styles.invalid,
        !editable && styles.locked,
      ]}
    >
      {kind === 'search' && <Icon name="search" size={18} color={tokens.textMuted} />}
      <TextInput
        placeholderTextColor={tokens.textMuted}
        {...rest}
        editable={editable}
        keyboardType={kind === 'number' ? 'decimal-pad' : keyboardType}
        multiline={multiline}
        onBlur={blur}
        onChangeText={
          kind === 'number' ? (text) => onChangeText(withoutLeadingZeros(text)) : onChangeText
        }
        onFocus={focus}
        secureTextEntry={kind === 'password'}
        style={[styles.text, multiline && styles.textArea, inputStyle]}
        value={value}
      />
      {clear && editable && value !== '' && (
        <PressableScale accessibilityLabel={t('ms.kit.clear')} onPress={empty} style={styles.clear}>
          <Icon name="close" size={16} color={tokens.textMuted} />
        </PressableScale>
      )}
      {unit ? <Text style={styles.unit}>{unit}</Text> : null}
    </View>
  );
}

const styles = themedStyles((t) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingHorizontal: t.space.md,
    borderRadius: t.radius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    backgroundColor: t.bg,
  },
  md: { minHeight: 44 },
  sm: { minHeight: 36 },
  multiline: { minHeight: 96, alignItems: 'flex-start', paddingVertical: t.space.md },
  focused: { borderColor: t.primary },
  invalid: { borderColor: t.dangerBorder, backgroundColor: t.dangerBg },
  locked: { opacity: t.opacity.disabled },
  text: {
    flex: 1,
    alignSelf: 'stretch',
    minWidth: 0,
    padding: 0,
    fontSize: t.font.md,
    color: t.text,
    // The box shows the focus.
    outlineWidth: 0,
  },
  textArea: { minHeight: 72, textAlignVertical: 'top' },
  // The touch area reaches over the icon without taking room.
  clear: { padding: 10, margin: -10 },
  unit: { fontSize: t.font.base, color: t.textSub },
}));
