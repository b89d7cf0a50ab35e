import type { Found } from '../words/found.ts';
import { COUNT, type Lean, NAMES, numberOf, type Place } from './dayNames.ts';
import { type Span, singleDay, stepsFrom, type Unit } from './spans.ts';

/** Days that a text names. */
export type Period = Span & Found;

const UNTIL = /^(?:开始|起)?\s*[到至~-]\s*/;
/** 周五后两周, 元宵节前一天 */
const FROM_THERE = new RegExp(`^的?(?<way>[前后])(?<count>${COUNT})(?<unit>[天周])`);
/** 年初到现在, 国庆以来, 从1号算起 */
const UNTIL_NOW = /^(?:开始|算?起)?(?:[到至](?:现在|今天|目前|今)|以来|至今)|^(?:开始)?算起?/;

const FROM_TODAY = /^(?:(?:[上下]+|[这本当])个?[月周]|(?:大?[前后]|[去今昨明])[年天])/;

/** 买中秋月饼, 订周末的票 */
const GOT = /[买订定抢备办做包寄写选挑]$/;

/** The day that a plan is for; null when it leaves the day open, as 下周 does. */
export const dayOf = ({ from, to, day }: Span) => (from === to ? from : (day ?? null));

/** The days that a text speaks of first of all, such as 上周, 3月到5月 or 去年国庆; null for none. */
export function findPeriod(text: string, today: string, lean: Lean): Period | null {
  const first = findName(text, { today, lean });
  if (!first) return null;
  const rest = text.slice(first.end);
  const day = lean === 'future' ? dayOf(first) : null;
  const shift = day ? FROM_THERE.exec(rest) : null;
  if (day && shift?.groups) {
    const { way, count, unit } = shift.groups;
    const steps = numberOf(count) * (way === '前' ? -1 : 1);
    const end = first.end + shift[0].length;
    return { ...singleDay(stepsFrom(day, steps, unit as Unit)), at: first.at, end };
  }
  const now = UNTIL_NOW.exec(rest);
  if (now) return { ...first, to: today, end: first.end + now[0].length };
  const until = UNTIL.exec(rest)?.[0].length;
  const end = rest.slice(until);
  // The end is the next of its name after the start, 3月1号到15号, unless it is told from today: 到这个月15号.
  const place: Place = FROM_TODAY.test(end)
    ? { today, lean: 'past' }
    : { today: first.from, lean: 'future' };
  const last = until && findName(end, place);
  return last && last.at === 0 && last.to >= first.from
    ? { ...first, to: last.to, day: dayOf(first) ?? undefined, end: first.end + until + last.end }
    : first;
}

function findName(text: string, place: Place): Period | null {
  for (const [name, spanOf] of NAMES) {
    const found = name.exec(text);
    const span = found && spanOf(found.groups ?? {}, place);
    const isThing = place.lean === 'future' && span?.day && GOT.test(text.slice(0, found?.index));
    if (span && !isThing) return { ...span, at: found.index, end: found.index + found[0].length };
  }
  return null;
}
