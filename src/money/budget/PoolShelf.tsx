/*
 * Shows either an invitation to split the budget or the list of its parts, and under both a row
 * for money that is in no part. Opening a part hands its index to the caller, while the split
 * button, the edit link and the row for the rest all lead to the same onEdit. Those three are off
 * without a connection; opening a part is not.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { BudgetPools } from '../../../contract/money';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Pocket } from '../../ui/kit/Pocket';
import { PressableScale } from '../../ui/kit/PressableScale';
import { GroupHead } from '../../ui/listing/Group';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { PoolRow } from './PoolRow';

interface PoolShelfProps {
  shelf: BudgetPools;
  /**
   * Gets the index in shelf.pools as it was drawn, so it has meaning only together with that same
   * list.
   */
  onOpen: (at: number) => void;
  onEdit: () => void;
}

/** The parts of the budget in their order of use, and what belongs to none of them. */
export function PoolShelf({ shelf, onOpen, onEdit }: PoolShelfProps) {
  const t = useT();
  // Dims and disables the ways into editing, and is also told to screen readers through
  // accessibilityState on the two pressable links.
  const online = useOnline();
  // The current part is given by name and matched by name, and the name is the React key of each
  // row as well. Names therefore have to differ within a shelf. A current that matches no name
  // just leaves all rows unmarked.
  const { pools, current, unallocated } = shelf;
  // The row for the rest appears only above zero: null and 0 both hide it. It does not depend on
  // there being parts, so a budget that has not been split can show the invitation and this row
  // together.
  return (
    <View style={styles.shelf}>
      {pools.length === 0 ? (
        <View style={styles.none}>
          <Text style={[textStyles.text, styles.noneText]}>{t('sh2.budget.noPools')}</Text>
          <Button
            variant="secondary"
            size="sm"
            label={t('sh2.budget.splitBtn')}
            disabled={!online}
            onPress={onEdit}
          />
        </View>
      ) : (
        <>
          <View style={styles.head}>
            <View style={styles.title}>
              <GroupHead title={fill(t('sh2.budget.shelfHead'), { n: pools.length })} />
            </View>
            <PressableScale
              accessibilityLabel={t('sh2.budget.shelfEdit')}
              accessibilityState={{ disabled: !online }}
              disabled={!online}
              onPress={onEdit}
              style={[styles.edit, !online && styles.off]}
            >
              <Text style={styles.link}>{`${t('sh2.budget.shelfEdit')} ›`}</Text>
            </PressableScale>
          </View>
          <Text style={[textStyles.text, styles.note]}>{t('sh2.budget.shelfNote')}</Text>
          <Pocket stitch={false}>
            {pools.map((pool, at) => (
              <PoolRow
                key={pool.name}
                pool={pool}
                at={at}
                isCurrent={pool.name === current}
                last={at === pools.length - 1}
                onPress={() => onOpen(at)}
              />
            ))}
          </Pocket>
        </>
      )}
      {unallocated !== null && unallocated > 0 && (
        <PressableScale
          accessibilityState={{ disabled: !online }}
          disabled={!online}
          onPress={onEdit}
          style={[styles.rest, !online && styles.off]}
        >
          <Text style={textStyles.text}>
            {fill(t('sh2.budget.unallocated'), { a: money(unallocated) })}
          </Text>
          <Text style={styles.link}>{`${t('sh2.budget.putIn')} ›`}</Text>
        </PressableScale>
      )}
    </View>
  );
}

/**
 * The text of the empty shelf starts from a width of 180 and may grow or shrink; where the button
 * does not fit beside that, it wraps below. The edit link keeps a height of 44 to stay easy to hit
 * though its text is small.
 */
const styles = themedStyles((t) => ({
  shelf: { gap: t.space.sm },
  none: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: t.space.md,
    paddingHorizontal: 4,
  },
  noneText: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  edit: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 4 },
  link: { fontSize: t.font.base, color: t.primary },
  off: { opacity: t.opacity.disabled },
  note: { paddingHorizontal: 4 },
  rest: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: t.space.md,
    minHeight: 52,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: t.radiusCard,
  },
}));
