/*
 * Wraps content in a themed surface with a border and a shadow, at one of four named paddings.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shadowOf2, themedStyles } from '../theme/tokens';

/**
 * The keys are the values that `padding` accepts. The caller's `style` is applied after the
 * padding, so it can override it.
 */
const PADDINGS = { none: 0, sm: 12, md: 16, lg: 20 };

interface CardProps {
  children?: ReactNode;
  padding?: keyof typeof PADDINGS;
  style?: StyleProp<ViewStyle>;
}

/** The surface that everything on a page stands on. */
export function Card({ children, padding = 'md', style }: CardProps) {
  return <View style={[styles.card, { padding: PADDINGS[padding] }, style]}>{children}</View>;
}

const styles = themedStyles((t) => ({
  card: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: t.radiusCard,
    borderCurve: 'continuous',
    backgroundColor: t.card,
    ...shadowOf2('card'),
  },
}));
