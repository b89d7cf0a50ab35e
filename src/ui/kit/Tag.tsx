import { Text } from 'react-native';
import { themedStyles } from '../theme/tokens';

interface TagProps {
  text: string;
  /** "hot" asks for something, "quiet" is over or rests. */
  tone?: 'plain' | 'hot' | 'quiet' | 'good';
}

/** A word on the state of a thing, beside its name. */
export const Tag = ({ text, tone = 'plain' }: TagProps) => (
  <Text style={[styles.tag, styles[tone]]}>{text}</Text>
);

const styles = themedStyles((t) => ({
  tag: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 16,
    fontWeight: t.weight.medium,
  },
  plain: { color: t.primary, backgroundColor: t.primarySoft },
  hot: { color: t.expense, backgroundColor: t.dangerBg },
  quiet: { color: t.textSub, backgroundColor: t.skeleton },
  good: { color: t.okText, backgroundColor: t.okBg },
}));
