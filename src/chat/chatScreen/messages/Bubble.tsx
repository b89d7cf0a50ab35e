/*
 * Lays out the two sides of the talk: her bubble to the right of her face, the user's to the left
 * of a round mark. Both share the row and bubble styles and differ in colour, alignment and the
 * one corner that is less round, which is the upper one next to the speaker. The content is handed
 * in as children, so callers style their own text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { PemmoSvg, type PemmoSvgProps } from '../../../ui/mascot/PemmoSvg';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';

interface PemmoBubbleProps {
  face?: PemmoSvgProps['state'];
  /**
   * Width of the face, 28 unless given. The padding of 36 under a reply in MessageRow counts on
   * this default plus the row's gap, so change them together.
   */
  size?: number;
  /** She speaks without being asked. */
  uninvited?: boolean;
  children: ReactNode;
}

/** Something that she says, beside her face. */
export function PemmoBubble({ face, size = 28, uninvited, children }: PemmoBubbleProps) {
  const { palette } = useTheme();
  return (
    <View style={styles.row}>
      <PemmoSvg size={size} state={face} dropShadow={false} />
      <View
        style={[
          styles.bubble,
          styles.hers,
          uninvited && { borderStyle: 'dashed', borderWidth: 1, borderColor: palette.primary },
        ]}
      >
        {children}
      </View>
    </View>
  );
}

/** Something that the user says. */
export function UserBubble({ children }: { children: ReactNode }) {
  const t = useT();
  const { palette } = useTheme();
  return (
    <View style={[styles.row, styles.right]}>
      <View style={[styles.bubble, styles.own, { backgroundColor: palette.primary }]}>
        {children}
      </View>
      <View style={[styles.mark, { backgroundColor: palette.primarySoft }]}>
        <Text style={[styles.me, { color: palette.primary }]}>{t('chat.page.me')}</Text>
      </View>
    </View>
  );
}

/**
 * Later styles win: the dashed border of an uninvited bubble has to come after hers, which sets a
 * hairline one. flexShrink with the 82% limit makes long text wrap instead of pushing the face or
 * the mark out of the row.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: t.space.sm },
  right: { justifyContent: 'flex-end' },
  bubble: {
    flexShrink: 1,
    maxWidth: '82%',
    gap: t.space.sm,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: t.radiusCard,
  },
  hers: {
    borderTopLeftRadius: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    backgroundColor: t.card,
  },
  own: { borderTopRightRadius: 6 },
  mark: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  me: { fontSize: t.font.xs, fontWeight: t.weight.semibold },
}));
