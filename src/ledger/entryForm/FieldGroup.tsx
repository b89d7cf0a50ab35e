import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { styles } from './styles';

interface FieldGroupProps {
  title: string;
  /** Stands at the end of the title's line. */
  aside?: ReactNode;
  children?: ReactNode;
}

/** One question of a form with what answers it. */
export function FieldGroup({ title, aside, children }: FieldGroupProps) {
  return (
    <View style={styles.group}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {aside}
      </View>
      {children}
    </View>
  );
}
