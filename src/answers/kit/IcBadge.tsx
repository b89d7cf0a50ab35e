/*
 * Draws a word in a small pill whose border, ground and text colours all follow from its tone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';

/** A word on the state of something: a warning, or that it is done. */
export function IcBadge({ tone, children }: { tone: 'warn' | 'done'; children: ReactNode }) {
  return (
    <Text style={[styles.badge, tone === 'warn' ? styles.warn : styles.done]}>{children}</Text>
  );
}

/**
 * The badge style sets no colours itself, so a new tone has to bring all three. Aligning to the
 * start keeps the pill as wide as its word where a column would stretch it.
 */
const styles = themedStyles((t) => ({
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: t.space.sm,
    paddingVertical: 2,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 999,
    fontSize: t.font.xs,
    fontWeight: t.weight.medium,
  },
  warn: { borderColor: t.warnBorder, backgroundColor: t.warnBg, color: t.warning },
  done: { borderColor: 'rgba(74,140,110,0.25)', backgroundColor: t.okBg, color: t.okText },
}));
