/*
 * Renders one version of an entry as labelled text and, given the facts from before, marks the
 * places that differ. The card draws it twice, the second time with the facts of the first as
 * `before`.
 */
import { Text, View } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';
import { cardStyles } from '../kit/cardStyles';

/**
 * The places are compared by index, so a change of order here has to be followed in `lookOf`'s
 * callers and wherever the facts are built.
 */
export type Facts = readonly [
  day: string,
  category: string,
  amount: string,
  remark: string,
  /** Empty where nobody speaks of it. */
  account: string,
];

interface VersionProps {
  tag: string;
  facts: Facts;
  before?: Facts;
}

/** How an entry was or is to be; what differs from before stands out. */
export function Version({ tag, facts, before }: VersionProps) {
  // Without `before` nothing is marked. From ¥35.00 to ¥25.00 only place 2 stands out, besides the
  // tag.
  const lookOf = (place: number) => before && facts[place] !== before[place] && styles.changed;
  const [day, category, amount, remark, account] = facts;
  return (
    <View style={styles.version}>
      <Text style={[styles.tag, before && styles.changed]}>{tag}</Text>
      <View style={styles.facts}>
        <Text style={styles.line}>
          <Text style={lookOf(0)}>{day}</Text> · <Text style={lookOf(1)}>{category}</Text> ·{' '}
          <Text style={lookOf(2)}>{amount}</Text>
        </Text>
        {account ? <Text style={[cardStyles.note, lookOf(4)]}>{account}</Text> : null}
        {remark ? <Text style={[cardStyles.note, lookOf(3)]}>{remark}</Text> : null}
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  version: {
    flexDirection: 'row',
    gap: t.space.sm,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: t.line,
  },
  tag: { minWidth: 20, fontSize: t.font.sm, lineHeight: 22, color: t.textSub },
  facts: { flex: 1, gap: 2 },
  line: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  changed: { fontWeight: t.weight.semibold, color: t.expense },
}));
