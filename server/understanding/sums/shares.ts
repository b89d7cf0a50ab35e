import { SURNAMES } from '../../../src/understand/surnames.ts';
import { CALLED, PARTNER } from '../words/people.ts';
import { countPeople, type ToldNumber } from './prices.ts';

const HALVES = /一人一半|一家一半|各[付出]?一半|对半|我?[付出掏拿报要]了?一半/;

/** Words for a bill that everybody pays a part of. */
export const SHARED = /aa|[平均分]摊|平分|平?均分|[人仨俩]分(?!钟)|[付出掏]我?自?己?那份|份子|凑/i;

/** Paid for all, who give it back later. */
const ADVANCED = /垫(?!.*那份)|回头|请客/;

/** 跟室友合买, 和小王一起, 跟老公看电影 */
const WITH_ONE = new RegExp(
  `平分|一半|[和跟与](?:[^，,\\s\\d]{1,5}(?:一起|合(?!计)|拼|平?分)|(?:${CALLED}|大[${SURNAMES}]|${PARTNER})(?![们等和跟与、]))`,
);

/** Behind a sum that one person laid out for all: AA，火锅240我付的. */
export const PAID_WHOLE =
  /(?:块钱?|元)?[，,\s]*(?:我|[他她])(?:先|来)?(?:付的|[买结]了?的?[单账]|(?:付|给)了)/;

/** How many a bill can be for, as far as a text tells. */
export function countSharers(text: string, numbers: readonly ToldNumber[]): number {
  const people = HALVES.test(text) ? 2 : countPeople(text, numbers);
  return people === 1 && WITH_ONE.test(text) ? 2 : people;
}

/** By how many a bill is to be divided, 1 unless it is shared. */
export function sharersOf(text: string, numbers: readonly ToldNumber[]): number {
  if (ADVANCED.test(text)) return 1;
  const last = numbers.findLast(({ role }) => role !== 'count' && role !== 'name');
  // 168，AA is the whole bill, AA花了56 one's own part.
  const rest = text.slice(last?.end);
  const isWhole =
    last && (last.role === 'total' || SHARED.test(rest) || rest.search(PAID_WHOLE) === 0);
  return HALVES.test(text) || (isWhole && SHARED.test(text)) ? countSharers(text, numbers) : 1;
}

/** Before one's part of a bill: 每人80, 分下来80. */
const PART =
  /(?:每个?人|人均|一个?人|各[出付交]?|分[下到]来?|算我|我承担|A了?|均摊)[^，,\d]{0,3}$/i;
const SENT = /我转了?[^，,\d]{0,3}$/;
const MOST_SHARERS = 20;

/** Whether a sum is the part that one of several pays of the sum before it. */
export function isShareOf(
  whole: ToldNumber,
  part: ToldNumber,
  numbers: readonly ToldNumber[],
  text: string,
): boolean {
  const isOneOf = (sharers: number) => Math.abs(whole.value / sharers - part.value) < 1;
  const known = countSharers(text, numbers);
  if (known > 1 && isOneOf(known)) return true;
  const sharers = Math.round(whole.value / part.value);
  if (sharers < 2 || sharers > MOST_SHARERS || !isOneOf(sharers)) return false;
  const lead = text.slice(whole.end, part.at);
  return PART.test(lead) || (SENT.test(lead) && /[和跟同与]/.test(text.slice(0, whole.at)));
}
