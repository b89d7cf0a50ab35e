/*
 * Lays out a plain card: the mascot beside the title in one row, then the line, the note, and
 * whatever the caller passes as children. It keeps no state and handles no press, so acting on the
 * line or closing the result is up to those children.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';

interface LineCardProps {
  title: string;
  line: string;
  note: string;
  /** What can be done with it. */
  children: ReactNode;
}

/** What the mascot suggests doing with a line that has no card of its own. */
export const LineCard = ({ title, line, note, children }: LineCardProps) => (
  <Card padding="lg" style={styles.card}>
    <View style={styles.head}>
      <PemmoSvg size={32} state="attend" dropShadow={false} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
    </View>
    <Text style={styles.line}>{line}</Text>
    <Text style={styles.note}>{note}</Text>
    {children}
  </Card>
);

/**
 * The title's flex of 1 gives it the width left beside the mascot, so a long one wraps there.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  title: { flex: 1, fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  line: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  note: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
