import type { IntentResult, ParsedQuery } from '../../contract/intent.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { recordsFor } from '../ledger/list.ts';
import type { Book } from '../ledger/seeds.ts';
import { isTrip, placeOf } from '../reports/trips.ts';

/** A tag with the days on which it was used. */
interface Topic {
  tag: string;
  from: string;
  to: string;
}

/**
 * Gives a question about money what only the ledger knows: which trips and tags it names, and on which
 * days that was which it doesn't date. What is over has days of its own, the rest is asked of this month
 * or, where that holds nothing of it, of the last time.
 */
export function askLedger(
  db: Database,
  user: User,
  result: IntentResult,
  book: Book,
): IntentResult {
  const { text, query } = result;
  if (!query?.kind.startsWith('spend_')) return result;
  const { days, ...asked } = query;
  // Tags are those of the home.
  const topics = book === 'home' ? topicsNamed(db, user, text, query) : [];
  const keyword = topics.length > 0 ? inTheirNames(query.keyword, topics) : query.keyword;
  const about = { ...asked, keyword, scope: book };
  return { ...result, query: { ...about, ...(days && daysOf(db, user, about, topics, days)) } };
}

function daysOf(
  db: Database,
  user: User,
  query: ParsedQuery,
  topics: readonly Topic[],
  days: 'any' | 'first' | 'last',
): { from: string; to: string } | null {
  const dayOf = (start: string | undefined, sort?: 'date_asc') => {
    const about = [query.who, query.keyword].filter(Boolean).join('、');
    const type = query.type ?? undefined;
    const { to: end, scope } = query;
    const asked = { about, type, start, end, scope, sort, pageSize: 1 };
    return recordsFor(db, user, asked)[0]?.record_date;
  };
  if (days === 'first') return oneDay(dayOf(query.from, 'date_asc'));
  const over = topics.filter(({ tag, to }) => isTrip(tag) || to < query.from);
  const [first] = over.map(({ from }) => from).toSorted();
  const last = over
    .map(({ to }) => to)
    .toSorted()
    .at(-1);
  if (first && last) return { from: first, to: last };
  if (!query.keyword && days === 'any') return null;
  if (days === 'any' && dayOf(query.from)) return null;
  return oneDay(dayOf(days === 'last' ? query.from : undefined));
}

const oneDay = (day: string | undefined) => (day ? { from: day, to: day } : null);

/** 去大阪花了多少, of a trip that is called 大阪旅行 */
const TRAVELS = /旅|[去游玩]|[那这][次趟]|\b(?:trip|holiday|vacation|in|to)\b/i;
const LAST_TRIP =
  /(?:上|那|这|最近一)[次趟回](?:旅行|旅游|出[门去]玩?)|\b(?:last|our|the) (?:trip|holiday|vacation)\b/i;

/** The tags of the user's entries that a question names; the last trip also without its name. */
function topicsNamed(db: Database, user: User, text: string, query: ParsedQuery): Topic[] {
  const said = text.toLowerCase();
  const isNamed = (name: string) => name.length > 1 && said.includes(name.toLowerCase());
  const tags = db
    .all<{ tag: string }>(
      `SELECT DISTINCT tag FROM tag_totals
        WHERE family_id = ? AND span = 'month' AND reader_id IN (0, ?) AND listed > 0`,
      user.familyId,
      user.id,
    )
    .map(({ tag }) => tag);
  const placeIn = (tag: string) => said.indexOf(placeOf(tag).toLowerCase());
  const named = tags
    .filter((tag) => isNamed(tag) || (isTrip(tag) && TRAVELS.test(text) && isNamed(placeOf(tag))))
    .toSorted((one, other) => placeIn(one) - placeIn(other));
  const topics = (named.length > 0 || !LAST_TRIP.test(text) ? named : tags.filter(isTrip)).map(
    (tag) => topicOf(db, user, tag),
  );
  if (named.length > 0) {
    // Of 大阪旅行 and 旅行 the longer one is meant.
    return topics.filter(({ tag }) => !named.some((other) => other !== tag && other.includes(tag)));
  }
  const begun = topics.filter(({ from }) => !query.days || from <= query.to);
  return begun.toSorted((one, other) => (one.to < other.to ? 1 : -1)).slice(0, 1);
}

const topicOf = (db: Database, user: User, tag: string): Topic => ({
  tag,
  ...(db.get<{ from: string; to: string }>(
    `SELECT min(period) AS "from", max(period) AS "to" FROM tag_totals
      WHERE family_id = :family_id AND tag = :tag AND span = 'day'
        AND reader_id IN (0, :user_id) AND listed > 0`,
    { family_id: user.familyId, tag, user_id: user.id },
  ) ?? { from: '', to: '' }),
});

const ANY_TRIP = /^(?:玩|旅[行游]|trip|travel|holiday|vacation)$/i;

/** What a question is about, with trips and tags called as in the ledger: 大阪 is 大阪旅行. */
function inTheirNames(keyword: string | null | undefined, topics: readonly Topic[]): string {
  const tags = topics.map(({ tag }) => tag);
  const things = keyword?.split('、') ?? [];
  const isPart = (thing: string, tag: string) =>
    ANY_TRIP.test(thing) ||
    [tag, placeOf(tag)].some((name) => name.includes(thing) || thing.includes(name));
  // 大理之旅吃饭花了多少 asks for the meals of these days.
  const others = things.filter((thing) => !tags.some((tag) => isPart(thing, tag)));
  return (others.length > 0 ? others : tags).join('、');
}
