import { Text, useWindowDimensions, View } from 'react-native';
import { figureSize } from '../ui/page/figureSize';
import { themedStyles, tokens } from '../ui/theme/tokens';

interface HeadlineProps {
  kicker: string;
  /** Names the large figure, where the kicker doesn't. */
  caption?: string;
  expense: string;
  /** What else there is, by name. */
  rest: readonly (readonly [name: string, figure: string])[];
}

const SIZE = 40;
/** What lies between the figure and the edges of the window: the margins of the page and of the paper. */
const MARGINS = 96;

/** The figures with which the letter about a month begins. */
export function Headline({ kicker, caption, expense, rest }: HeadlineProps) {
  const room = Math.min(useWindowDimensions().width, tokens.layout.maxWidth) - MARGINS;
  return (
    <>
      <Text style={styles.kicker}>{kicker}</Text>
      {caption && <Text style={styles.caption}>{caption}</Text>}
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[styles.expense, { fontSize: figureSize(expense, room, SIZE) }]}
      >
        {expense}
      </Text>
      <View style={styles.rest}>
        {rest.map(([name, figure]) => (
          <Text key={name} style={styles.caption}>
            {name} <Text style={styles.figure}>{figure}</Text>
          </Text>
        ))}
      </View>
    </>
  );
}

const styles = themedStyles((t) => ({
  // Leaves room for the paw.
  kicker: { paddingRight: 48, fontSize: t.font.sm, letterSpacing: 1, color: t.textSub },
  caption: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  expense: {
    lineHeight: 48,
    fontFamily: t.font.num,
    fontVariant: ['tabular-nums'],
    fontWeight: t.weight.medium,
    color: t.text,
  },
  rest: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.lg },
  figure: { fontFamily: t.font.num, fontVariant: ['tabular-nums'], color: t.text },
}));
