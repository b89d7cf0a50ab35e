import type { Line } from '../line.ts';

/** Several people whom nobody counts, and a price for each: 给孩子们买雨衣每件35, ice lollies for the kids, 1.50 each. */
const UNCOUNTED = [
  /[给请为帮](?![我咱])[^，,。\d]{0,6}(?:们|大家|全家|全班)[^，,。\d]*[，,]?[^，,。\d]*(?:每[一-龥]|各|一[人位件个份杯条双张])[^，,。\d]{0,2}\d/,
  /\bfor (?:all )?(?:the|my|our) (?:kids|boys|girls|children|grandkids|lads|team|class|guests|whole family)\b.*\b(?:each|apiece|a head|per (?:head|person))\b/i,
];

/** Whether a sentence tells what one of several costs and not how many there are, so that only the user knows the sum. */
export const isUncounted = ({ timeless, sums }: Line): boolean =>
  sums.length === 1 &&
  (timeless.match(/\d+(?:\.\d+)?/g) ?? []).length === 1 &&
  UNCOUNTED.some((form) => form.test(timeless));
