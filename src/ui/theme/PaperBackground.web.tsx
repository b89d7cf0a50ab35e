import { StyleSheet, View, type ViewStyle } from 'react-native';
import base from '../../assets/paper/base.png';
import fiber from '../../assets/paper/fiber.png';
import grain from '../../assets/paper/grain.png';
import { useTheme } from './ThemeProvider';
import { tokensLight } from './tokens';

/** The paper behind the screens of the light theme, with ruled lines on request; nothing in the dark. */
export function PaperBackground({ lines = false }: { lines?: boolean }) {
  const { dark } = useTheme();
  if (dark) return null;
  return <View style={[styles.paper, lines && styles.ruled]} />;
}

const line = tokensLight.paper.line;
const rules = `repeating-linear-gradient(transparent 0 28px, ${line} 28px 29px)`;

/** The browser draws all layers in one element; the first one lies on top. */
function layers(ruled: boolean): ViewStyle {
  return {
    backgroundImage: `url(${grain}), url(${fiber}), ${ruled ? rules : 'none'}, url(${base})`,
    backgroundSize: '80px, 180px, auto, 100% 100%',
  } as ViewStyle;
}

const styles = StyleSheet.create({
  paper: { ...StyleSheet.absoluteFill, pointerEvents: 'none', ...layers(false) },
  ruled: layers(true),
});
