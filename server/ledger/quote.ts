interface Price {
  price: number;
  change: number | null;
  change_pct: number | null;
}

type Quote =
  | (Price & {
      name: string;
      unit: string;
      high: number | null;
      low: number | null;
      prev_close: number | null;
      source: string;
      date: string;
      time: string;
    })
  | {
      name: string;
      unit: string;
      source: string;
      as_of: string;
      items: (Price & { code: string; name: string })[];
    };

/** Reads the latest figures of a symbol ("usdcny"). No source is attached: none may be made up. */
const SOURCES = new Map<string, () => Promise<Quote>>();

/** What a currency, metal or index stands at, or that nobody can say now. */
export async function marketQuote(symbol: string): Promise<Quote | { unavailable: true }> {
  return (await SOURCES.get(symbol)?.()) ?? { unavailable: true };
}
