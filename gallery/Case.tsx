/*
 * Sets a small muted caption above whatever children it is given, so that exhibits showing several
 * states of a control can label them alike.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { themedStyles } from '../src/ui/theme/tokens';

/** One state of a control, under its name. */
export function Case({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.case}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

const styles = themedStyles((t) => ({
  case: { gap: t.space.sm },
  name: { fontSize: t.font.xs, color: t.textMuted },
}));
