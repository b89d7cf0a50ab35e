import { type StyleProp, Text, type TextStyle, View } from 'react-native';
import { themedStyles } from '../theme/tokens';

interface FiguresProps {
  text: string;
  style: StyleProp<TextStyle>;
}

/** Figures with dots between them, each of which stays on one line as long as it fits. */
export const Figures = ({ text, style }: FiguresProps) => (
  <View style={styles.row}>
    {text.split(/(?<=·) /).map((figure) => (
      <Text key={figure} style={style}>
        {figure}
      </Text>
    ))}
  </View>
);

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.xs },
}));
