import type { IntentResult } from '../../contract/intent.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { recordsFor } from '../ledger/list.ts';
import { refundedFor } from '../ledger/refunds.ts';
import type { Book } from '../ledger/seeds.ts';
import { addDays } from '../values/clock.ts';
import { lineOf } from './line.ts';
import { entryMeant } from './readers/corrections.ts';
import { entryOf } from './readers/entry.ts';
import { ANYBODY } from './words/people.ts';

/** What was bought and given back: 口红退了, I returned the shoes, got a refund for the lunch. */
const CAME_BACK = [
  /^(?:我?把)?(?<thing>[^，,。\d]{1,20}?)(?:已经|刚刚?|都|也|给)*退(?:货|款|掉|回去?|钱)?了(?:一?[个件双支条只瓶盒本])?[吧啦呀。.!！]*$/,
  /^(?<thing>[^，,。\d]{1,20}?)的?退款(?:到账?|来)?了?[。.!！]*$/,
  /^(?:我|刚刚?|已经)*退(?:货|掉)?了(?<thing>[^，,。\d]{1,20}?)[吧啦呀。.!！]*$/,
  /^(?:i |we )?(?:just |have |already )*(?:returned|sent back|took back|got refunded for) (?:the |my |those |that |these )?(?<thing>[a-z][a-z' -]*?)[.!]*$/i,
  /^(?:the |my )?(?<thing>[a-z][a-z' -]*?) (?:was|were|got|has been|have been) (?:returned|refunded|sent back)[.!]*$/i,
  /^(?:i |we )?(?:just |have |already )*(?:got|received) (?:a |my |the )?(?:partial |full )?refund (?:for|on) (?:the |my |those |that |these )?(?<thing>[a-z][a-z' -]*?)[.!]*$/i,
];
/** How much of it: 外套退了299, a refund of 30 for the lunch. */
const SUM_BACK =
  /(?:[，,\s]*(?:一共|共|给我|退回来?|到账)*| (?:of|and got) )(?:[¥￥$]|rmb )?\d+(?:\.\d{1,2})?(?: ?(?:元|块钱?|yuan|rmb))?(?: back)?/i;

/** 那双鞋 is 鞋 in the remarks. */
const WHICH = /[那这]一?[个件双支条只瓶盒本台]|^我的/;

/** 烧退了 tells of a fever, and 我妈退了 of somebody who has retired. */
const NOTHING_BOUGHT = new RegExp(`[烧热潮水]$|^(?:我们?|咱们?|他们?|她们?)?(?:${ANYBODY})?$`, 'i');

function thingReturned(text: string): string | null {
  const words = text.trim();
  const thing = CAME_BACK.map((form) => form.exec(words)?.groups?.thing).find(Boolean);
  return thing && !NOTHING_BOUGHT.test(thing) ? thing : null;
}

/** An entry without a sum for what was returned is money that came, also where no purchase is known. */
export function asMoneyBack(result: IntentResult): IntentResult {
  const { text, record, records } = result;
  if (!record || record.amount || records || !thingReturned(text)) return result;
  return { ...result, record: entryOf(text, null, record.record_date ?? null, 'income') };
}

/** Shops take back no longer. */
const DAYS_BACK = 180;
const MOST_OFFERED = 5;

/**
 * Money that came back for what was bought: the entries that fit, each with what is left of it after earlier
 * refunds. Null for all other sentences, and where no such entry is known, or none that was as much as the
 * `sum` that came.
 */
export function readMoneyBack(
  db: Database,
  user: User,
  text: string,
  { book, now, sum }: { book: Book; now: string; sum: number | null },
): IntentResult | null {
  const thing = thingReturned(sum === null ? text : text.replace(SUM_BACK, ''));
  const { target_hint: hint, target_date: day } = thing
    ? entryMeant(lineOf(thing.replace(WHICH, ''), { now, people: [] }))
    : { target_hint: null, target_date: null };
  if (!hint) return null;
  const today = now.slice(0, 10);
  const bought = (about: string) => boughtAbout(db, user, about, { book, today, sum });
  const found = bought(hint);
  // With a sum it surely was money: 淘宝外套 for 在淘宝买的外套, the blue coat for a coat.
  const last = sum !== null && /\w+$|..$/.exec(hint)?.[0];
  const entries = found[0] || !last ? found : bought(last);
  const ofDay = entries.filter(({ record_date }) => record_date === day);
  const fitting = (ofDay[0] ? ofDay : entries).slice(0, MOST_OFFERED);
  return fitting[0]
    ? { text, intent: 'record', refund: { entries: fitting, ...(sum !== null && { amount: sum }) } }
    : null;
}

/** What the user bought of late that some words are about, and of which as much as `sum` is left. */
function boughtAbout(
  db: Database,
  user: User,
  about: string,
  { book, today, sum }: { book: Book; today: string; sum: number | null },
) {
  return recordsFor(db, user, {
    about,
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
    .filter(({ left }) => left > 0 && left >= (sum ?? 0));
}
