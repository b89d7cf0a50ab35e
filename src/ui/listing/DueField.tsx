import { useState } from 'react';
import { View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Button } from '../kit/Button';
import { DatePicker } from '../kit/DatePicker';
import { DetailField } from '../kit/DetailField';
import { Pocket } from '../kit/Pocket';
import { themedStyles } from '../theme/tokens';

interface DueFieldProps {
  label: string;
  /** Stands in place of the day while there is none. */
  none: string;
  /** A day, or "" for none. */
  value: string;
  onChange: (day: string) => void;
  disabled: boolean;
}

/** The day by which something is to be done, which may be left open. */
export function DueField({ label, none, value, onChange, disabled }: DueFieldProps) {
  const t = useT();
  const [picking, setPicking] = useState(false);
  return (
    <View style={styles.block}>
      <Pocket stitch={false}>
        <DetailField
          last
          k={label}
          v={value || none}
          muted={!value}
          onPress={() => !disabled && setPicking(true)}
        />
      </Pocket>
      {value ? (
        <Button
          variant="ghost"
          flush="right"
          label={t('sh.goal.dueClear')}
          disabled={disabled}
          onPress={() => onChange('')}
          style={styles.clear}
        />
      ) : null}
      <DatePicker
        visible={picking}
        value={value}
        onChange={onChange}
        onClose={() => setPicking(false)}
      />
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { gap: t.space.xs },
  clear: { alignSelf: 'flex-end' },
}));
