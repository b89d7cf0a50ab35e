/*
 * Reads the market quote for one symbol and lays it out inside an AnswerCard; without a symbol it
 * shows a question and reads nothing. QuoteCard makes that choice, so the hook that fetches lives
 * in Quote, which mounts only with a symbol in hand. Quote then settles on one of five outcomes:
 * an error with a retry, a loading sign, a word that nothing is available, a list of rows, or a
 * single price. Both layouts pass their numbers through the same small formatters, so a missing
 * figure shows as a dash and not as a zero.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { IndexQuote, MarketQuote } from '../../../contract/assistant';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { fetchQuote } from '../../feeds/service';
import { textOf, useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { ErrLine } from '../../ui/page/ErrLine';
import { Loading } from '../../ui/page/Loading';
import { themedStyles } from '../../ui/theme/tokens';
import { AnswerCard } from '../kit/AnswerCard';
import { cardStyles } from '../kit/cardStyles';

interface QuoteCardProps {
  symbol: string | null;
  onUnauthorized: () => void;
}

/** Answers what something costs on the market, or asks which price is meant. */
export function QuoteCard({ symbol, onUnauthorized }: QuoteCardProps) {
  const t = useT();
  return (
    <AnswerCard kind="quote" icon="stats" title={t('chat.quote.header')}>
      {symbol ? (
        <Quote symbol={symbol} onUnauthorized={onUnauthorized} />
      ) : (
        <Text style={textStyles.text}>{t('chat.quote.which')}</Text>
      )}
    </AnswerCard>
  );
}

/**
 * The intersection narrows the symbol from string or null to string, so it can go to fetchQuote
 * unchecked. An empty symbol is falsy and never gets here either.
 */
function Quote({ symbol, onUnauthorized }: QuoteCardProps & { symbol: string }) {
  const t = useT();
  const reading = useRead(() => fetchQuote(symbol), { inputs: symbol, onUnauthorized });
  const { data: quote, error, reload } = reading;
  // The error is looked at before the data, so a reading that has both shows the retry line.
  if (error) {
    return (
      <ErrLine text={messageOf(error, t('ms.card.loadFailed'))} onRetry={() => void reload()} />
    );
  }
  if (!quote) return <Loading />;
  // This comes before the items are looked at: an answer marked unavailable shows no figures even
  // if it carries some.
  if (quote.unavailable) {
    return <Text style={textStyles.text}>{t('chat.quote.unavailable')}</Text>;
  }
  // Rates between currencies move behind the second decimal.
  const digits = symbol.endsWith('cny') ? 4 : 2;
  // The defaults stand in for undefined only; a null would pass through them.
  const { name, unit, items = [], as_of = '', date, time } = quote;
  // Decides the body and the time at the foot together. A list cuts as_of to the minute,
  // 2026-10-23T14:05:09+08:00 becoming 2026-10-23 14:05 with no change of time zone. A single
  // price joins whichever of date and time it has; with neither, trim removes the space after the
  // dot.
  const isList = items.length > 0;
  return (
    <View style={styles.quote}>
      <Text style={styles.name}>
        {name} <Text style={cardStyles.note}>{unit}</Text>
      </Text>
      {isList ? (
        items.map((item) => <IndexRow key={item.code} item={item} />)
      ) : (
        <Price quote={quote} digits={digits} />
      )}
      <Text style={styles.foot}>
        {`${quote.source || textOf(['公开行情', 'Public quotes'])} · ${
          isList ? as_of.replace('T', ' ').slice(0, 16) : [date, time].filter(Boolean).join(' ')
        }`.trim()}
      </Text>
    </View>
  );
}

/**
 * Zero is a figure and gives 0.00; only null and undefined give the dash.
 */
const figure = (value: number | null | undefined, digits = 2) => value?.toFixed(digits) ?? '—';
/**
 * Only the plus has to be added, as toFixed brings the minus: 5 gives +5.00, -0.17 gives -0.17,
 * and 0 stays 0.00.
 */
const signed = (value: number) => (value > 0 ? '+' : '') + figure(value);
const percent = (value: number | null | undefined) => (value == null ? '—' : `${signed(value)}%`);

/** What rises is red here, what falls green. */
function lookOf(change: number | null | undefined) {
  // Null, undefined and zero all count as no movement.
  if (!change) return styles.still;
  return change > 0 ? styles.up : styles.down;
}

function Price({ quote, digits }: { quote: MarketQuote; digits: number }) {
  const t = useT();
  const { price, change, change_pct, high, low, prev_close } = quote;
  // The const assertion keeps each pair a tuple, so the label stays a known text key and the value
  // a number when they are taken apart below.
  const facts = [
    ['chat.quote.high', high],
    ['chat.quote.low', low],
    ['chat.quote.prev', prev_close],
  ] as const;
  return (
    <>
      <View style={styles.row}>
        <Text style={[styles.number, styles.price]}>{figure(price, digits)}</Text>
        <Text style={[styles.number, lookOf(change)]}>
          {figure(change, digits)}
          {'  '}
          {percent(change_pct)}
        </Text>
      </View>
      <View style={styles.row}>
        {facts.map(([label, value]) => (
          <Text key={label} style={cardStyles.note}>
            {t(label)} {figure(value, digits)}
          </Text>
        ))}
      </View>
    </>
  );
}

/**
 * An unknown change is left blank here, so a row without figures shows one dash for the percentage
 * and not two. The change keeps two decimals, the default of figure.
 */
function IndexRow({ item: { name, price, change, change_pct } }: { item: IndexQuote }) {
  return (
    <View style={[styles.row, styles.index]}>
      <Text style={styles.indexName}>{name}</Text>
      <Text style={styles.number}>{figure(price)}</Text>
      <Text style={[styles.number, styles.change, lookOf(change)]}>
        {change == null ? '' : signed(change)}
        {'  '}
        {percent(change_pct)}
      </Text>
    </View>
  );
}

/**
 * The colours of up, down and still take effect because lookOf comes after number in the style
 * arrays, where the later entry wins.
 */
const styles = themedStyles((t) => ({
  quote: { gap: t.space.sm },
  name: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.text },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: t.space.md,
    rowGap: t.space.xs,
  },
  index: {
    paddingVertical: t.space.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: t.line,
  },
  indexName: { minWidth: 76, fontSize: t.font.base, color: t.text },
  number: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontSize: t.font.md,
    color: t.text,
  },
  price: { fontSize: 28, fontWeight: t.weight.medium },
  change: { marginLeft: 'auto' },
  up: { color: t.expense },
  down: { color: t.income },
  still: { color: t.textSub },
  foot: { fontSize: t.font.xs, lineHeight: 16, color: t.textSub },
}));
