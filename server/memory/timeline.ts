/*
 * Builds a day-by-day view of what is remembered in a range of dates. The range is completed and
 * checked first, then the cards are fetched once and dealt out to their days, silent days
 * included. Recent days show titles, older ones only fading fragments, and the summary is counted
 * from the finished days.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { addDays, daysBetween, wallDay } from '../values/clock.ts';
import { type Remembered, rememberedBy } from './cards.ts';

const USUAL_DAYS = 30;
const MOST_DAYS = 366;
const MOST_CARDS = 2000;
/** From then on only a fragment of a memory is left. */
const WHOLE_DAYS = 14;
/** After so many days a memory is half as vivid. */
const HALF_FADED_DAYS = 30;
const LONGEST_TITLE = 24;

/** What she remembers of each day; the last 30 unless told otherwise. */
export function timelineFor(db: Database, user: User, range: { from?: string; to?: string }) {
  const { to = wallDay() } = range;
  // Both ends count, hence the 1: up to the 30th, 30 days begin on the 1st.
  const { from = addDays(to, 1 - USUAL_DAYS) } = range;
  const length = daysBetween(from, to) + 1;
  if (length < 1 || length > MOST_DAYS) throw new Refusal(400, '这段日子不对，换一段看看');

  const cards = rememberedBy(db, user, { from, to, most: MOST_CARDS });
  const days = Array.from({ length }, (_, index) => {
    const day = addDays(from, index);
    return dayOf(
      day,
      cards.filter((card) => card.day === day),
    );
  });
  const active = days.filter(({ silent }) => !silent).length;
  return {
    from,
    to,
    days,
    summary: {
      active_days: active,
      silent_days: length - active,
      cards: days.flatMap((day) => day.cards).length,
      fragments: days.flatMap((day) => day.fragments).length,
    },
    note: '记得的事会慢慢变淡。不想留的，在「糯糯的记忆」里删掉就好。',
  };
}

function dayOf(day: string, memories: Remembered[]) {
  // A day still to come counts as age 0, so vividness never exceeds 1.
  const age = Math.max(0, daysBetween(day, wallDay()));
  const vivid = 0.5 ** (age / HALF_FADED_DAYS);
  const isWhole = age < WHOLE_DAYS;
  // Two memories of today give 1 × (0.6 + 0.4) = 1, and a third is capped there; one from 30 days
  // ago gives 0.5 × 0.8 = 0.4. Day 13 is still whole, day 14 is fragments.
  return {
    day,
    silent: memories.length === 0,
    intensity: memories.length && rounded(Math.min(1, vivid * (0.6 + 0.2 * memories.length))),
    cards: isWhole
      ? memories.map(({ id, kind, title }) => ({
          id,
          kind,
          title: title.slice(0, LONGEST_TITLE),
          cut: title.length > LONGEST_TITLE,
        }))
      : [],
    fragments: isWhole
      ? []
      : memories.map(({ id, kind, thing }) => ({ id, kind, gist: thing, decayed: rounded(vivid) })),
  };
}

const rounded = (part: number) => Math.round(part * 100) / 100;
