/*
 * Lists the amount, the spent sum and the rest of a single part under its place and tag, with a
 * button that leads to editing. It holds no state and shows the sums as the pool carries them,
 * without checking them against each other.
 */
import { Text, View } from 'react-native';
import type { BudgetPool } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import { PoolTag } from './PoolRow';
import { placeText } from './shares';

interface PoolFactsProps {
  pool: BudgetPool;
  /**
   * Place in the order of use, in the form placeText takes it; the shelf counts it from zero.
   */
  at: number;
  isCurrent: boolean;
  /**
   * Blocks the edit button only; the facts stay readable.
   */
  disabled: boolean;
  onEdit: () => void;
}

/** One part of the budget in full. */
export function PoolFacts({ pool, at, isCurrent, disabled, onEdit }: PoolFactsProps) {
  const t = useT();
  // PoolTag draws nothing for a part that is neither current nor used up, and the place then
  // stands alone in its line.
  return (
    <>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        <Text style={textStyles.text}>{fill(t('sh2.budget.envelope'), { n: placeText(at) })}</Text>
        <PoolTag isCurrent={isCurrent} used={pool.used} />
      </View>
      <Pocket stitch={false}>
        <DetailField k={t('sh2.budget.amountLabel')} v={money(pool.amount)} />
        <DetailField k={t('sh2.budget.spentLabel')} v={money(pool.spent)} />
        <DetailField k={t('sh2.budget.remainLabel')} v={money(pool.remain)} last />
      </Pocket>
      <Text style={textStyles.text}>{t('sh2.budget.poolExplain')}</Text>
      <Button
        block
        size="lg"
        variant="secondary"
        label={t('sh2.budget.shelfEdit')}
        disabled={disabled}
        onPress={onEdit}
      />
    </>
  );
}
