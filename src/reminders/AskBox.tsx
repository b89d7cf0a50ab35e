/*
 * Draws a question, free content below it and two buttons side by side. It holds no state: each
 * answer brings its own label and handler, and the owner decides when the box goes away.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Button } from '../ui/kit/Button';
import { themedStyles } from '../ui/theme/tokens';

interface Answer {
  label: string;
  onPress: () => void;
  /**
   * Joined with `busy` for `yes`, so that `yes` can be barred while `no` stays open.
   */
  disabled?: boolean;
}

interface AskBoxProps {
  question: string;
  /** What else there is to know. */
  children: ReactNode;
  yes: Answer;
  no: Answer;
  /**
   * While this is set neither answer can be pressed, whatever the answers say themselves.
   */
  busy?: boolean;
}

/** A question that may be answered or left alone. */
export const AskBox = ({ question, children, yes, no, busy }: AskBoxProps) => (
  <View accessibilityLiveRegion="polite" style={styles.box}>
    <Text style={styles.question}>{question}</Text>
    {children}
    <View style={styles.answers}>
      <Button {...yes} disabled={busy || yes.disabled} beside />
      <Button {...no} disabled={busy} variant="secondary" beside />
    </View>
  </View>
);

const styles = themedStyles((t) => ({
  box: {
    gap: t.space.sm,
    padding: t.space.lg,
    borderRadius: t.radiusCard,
    backgroundColor: t.primarySoft,
  },
  question: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  answers: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm, paddingTop: t.space.xs },
}));
