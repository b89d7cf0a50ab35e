/*
 * Shows what a bill holds before anything is sent: totals, warnings, the rows to import, and apart
 * from them the rows that may be recorded already. It works out only sums and texts; which row
 * belongs where is decided by the plan it is given. Toggling a held-back row reports its index to
 * the sheet, which returns a new plan and a new count for the button.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Category } from '../../../contract/ledger';
import { shortDay } from '../../core/dates';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import type { Entry } from '../../i18n/dictionary';
import { fill, listed, textOf, useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { categoryText } from '../../ledger/categoryText';
import { Button } from '../../ui/kit/Button';
import { Chip } from '../../ui/kit/Chip';
import { Figures } from '../../ui/listing/Figures';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { billSummary } from '../bills/parseBill';
import { type Bill, MOST_ROWS } from './bill';
import type { RowToImport } from './importRows';
import type { AlikeRow, ImportPlan } from './planImport';

/**
 * A list of exactly eight is shown whole, without a button to unfold it.
 */
const FIRST_ROWS = 8;

/**
 * Chinese first, then English. The Record type makes a source without a label a compile error.
 */
const SOURCES: Record<Bill['source'], Entry> = {
  alipay: ['支付宝账单', 'Alipay bill'],
  wechat: ['微信支付账单', 'WeChat Pay bill'],
  generic: ['通用账单', 'Other bill'],
};
/**
 * Asks for no more than the source, so it also serves a bill that turned out to have no rows.
 */
export const sourceLabel = ({ source }: Pick<Bill, 'source'>) => textOf(SOURCES[source]);

interface PreviewProps {
  bill: Bill;
  plan: ImportPlan;
  /** The rows to import though they seem to be there already. */
  wanted: ReadonlySet<number>;
  /** The user imports one after all, or leaves it out again. */
  onWant: (index: number) => void;
  categories: readonly Category[];
  /** Entries above it wait for another member; null when none does. */
  threshold: number | null;
  onStart: () => void;
}

/** What was read from a bill, to be looked over before it is imported. */
export function Preview(props: PreviewProps) {
  const { bill, plan, wanted, categories, threshold, onWant, onStart } = props;
  // rows is what the button will import; alike is held back for the user to decide on.
  const { rows, alike, known, left } = plan;
  const t = useT();
  const online = useOnline();
  const { direction, closed, invalid } = bill.skipped;
  // Taken over every row that was read, also those known, held back or beyond the limit. It can
  // thus exceed the number on the button: 620 here and 500 there for a long bill.
  const sum = billSummary(bill.rows);
  // Strictly above the limit: with 100, a row of 100 isn't counted and one of 100.5 is. Only rows
  // about to be imported matter, so the number can change when a held-back row is added.
  const large = threshold === null ? 0 : rows.filter(({ amount }) => amount > threshold).length;
  // Conditions that don't hold leave false, which the filter removes. The texts serve as React
  // keys below, so two warnings must not read the same. With 500 rows left no overflow is
  // mentioned, with 501 it is.
  const warnings = [
    bill.inferredDirection && t('sh2.import.inferred'),
    large > 0 && fill(t('sh2.import.willConfirmLine'), { n: large, a: money(threshold) }),
    known > 0 && fill(t('sh2.import.knownLine'), { n: known }),
    left > MOST_ROWS && fill(t('sh2.import.overflowLine'), { n: left, max: MOST_ROWS }),
  ].filter(Boolean);
  // The start button is disabled when no rows remain, for instance when the whole bill is known
  // and nothing is held back. This keeps an empty import from starting.
  return (
    <Card style={styles.card}>
      <Text numberOfLines={1} style={styles.title}>
        {`${sourceLabel(bill)} · ${bill.fileName}`}
      </Text>
      <Figures
        style={styles.text}
        text={fill(t('sh2.import.sumLine'), {
          n: sum.count,
          e: sum.expense,
          a: money(sum.expenseSum),
          i: sum.income,
          b: money(sum.incomeSum),
        })}
      />
      {direction + closed + invalid > 0 && (
        <Figures
          style={styles.text}
          text={fill(t('sh2.import.skipLine'), { a: direction, b: closed, c: invalid })}
        />
      )}
      {warnings.map((warning) => (
        <Text key={String(warning)} style={styles.warning}>
          {warning}
        </Text>
      ))}
      <Lines
        items={rows}
        draw={(row) => <BillLine key={row.index} row={row} categories={categories} />}
      />
      {alike.length > 0 && (
        <>
          <Text style={styles.warning}>{fill(t('sh2.import.alikeLine'), { n: alike.length })}</Text>
          <Lines
            items={alike}
            draw={(one) => (
              <AlikeLine
                key={one.row.index}
                alike={one}
                categories={categories}
                wanted={wanted.has(one.row.index)}
                onToggle={() => onWant(one.row.index)}
              />
            )}
          />
        </>
      )}
      <Button
        block
        size="lg"
        label={fill(t('sh2.import.startBtn'), { n: rows.length })}
        disabled={!online || rows.length === 0}
        onPress={onStart}
      />
    </Card>
  );
}

