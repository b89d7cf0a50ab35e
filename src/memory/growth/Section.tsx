import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Group } from '../../ui/listing/Group';
import { themedStyles } from '../../ui/theme/tokens';

/** A part of the report under its name. */
export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <Group title={title}>
    <View style={styles.content}>{children}</View>
  </Group>
);

/** Things that happened, a line each. */
export const Lines = ({ lines }: { lines: readonly string[] }) =>
  lines.map((line) => (
    <Text key={line} style={styles.line}>
      {line}
    </Text>
  ));

const styles = themedStyles((t) => ({
  content: { gap: t.space.sm, padding: t.space.lg },
  line: { fontSize: t.font.md, lineHeight: 22, color: t.text },
}));
