/*
 * Frames whatever it is given as a sheet of paper. The margin line, the holes and the paw are
 * positioned absolutely, so they take no room in the layout and the children alone decide the
 * height. They let touches through to what lies beneath.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PemmoPaw } from '../ui/mascot/PemmoPaw';
import { shadowOf2, themedStyles } from '../ui/theme/tokens';

/** A sheet of letter paper, punched at its left edge and signed with a paw. */
export const LetterPaper = ({ children }: { children: ReactNode }) => (
  <View style={styles.paper}>
    <View style={styles.margin} />
    <View style={styles.holes}>
      <View style={styles.hole} />
      <View style={styles.hole} />
      <View style={styles.hole} />
    </View>
    <View style={styles.paw}>
      <PemmoPaw size={44} />
    </View>
    {children}
  </View>
);

/**
 * The left padding of 44 keeps the text clear of the decoration: the holes reach from 11 to 21 and
 * the line stands at 32. Change these together. The holes spread between top and bottom, so they
 * fit any height.
 */
const styles = themedStyles((t) => ({
  paper: {
    gap: t.space.sm,
    paddingVertical: 20,
    paddingLeft: 44,
    paddingRight: t.space.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: t.radiusCard,
    backgroundColor: t.paper.cardTop,
    ...shadowOf2('card'),
  },
  margin: {
    position: 'absolute',
    left: 32,
    top: 0,
    bottom: 0,
    width: 1,
    backgroundColor: t.expense,
    opacity: 0.25,
    pointerEvents: 'none',
  },
  holes: {
    position: 'absolute',
    left: 11,
    top: 24,
    bottom: 24,
    justifyContent: 'space-between',
    pointerEvents: 'none',
  },
  hole: {
    width: 10,
    height: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: 5,
    backgroundColor: t.paper.screenMid,
  },
  paw: { position: 'absolute', right: 12, top: 12, pointerEvents: 'none' },
}));