/**
 * draw has to return an element with a key, because Lines adds none. Both callers use the row's
 * index, which stays with a row when the plan changes.
 */
interface LinesProps<T> {
  items: readonly T[];
  draw: (item: T) => ReactNode;
}

/** The first lines of a list, and the rest for who wants to see it. */
function Lines<T>({ items, draw }: LinesProps<T>) {
  const t = useT();
  // Held in each list by itself, so the rows to import and the held-back ones unfold separately.
  const [expanded, setExpanded] = useState(false);
  // An undefined end makes slice return the whole list. Of 20 items 8 are drawn, and the button
  // names all 20, not the 12 still hidden.
  return (
    <>
      <View>{items.slice(0, expanded ? undefined : FIRST_ROWS).map(draw)}</View>
      {items.length > FIRST_ROWS && (
        <Button
          variant="ghost"
          flush="left"
          label={
            expanded
              ? t('sh2.import.previewLess')
              : fill(t('sh2.import.previewMore'), { n: items.length })
          }
          onPress={() => setExpanded(!expanded)}
        />
      )}
    </>
  );
}

interface AlikeLineProps {
  alike: AlikeRow;
  categories: readonly Category[];
  wanted: boolean;
  onToggle: () => void;
}

/** A row with the entry that it may be, and the way to import it all the same. */
function AlikeLine({ alike: { row, entry }, categories, wanted, onToggle }: AlikeLineProps) {
  const t = useT();
  // This is the category of the recorded entry; the one of the bill's row is looked up in
  // BillLine, and the two may differ.
  const category = categories.find(({ id }) => id === entry.category_id);
  // The first that isn't empty: the entry's remark, its category, or a fixed text. An empty remark
  // counts as missing because of ||.
  const words = entry.remark || categoryText(category?.name) || t('sh2.import.noRemark');
  // Without a name the separator goes too: "午饭 · 小雨" becomes "午饭".
  const who = personName(entry.who);
  return (
    <>
      <BillLine row={row} categories={categories} />
      <View style={styles.there}>
        <Text numberOfLines={2} style={[styles.small, styles.words]}>
          {fill(t('sh2.import.alikeTo'), { x: who ? `${words} · ${who}` : words })}
        </Text>
        <Chip
          label={t('sh2.import.alikeWant')}
          spoken={listed(t('sh2.import.alikeWant'), row.remark)}
          on={wanted}
          onPress={onToggle}
        />
      </View>
    </>
  );
}

function BillLine({ row, categories }: { row: RowToImport; categories: readonly Category[] }) {
  const t = useT();
  // A row without a category has null here, which matches no id, so it is shown as uncategorized.
  const category = categories.find(({ id }) => id === row.categoryId);
  // Sign and colour come from the type, not the amount. Whatever isn't an expense gets a plus and
  // the income colour.
  const isExpense = row.type === 'expense';
  return (
    <View style={styles.line}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.remark}>
          {row.remark || t('sh2.import.noRemark')}
        </Text>
        <Text numberOfLines={1} style={styles.small}>
          {`${shortDay(row.date)} · ${categoryText(category?.name) || t('sh2.common.uncategorized')}`}
        </Text>
      </View>
      <Text style={[styles.amount, !isExpense && styles.income]}>
        {`${isExpense ? '-' : '+'}${money(row.amount)}`}
      </Text>
    </View>
  );
}

/**
 * words takes the free width in both kinds of line, which pushes the amount or the chip to the
 * right edge. Tabular figures give digits equal width, so amounts line up from row to row.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  title: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  warning: { fontSize: t.font.base, lineHeight: 20, color: t.warning },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 52,
    paddingVertical: 6,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
  there: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, paddingBottom: 6 },
  words: { flex: 1, gap: 2 },
  remark: { fontSize: t.font.md, lineHeight: 20, color: t.text },
  small: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.expense,
  },
  income: { color: t.income },
}));
