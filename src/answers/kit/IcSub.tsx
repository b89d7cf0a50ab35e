import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';

/** The quiet line under the figure of a card. */
export function IcSub({ children }: { children: ReactNode }) {
  return <Text style={styles.line}>{children}</Text>;
}

const styles = themedStyles((t) => ({
  line: { marginTop: t.space.xs, fontSize: t.font.xs, lineHeight: 18, color: t.textSub },
}));
