import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { DayChips } from '../../ui/kit/DayChips';
import { FieldGroup } from './FieldGroup';
import { styles } from './styles';

interface DayFieldProps {
  title: string;
  /** Null marks none of the days. */
  day: string | null;
  /** The day that the entry gets. */
  date: string;
  /** That day in words. */
  dateText: string;
  /** Names the chip for any other day. */
  otherLabel: string;
  disabled: boolean;
  onChange: (day: string) => void;
  /** Further chips, before the days. */
  children?: ReactNode;
}

/** The day of an entry: one of the last three or any other. */
export function DayField({ title, dateText, children, ...days }: DayFieldProps) {
  return (
    <FieldGroup title={title} aside={<Text style={styles.note}>{dateText}</Text>}>
      <View style={styles.chips}>
        {children}
        <DayChips {...days} />
      </View>
    </FieldGroup>
  );
}
