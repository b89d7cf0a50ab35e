/*
 * Draws one pressable line of the shelf: the place, the name with its tag, a bar for the share
 * spent and the two sums under it. The tag is a component of its own, so that the detail view
 * marks a part by the same rule. Colours follow the used flag, while the tag looks at isCurrent
 * first.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { BudgetPool } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { StitchBar } from '../../ui/kit/StitchBar';
import { Tag } from '../../ui/kit/Tag';
import { themedStyles } from '../../ui/theme/tokens';
import { placeText, usedPercent } from './shares';

interface PoolRowProps {
  pool: BudgetPool;
  /**
   * Index in the list, from zero; placeText makes the visible ticket of it.
   */
  at: number;
  isCurrent: boolean;
  /**
   * Leaves out the dividing line, which would otherwise lie on the lower edge of the pocket.
   */
  last: boolean;
  onPress: () => void;
}

/** A part of the budget with what is left in it. */
export function PoolRow({ pool, at, isCurrent, last, onPress }: PoolRowProps) {
  const t = useT();
  // Whether a part counts as used comes from the pool's own flag and is not derived from remain
  // here.
  const { name, amount, spent, remain, used } = pool;
  // The name is the spoken label of the whole line. A used part greys its ticket, name and rest,
  // but it can still be pressed.
  return (
    <PressableScale
      accessibilityLabel={name}
      onPress={onPress}
      ripple={false}
      style={[styles.row, !last && styles.divided]}
    >
      <Text style={[styles.ticket, used && styles.usedTicket]}>{placeText(at)}</Text>
      <View style={styles.middle}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={[styles.name, used && styles.muted]}>
            {name}
          </Text>
          <PoolTag isCurrent={isCurrent} used={used} />
        </View>
        <StitchBar track mode="length" height={4} value={usedPercent(spent, amount)} />
        <View style={styles.figures}>
          <Text style={styles.sub}>
            {fill(t('sh2.budget.usedOf'), { a: money(spent), b: money(amount) })}
          </Text>
          <Text style={[styles.remain, used && styles.muted]}>
            {fill(t('sh2.budget.remainOf'), { a: money(remain) })}
          </Text>
        </View>
      </View>
    </PressableScale>
  );
}

/** Whether a part is drawn from now or used up. */
export function PoolTag({ isCurrent, used }: { isCurrent: boolean; used: boolean }) {
  const t = useT();
  // A part that is still waiting its turn gets no tag at all.
  if (!isCurrent && !used) return null;
  // Being current wins when both flags are set: such a part reads as current in the plain tone,
  // though its row is still greyed by used.
  return (
    <Tag
      text={t(isCurrent ? 'sh2.budget.tagCurrent' : 'sh2.budget.tagUsed')}
      tone={isCurrent ? 'plain' : 'quiet'}
    />
  );
}

/**
 * The name may shrink and is cut to one line, so a long one gives way to the tag beside it. The
 * figures wrap, which puts the rest under the spent sum when both do not fit side by side.
 */
const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.md,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  ticket: {
    minWidth: 34,
    paddingVertical: 7,
    borderRadius: 10,
    overflow: 'hidden',
    textAlign: 'center',
    fontFamily: t.font.mono,
    fontSize: t.font.base,
    color: t.primary,
    backgroundColor: t.primarySoft,
  },
  usedTicket: { color: t.textSub, backgroundColor: t.skeleton },
  middle: { flex: 1, gap: 6 },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  name: { flexShrink: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  muted: { color: t.textSub },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: t.space.sm,
  },
  sub: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  remain: { fontSize: t.font.sm, lineHeight: 17, fontWeight: t.weight.medium, color: t.text },
}));
