import { countPeople, type ToldNumber } from './prices.ts';

const HALVES = /一人一半|一家一半|各[付出]?一半|对半|我?[付出掏拿报要]了?一半/;

/** Words for a bill that everybody pays a part of. */
export const SHARED = /aa|[平均分]摊|平分|平?均分|[人仨俩]分(?!钟)|[付出掏]我?自?己?那份|份子|凑/i;

/** Paid for all, who give it back later. */
const ADVANCED = /垫(?!.*那份)|回头|请客/;

/** 跟室友合买, 和小王一起 */
const WITH_ONE = /平分|一半|[和跟与][^，,\s\d]{1,5}(?:一起|合|拼|平?分)/;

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
  const isWhole = last && (last.role === 'total' || SHARED.test(text.slice(last.end)));
  return HALVES.test(text) || (isWhole && SHARED.test(text)) ? countSharers(text, numbers) : 1;
}
