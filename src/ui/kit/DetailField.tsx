/*
 * Puts a label and its value in one `RowFrame`, which gets the press handler and a spoken label
 * filled with both texts. Each text takes at most two lines.
 */
import { Text } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { themedStyles, tokens } from '../theme/tokens';
import { Icon } from './Icon';
import { RowFrame } from './RowFrame';

interface DetailFieldProps {
  /** The label. */
  k: string;
  /** The value. */
  v: string;
  /**
   * Also brings the chevron at the right; without it the row ends with the value.
   */
  onPress?: () => void;
  muted?: boolean;
  /**
   * Wins over `muted`, since it comes later in the style list.
   */
  vColor?: string;
  last?: boolean;
}

/** A label and its value in a card of details; with `onPress` the value can be changed. */
export function DetailField({ k, v, onPress, muted, vColor, last = false }: DetailFieldProps) {
  const t = useT();
  return (
    <RowFrame label={fill(t('ms.kit.editable'), { k, v })} last={last} onPress={onPress}>
      <Text numberOfLines={2} style={styles.label}>
        {k}
      </Text>
      <Text
        numberOfLines={2}
        style={[styles.value, muted && styles.muted, vColor ? { color: vColor } : null]}
      >
        {v}
      </Text>
      {onPress && <Icon name="chevronRight" size={16} color={tokens.textMuted} />}
    </RowFrame>
  );
}

/**
 * The label takes the free width, while the value stops at 60% of the row and wraps.
 */
const styles = themedStyles((t) => ({
  label: { flexGrow: 1, flexShrink: 1, fontSize: t.font.md, lineHeight: 20, color: t.textSub },
  value: {
    flexShrink: 1,
    maxWidth: '60%',
    marginLeft: 'auto',
    textAlign: 'right',
    fontSize: t.font.md,
    lineHeight: 20,
    color: t.text,
  },
  muted: { color: t.textSub },
}));
