/*
 * Lays out a single entry as a paper slip: the signed amount on top, then category, date, account
 * and remark, and at the foot either the state of the entry or a round stamp. It holds no state
 * and passes the ref on to Paper, whose view is what gets turned into a picture.
 */
import type { Ref } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { fill, useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { cameIn } from '../../ledger/records';
import { remarkText } from '../../ledger/remarkText';
import { signedSum } from '../../ledger/signedSum';
import { stateText } from '../../ledger/stateText';
import { figureSize } from '../../ui/page/figureSize';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { ink, Paper, Rule, sumColor } from './paper';

/**
 * The font size handed to figureSize together with the text and the room it has.
 */
const SIZE = 36;
/** What lies between the amount and the edges of the window: the margins of the sheet and of the paper. */
const MARGINS = 72;

/** One entry on paper. */
export function Receipt({ ref, record }: { ref: Ref<View>; record: LedgerRecord }) {
  const t = useT();
  const { category_name, record_date } = record;
  // The card wins over the account; the account name is used when card_name is null or undefined.
  const paidWith = record.card_name ?? record.account_name;
  const remark = remarkText(record);
  const sum = signedSum(record);
  // The width left for the amount. A window of 390 gives 390 - 72 = 318, provided maxWidth is no
  // smaller; on a wider window maxWidth sets the limit. The hook makes it follow a rotation or
  // resize.
  const room = Math.min(useWindowDimensions().width, tokens.layout.maxWidth) - MARGINS;
  // Money that came in went to the account, other money came from it; both texts take the same
  // name.
  const account = cameIn(record) ? 'sh2.receipt.accountTo' : 'sh2.receipt.accountFrom';
  // An empty text means there is nothing to wait for, and the stamp is drawn in its place.
  const state = stateText(record);
  return (
    <Paper ref={ref} title={t('sh2.receipt.subOne')}>
      <Text style={[styles.sum, sumColor(record), { fontSize: figureSize(sum, room, SIZE) }]}>
        {sum}
      </Text>
      <View style={styles.facts}>
        <Text style={styles.category}>
          {categoryText(category_name) || t('sh2.common.uncategorized')}
        </Text>
        <Text style={styles.fact}>{`${t('sh2.receipt.recordedOn')} ${record_date}`}</Text>
        {paidWith && <Text style={styles.fact}>{fill(t(account), { name: paidWith })}</Text>}
        {remark ? (
          <Text numberOfLines={2} style={styles.fact}>
            {remark}
          </Text>
        ) : null}
      </View>
      <Rule />
      {state ? (
        <Text style={styles.fact}>{state}</Text>
      ) : (
        <View style={styles.stamp}>
          <Text style={styles.seal}>{t('sh2.receipt.seal')}</Text>
        </View>
      )}
    </Paper>
  );
}

/**
 * Colors are taken from ink, not from the theme's t, so the slip looks the same in dark mode. The
 * stamp is a circle because its radius of 32 is half its side of 64.
 */
const styles = themedStyles((t) => ({
  sum: {
    lineHeight: 46,
    fontFamily: t.font.num,
    fontVariant: ['tabular-nums'],
    fontWeight: t.weight.medium,
  },
  facts: { alignItems: 'center', gap: t.space.xs },
  category: { fontSize: t.font.lg, lineHeight: 24, color: ink.text },
  fact: { fontSize: t.font.base, lineHeight: 20, textAlign: 'center', color: ink.textSub },
  stamp: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: ink.expense,
    borderRadius: 32,
    transform: [{ rotate: '-12deg' }],
  },
  seal: { fontSize: 16, fontWeight: t.weight.semibold, color: ink.expense },
}));
