import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { themedStyles } from '../../../ui/theme/tokens';

interface RowProps {
  title: string;
  sub?: string;
  /** At the right: a figure, a state or a button. */
  children?: ReactNode;
  last: boolean;
}

/** A row of a group's cards: who or what, with what there is to say or to do about it. */
export const Row = ({ title, sub, children, last }: RowProps) => (
  <View style={[styles.row, !last && styles.divided]}>
    <View style={styles.texts}>
      <Text style={styles.title}>{title}</Text>
      {sub ? <Text style={styles.sub}>{sub}</Text> : null}
    </View>
    {children}
  </View>
);

/** A sum at the end of a row. */
export const Sum = ({ text, tone }: { text: string; tone?: 'in' | 'out' }) => (
  <Text style={[styles.sum, tone && styles[tone]]}>{text}</Text>
);

/** What is said in place of rows, or beside them. */
export const Note = ({ text, warns }: { text: string; warns?: boolean }) => (
  <Text style={[styles.note, warns && styles.warns]}>{text}</Text>
);

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 52,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.md,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 120, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 21, color: t.text },
  sub: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  sum: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  in: { color: t.income },
  out: { color: t.expense },
  note: { padding: t.space.lg, fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  warns: { color: t.warning },
}));
