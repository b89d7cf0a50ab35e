/*
 * Draws a group's heading as one pressable row with a chevron. It keeps no state: open comes from
 * the caller and sets both the chevron and the expanded state for screen readers, while a press
 * only calls onPress, and the caller has to flip open.
 */
import { View } from 'react-native';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { GroupHead } from '../../ui/listing/Group';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface FoldHeadProps {
  title: string;
  aside: string;
  open: boolean;
  onPress: () => void;
}

/** The name of a group, which shows and hides its rows. */
export const FoldHead = ({ title, aside, open, onPress }: FoldHeadProps) => (
  <PressableScale
    accessibilityLabel={title}
    accessibilityState={{ expanded: open }}
    onPress={onPress}
    style={styles.row}
  >
    <View style={styles.head}>
      <GroupHead title={title} aside={aside} />
    </View>
    <Icon name={open ? 'chevronDown' : 'chevronRight'} size={16} color={tokens.textMuted} />
  </PressableScale>
);

/**
 * The head takes all the width that is left, which keeps the chevron at the right edge.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm, minHeight: 44 },
  head: { flex: 1 },
}));
