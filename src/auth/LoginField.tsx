import { TextInput, type TextInputProps, View } from 'react-native';
import { GlideView, useGlide } from '../ui/kit/glide';
import { EASE, SWAP } from '../ui/theme/motion';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../ui/theme/tokens';

const FOCUS = { duration: SWAP.focus, easing: EASE };

interface Props extends TextInputProps {
  /** Has the border take the day's accent while the field has the focus. */
  marksFocus?: boolean;
}

/** A text field of the sign-in screens, named by its placeholder unless told otherwise. */
export function LoginField({ marksFocus = false, ...input }: Props) {
  const { palette } = useTheme();
  const mark = useGlide('opacity', 0);
  return (
    <View style={styles.box}>
      <TextInput
        accessibilityLabel={input.placeholder}
        placeholderTextColor={tokens.textMuted}
        {...input}
        onFocus={() => mark.move(1, FOCUS)}
        onBlur={() => mark.move(0, FOCUS)}
        style={styles.text}
      />
      {marksFocus && (
        <GlideView glide={mark} style={[styles.mark, { borderColor: palette.primary }]} />
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  box: {
    height: t.control.lg,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: t.line,
    backgroundColor: t.card,
  },
  text: {
    flex: 1,
    paddingHorizontal: t.space.lg,
    paddingVertical: 0,
    fontSize: t.font.md,
    color: t.text,
    // The border shows the focus.
    outlineWidth: 0,
  },
  // Over the line of the box.
  mark: {
    position: 'absolute',
    inset: -1,
    borderRadius: 14,
    borderWidth: 1.5,
    pointerEvents: 'none',
  },
}));
