import { fmt } from './timeline';

/** Times are minutes since midnight. */
interface BusyEvent {
  start: number;
  end: number;
  location?: string | null;
}

interface NewEvent {
  /** In minutes. */
  duration: number;
  location?: string | null;
}

interface PlaceOptions {
  /** Kept free before and after an event. */
  bufferMin?: number | null;
  /** The way between two places. */
  commuteMin?: number | null;
  dayStart?: number | null;
  dayEnd?: number | null;
}

type Placed =
  | {
      ok: true;
      start: number;
      end: number;
      commuteBefore: number;
      commuteAfter: number;
      /** Says how much time is left for the way. */
      note: string | null;
    }
  | { ok: false; reason: string };

/** Finds the first time of a day at which an event fits between the others, with the way there and back. */
export function placeEvent(
  busy: readonly BusyEvent[],
  { duration, location }: NewEvent,
  options: PlaceOptions = {},
): Placed {
  if (!(duration > 0)) return { ok: false, reason: '这件事没说要多久，先给个时长' };
  const buffer = options.bufferMin ?? 15;
  const commute = options.commuteMin ?? 30;
  const dayStart = options.dayStart ?? 8 * 60;
  const dayEnd = options.dayEnd ?? 22 * 60;
  const events = busy
    .filter(({ start, end }) => end > start)
    .sort((first, second) => first.start - second.start);
  const wayFrom = (event: BusyEvent | undefined) =>
    event?.location && location && !samePlace(event.location, location) ? commute : 0;

  const candidates = [
    dayStart,
    ...events.flatMap(({ end }) => [end + buffer, end + buffer + commute]),
  ];
  for (const candidate of candidates) {
    const start = Math.max(dayStart, candidate);
    const end = start + duration;
    if (end > dayEnd) continue;
    const running = events.findIndex((event) => event.end > start);
    const before = events[(running < 0 ? events.length : running) - 1];
    const commuteBefore = wayFrom(before);
    const commuteAfter = wayFrom(events.find((event) => event.start >= end));
    const from = start - buffer - commuteBefore;
    const to = end + buffer + commuteAfter;
    if (events.some((event) => event.start < to && event.end > from)) continue;
    const note = [
      commuteBefore > 0 && `前面留 ${commuteBefore} 分钟路上`,
      commuteAfter > 0 && `后面留 ${commuteAfter} 分钟路上`,
    ]
      .filter(Boolean)
      .join('，');
    return { ok: true, start, end, commuteBefore, commuteAfter, note: note || null };
  }
  return { ok: false, reason: `这一天排不下了（可编排窗口 ${fmt(dayStart)}–${fmt(dayEnd)}）` };
}

const plain = (place: string) => place.replace(/\s/g, '').toLowerCase();

/** Whether two names mean the same place, however they are spaced and capitalised. */
export const samePlace = (a: string, b: string) => plain(a) === plain(b);
