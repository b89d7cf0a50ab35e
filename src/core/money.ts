/** The text of an amount of money on screen, such as "-¥1,234.50"; anything but a finite number reads as zero. */
export function money(amount: unknown): string {
  const value = typeof amount === 'number' && Number.isFinite(amount) ? amount : 0;
  // toFixed rounds the stored binary value; the locale formatter rounds the decimal text and can differ by a cent.
  const [whole = '', cents] = Math.abs(value).toFixed(2).split('.');
  return `${value < 0 ? '-' : ''}¥${whole.replace(/\B(?=(\d{3})+$)/g, ',')}.${cents}`;
}

const SUM = /^(\d{1,3}(,\d{3})+|\d*)(\.\d{1,2})?$/;

/**
 * The sum of money that somebody has typed, also with the commas that the app writes itself or in the
 * wide figures of a Chinese keyboard; NaN when it is none.
 */
export function readSum(typed: string): number {
  const text = typed.normalize('NFKC').trim();
  return text && SUM.test(text) ? Number(text.replaceAll(',', '')) : Number.NaN;
}

/**
 * The nearest whole cent. Fifteen digits drop the noise of binary fractions: 1.005 x 100 is
 * 100.49999999999999.
 */
export const roundCents = (cents: number) => Math.round(Number(cents.toPrecision(15)));

/** What an amount of foreign money is worth in yuan, to the cent that the server books. */
export const worthInYuan = (amount: number, rate: number) =>
  roundCents(roundCents(amount * 100) * rate) / 100;
