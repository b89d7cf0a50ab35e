import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Group } from '../ui/listing/Group';
import { themedStyles } from '../ui/theme/tokens';

/** Rows as wide as their card, under the name of what they have in common. */
export const RowGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <Group title={title}>
    <View style={styles.rows}>{children}</View>
  </Group>
);

const styles = themedStyles((t) => ({
  rows: { paddingHorizontal: t.space.lg, paddingVertical: t.space.xs },
}));
