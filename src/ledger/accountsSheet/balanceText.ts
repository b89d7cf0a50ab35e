/** The key of what is wrong with a typed balance, if anything. */
export function balanceMistake(text: string): string | undefined {
  const typed = text.trim();
  if (typed.startsWith('-')) return 'sh.acc.balanceNegative';
  return /^\d+(\.\d{1,2})?$/.test(typed) ? undefined : 'sh.acc.amountInvalid';
}
