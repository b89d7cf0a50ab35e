import type { IntentResult } from '../../src/understand/intent.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { recordsFor } from '../ledger/list.ts';
import { refundedFor } from '../ledger/refunds.ts';
import type { Book } from '../ledger/seeds.ts';
import { addDays } from '../values/clock.ts';
import { lineOf } from './line.ts';
import { entryMeant } from './readers/corrections.ts';
import { ANYBODY } from './words/people.ts';

/** What was bought and given back, without a word of how much came: 口红退了, I returned the shoes. */
const CAME_BACK = [
  /^(?:我?把)?(?<thing>[^，,。\d]{1,20}?)(?:已经|刚刚?|都|也|给)*退(?:货|款|掉|回去?|钱)?了(?:一?[个件双支条只瓶盒本])?[吧啦呀。.!！]*$/,
  /^(?:我|刚刚?|已经)*退(?:货|掉)?了(?<thing>[^，,。\d]{1,20}?)[吧啦呀。.!！]*$/,
  /^(?:i |we )?(?:just |have |already )*(?:returned|sent back|took back|got refunded for) (?:the |my |those |that |these )?(?<thing>[a-z][a-z' -]*?)[.!]*$/i,
  /^(?:the |my )?(?<thing>[a-z][a-z' -]*?) (?:was|were|got|has been|have been) (?:returned|refunded|sent back)[.!]*$/i,
];

/** 那双鞋 is 鞋 in the remarks. */
const WHICH = /[那这]一?[个件双支条只瓶盒本台]|^我的/;

/** 烧退了 tells of a fever, and 我妈退了 of somebody who has retired. */
const NOTHING_BOUGHT = new RegExp(`[烧热潮水]$|^(?:我们?|咱们?|他们?|她们?)?(?:${ANYBODY})?$`, 'i');

/** Shops take back no longer. */
const DAYS_BACK = 180;
const MOST_OFFERED = 5;

/**
 * Money that came back for what was bought: the entries that fit, each with what is left of it after earlier
 * refunds. Null for all other sentences, and where no such entry is known.
 */
export function readMoneyBack(
  db: Database,
  user: User,
  text: string,
  { book, now }: { book: Book; now: string },
): IntentResult | null {
  const thing = CAME_BACK.map((form) => form.exec(text.trim())?.groups?.thing).find(Boolean);
  const { target_hint: hint, target_date: day } =
    thing && !NOTHING_BOUGHT.test(thing)
      ? entryMeant(lineOf(thing.replace(WHICH, ''), { now, people: [] }))
      : { target_hint: null, target_date: null };
  if (!hint) return null;
  const today = now.slice(0, 10);
  const entries = recordsFor(db, user, {
    about: hint,
    type: 'expense',
    scope: book,
    start: addDays(today, -DAYS_BACK),
    end: today,
  })
    .filter(({ confirm_status }) => confirm_status === 'confirmed')
    .map(({ id, remark, category_name, record_date, amount, currency }) => ({
      id,
      remark,
      category_name,
      record_date,
      currency,
      left: Math.round(100 * (amount - refundedFor(db, user, id).refunded)) / 100,
    }))
    .filter(({ left }) => left > 0);
  const ofDay = entries.filter(({ record_date }) => record_date === day);
  const fitting = (ofDay[0] ? ofDay : entries).slice(0, MOST_OFFERED);
  return fitting[0] ? { text, intent: 'record', refund: { entries: fitting } } : null;
}
