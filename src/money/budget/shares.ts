/** How far a sum is used up, from 0 to 100. */
export const usedPercent = (spent: number, of: number) =>
  of > 0 ? Math.min(100, Math.max(0, (spent / of) * 100)) : 0;

/** The place of a part in the order of use, as "01". */
export const placeText = (at: number) => String(at + 1).padStart(2, '0');
