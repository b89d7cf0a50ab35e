import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { themedStyles, tokens } from '../theme/tokens';
import { Icon } from './Icon';
import { RowFrame } from './RowFrame';
import { Tag } from './Tag';

export interface ListRowProps {
  title: string;
  sub?: string;
  icon?: ReactNode;
  /** Draws the icon without its box. */
  iconBare?: boolean;
  /** No row of the list has an icon, so the titles need no room for one. */
  iconless?: boolean;
  badge?: string;
  value?: string;
  valueTone?: 'normal' | 'income' | 'muted';
  onPress?: () => void;
  chevron?: boolean;
  /** Shows a tick in place of the chevron. */
  selected?: boolean;
  /** The last row of its group has no divider. */
  last?: boolean;
}

/** A row of a list or of settings. Without an icon its title still lines up with rows that have one. */
export function ListRow({
  title,
  sub,
  icon,
  iconBare = false,
  iconless = false,
  badge,
  value,
  valueTone = 'normal',
  onPress,
  chevron = false,
  selected = false,
  last = false,
}: ListRowProps) {
  return (
    <RowFrame
      label={[title, badge, sub, value].filter(Boolean).join('，')}
      last={last}
      onPress={onPress}
      selected={selected}
      style={selected && styles.selected}
    >
      {!iconless && (
        <View style={[styles.icon, icon != null && !iconBare && styles.iconBox]}>{icon}</View>
      )}
      <View style={styles.content}>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {sub ? (
            <Text numberOfLines={1} style={styles.sub}>
              {sub}
            </Text>
          ) : null}
        </View>
        {badge ? <Tag text={badge} /> : null}
        {value ? (
          <Text numberOfLines={1} style={[styles.value, styles[valueTone]]}>
            {value}
          </Text>
        ) : null}
      </View>
      {selected ? (
        <Text aria-hidden style={styles.tick}>
          ✓
        </Text>
      ) : (
        chevron && <Icon name="chevronRight" size={16} color={tokens.textMuted} />
      )}
    </RowFrame>
  );
}

const styles = themedStyles((t) => ({
  selected: { backgroundColor: t.primarySoft },
  icon: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  iconBox: { borderRadius: 12, backgroundColor: t.skeleton },
  // With large letters the value takes a line of its own instead of the title's room.
  content: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: t.space.md,
    rowGap: t.space.xs,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 72, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  sub: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  value: {
    maxWidth: '100%',
    marginLeft: 'auto',
    textAlign: 'right',
    fontSize: t.font.md,
    lineHeight: 20,
    fontWeight: t.weight.semibold,
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
  },
  normal: { color: t.text },
  income: { color: t.income },
  muted: { color: t.textSub },
  tick: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.primary },
}));
