/** Whether a typed text is a sum of money: digits, with a point and up to two more at most. */
export const isSum = (text: string) => /^\d+(\.\d{1,2})?$/.test(text.trim());
