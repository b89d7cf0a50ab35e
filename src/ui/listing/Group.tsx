import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Pocket } from '../kit/Pocket';
import { themedStyles } from '../theme/tokens';

interface GroupProps {
  title: string;
  /** Stands at the right of the title, such as a count. */
  aside?: string;
  children: ReactNode;
}

/** Rows that belong together, on one card under their name. */
export const Group = ({ children, ...head }: GroupProps) => (
  <View style={styles.group}>
    <GroupHead {...head} />
    <Pocket stitch={false}>{children}</Pocket>
  </View>
);

/** The name of such rows. */
export const GroupHead = ({ title, aside }: Omit<GroupProps, 'children'>) => (
  <View style={styles.head}>
    <View style={styles.dot} />
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {aside ? <Text style={styles.aside}>{aside}</Text> : null}
  </View>
);

const styles = themedStyles((t) => ({
  group: { gap: t.space.sm },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm, paddingHorizontal: 4 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: t.primary },
  title: { flex: 1, fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  aside: { fontSize: t.font.sm, color: t.textSub },
}));
