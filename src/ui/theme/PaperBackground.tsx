/*
 * Lays the paper of the light theme out of stacked images: the base stretched over the whole area,
 * then the ruled lines if wanted, then fibre and grain repeated as tiles on top. The paper takes
 * no touches, and in dark mode nothing is drawn.
 */
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTheme } from './ThemeProvider';
import { tokensLight } from './tokens';

const PAPER_ASSETS = {
  base: require('../../assets/paper/base.png'),
  fiber: require('../../assets/paper/fiber.png'),
  grain: require('../../assets/paper/grain.png'),
};

const LINE_SPACING = 29;

/** The paper behind the screens of the light theme, with ruled lines on request; nothing in the dark. */
export function PaperBackground({ lines = false }: { lines?: boolean }) {
  const { dark } = useTheme();
  if (dark) return null;
  return (
    <View style={styles.paper}>
      <Image source={PAPER_ASSETS.base} resizeMode="stretch" style={styles.layer} />
      {lines && <RuledLines />}
      <Image source={PAPER_ASSETS.fiber} resizeMode="repeat" style={styles.layer} />
      <Image source={PAPER_ASSETS.grain} resizeMode="repeat" style={styles.layer} />
    </View>
  );
}

function RuledLines() {
  const { height } = useWindowDimensions();
  // A height of 800 gives 28 + 1 = 29 lines; the last, at 840, is cut off by the paper's hidden
  // overflow.
  const count = Math.ceil(height / LINE_SPACING) + 1;
  return Array.from({ length: count }, (_, i) => {
    // The first line lies at 28, the last unit of its 29.
    const top = (i + 1) * LINE_SPACING - 1;
    return <View key={top} style={[styles.line, { top }]} />;
  });
}

const styles = StyleSheet.create({
  paper: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  layer: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: tokensLight.paper.line,
  },
});
