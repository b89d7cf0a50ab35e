import { type StyleProp, Text, type TextStyle, View } from 'react-native';
import { themedStyles } from '../theme/tokens';

interface FiguresProps {
  text: string;
  style: StyleProp<TextStyle>;
  /** So many lines for each of them, where words stand among them: those are cut, never a sum. */
  lines?: number;
}

/** Figures with dots between them, each of which stays on one line as long as it fits. */
export const Figures = ({ text, style, lines }: FiguresProps) => (
  <View style={styles.row}>
    {text.split(/(?<=·) /).map((figure) => (
      <Text key={figure} numberOfLines={lines} style={style}>
        {figure}
      </Text>
    ))}
  </View>
);

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.xs },
}));
