/*
 * Draws a text in a bordered box coloured by its tone; as a polite live region, it has a screen
 * reader tell a changed text without interrupting.
 */
import { StyleSheet, Text } from 'react-native';
import { themedStyles } from '../theme/tokens';

interface BannerProps {
  text: string;
  tone: 'ok' | 'warn' | 'danger';
}

/** A line over a list that tells how things stand. */
export const Banner = ({ text, tone }: BannerProps) => (
  <Text accessibilityLiveRegion="polite" style={[styles.banner, styles[tone]]}>
    {text}
  </Text>
);

/**
 * `ok`, `warn` and `danger` are looked up by the value of `tone`, so a new tone needs an entry of
 * the same name here.
 */
const styles = themedStyles((t) => ({
  banner: {
    paddingHorizontal: t.space.md,
    paddingVertical: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
    fontSize: t.font.base,
    lineHeight: 19,
  },
  ok: { borderColor: t.okBorder, backgroundColor: t.okBg, color: t.okText },
  warn: { borderColor: t.warnBorder, backgroundColor: t.warnBg, color: t.warning },
  danger: { borderColor: t.dangerBorder, backgroundColor: t.dangerBg, color: t.expense },
}));
