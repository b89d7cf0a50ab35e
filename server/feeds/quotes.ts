import type { Settings } from '../settings.ts';
import { SYMBOLS } from '../understanding/readers/news.ts';
import { createSources } from './sources.ts';

type Values = Partial<Record<string, unknown>>;

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

function numberOf(value: unknown): number | null {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : null;
}

/** The price with its change; where the source names none, it follows from the last close. */
function priceIn(values: Values) {
  const price = numberOf(values.price);
  const last = numberOf(values.prev_close);
  const since = price !== null && last ? price - last : null;
  return {
    price,
    change: numberOf(values.change) ?? since,
    change_pct:
      numberOf(values.change_pct) ?? (since !== null && last ? (since / last) * 100 : null),
  };
}

/** What a source says of a price, or of several at once; anything without a price is no quote. */
export function quoteIn(text: string) {
  const values: Values = Object(JSON.parse(text));
  const about = {
    name: textOf(values.name),
    unit: textOf(values.unit),
    source: textOf(values.source),
  };
  if (Array.isArray(values.items)) {
    const items = values.items
      .map((item: Values) => ({
        code: textOf(item.code),
        name: textOf(item.name),
        ...priceIn(item),
      }))
      .filter(({ price }) => price !== null);
    if (items.length > 0) return { ...about, as_of: textOf(values.as_of), items };
  }
  const price = priceIn(values);
  if (price.price === null) throw new Error('A source of quotes answered without a price');
  return {
    ...about,
    ...price,
    high: numberOf(values.high),
    low: numberOf(values.low),
    prev_close: numberOf(values.prev_close),
    date: textOf(values.date),
    time: textOf(values.time),
  };
}

/** Gives market prices from the source that the host has named, and never any other figure. */
export function createQuotes({ quotes }: Settings) {
  const read = createSources(quoteIn);
  return async function quoteOf(symbol: string, onFailure: (error: unknown) => void) {
    if (!quotes || !SYMBOLS.includes(symbol)) return { unavailable: true };
    try {
      return await read(quotes.replaceAll('{symbol}', symbol));
    } catch (error) {
      onFailure(error);
      return { unavailable: true };
    }
  };
}
