import { Text, View } from 'react-native';
import { Tag } from '../../ui/kit/Tag';
import { themedStyles } from '../../ui/theme/tokens';

interface StateLineProps {
  state: string;
  /** Somebody has to see to it. */
  waits: boolean;
  /** A day or a time, at the right. */
  when: string;
}

/** The head of a card: how things stand, and since or until when. */
export const StateLine = ({ state, waits, when }: StateLineProps) => (
  <View style={styles.line}>
    <Tag text={state} tone={waits ? 'plain' : 'quiet'} />
    <Text style={styles.when}>{when}</Text>
  </View>
);

const styles = themedStyles((t) => ({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.md,
  },
  when: {
    fontFamily: t.font.mono,
    fontSize: t.font.sm,
    lineHeight: 18,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
}));
