import type { PaidWith, ParsedRecord } from '../../contract/intent.ts';
import { parseCnInteger } from '../../src/understand/chineseNumbers.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { accountsOf } from '../ledger/accounts.ts';
import { storedCards } from '../money/cards/cards.ts';
import { accountMeant, inUsualNames } from './words/accounts.ts';
import { ANYBODY } from './words/people.ts';
import { topicsIn } from './words/words.ts';

/** An account or a card of the user. */
interface Place extends PaidWith {
  /** Cards are also called by their bank. */
  bank: string;
}

/** What the user can pay with. */
export const placesOf = (db: Database, user: User): Place[] => [
  ...accountsOf(db, user).map(({ id, name }) => ({ kind: 'account' as const, id, name, bank: '' })),
  ...storedCards(db, user.id).map(({ id, name, bank }) => ({
    kind: 'card' as const,
    id,
    name,
    bank,
  })),
];

const SOMEBODY = new RegExp(`^(?:${ANYBODY})$`, 'i');

const CREDIT = /信用卡|贷记卡|\bcredit\b/i;
const DEBIT = /储蓄卡|借记卡|工资卡|存折|\b(?:debit|savings|checking)\b/i;
const CARD_WORDS = /信用卡|贷记卡|储蓄卡|借记卡|银行卡|卡|\b(?:credit|debit|card)\b/gi;

const closed = (text: string) => text.toLowerCase().replace(/\s/g, '');
/** 招行信用卡 and CMB card are both 招商银行. */
const coreOf = (name: string) =>
  closed(inUsualNames(name).replace(CARD_WORDS, '')).replace(/^(?:我的?|my|the)/, '');

/** How a sentence goes on behind the name that it gives an account: 招行 in 招行信用卡. */
function wholeName(said: string, sentence: string): string {
  const at = sentence.indexOf(said);
  const more = at < 0 ? null : /^ ?(?:信用|储蓄|借记|银行)?卡|^ (?:credit |debit )?card\b/i;
  return said + (more?.exec(sentence.slice(at + said.length))?.[0] ?? '');
}

/**
 * Which places a name may mean. A card is known by its name and its bank, also by a part of them; one
 * that is called exactly so goes before other cards.
 */
export function placesMeant(called: string, places: readonly Place[]): Place[] {
  const core = coreOf(called);
  const fitting = places.filter(({ kind, name }) =>
    kind === 'card' ? !DEBIT.test(called) : !CREDIT.test(called) || CREDIT.test(name),
  );
  const namesOf = ({ name, bank }: Place) => [name, bank].map(coreOf).filter(Boolean);
  // 信用卡 alone may be any of them.
  const within = fitting.filter((place) =>
    core ? namesOf(place).some((name) => name.includes(core)) : CREDIT.test(called),
  );
  // 招行白金卡 is the card of 招行 where that is all that is known of it.
  const around = fitting.filter((place) =>
    namesOf(place).some((name) => name.length > 1 && core.includes(name)),
  );
  const meant = within.length > 0 ? within : around;
  const cards = meant.filter(({ kind }) => kind === 'card');
  const exact = cards.filter(({ name }) => closed(name) === closed(called));
  const accounts = meant.filter(({ kind }) => kind === 'account');
  const usual = accountMeant(
    called,
    accounts.map(({ name }) => name),
  );
  const account = accounts.find(({ name }) => name === usual) ?? accounts[0];
  return [...(account ? [account] : []), ...(exact[0] ? exact : cards)];
}

/** The account that some words mean: 招商银行储蓄卡 is 招行卡 where there is no other. */
export const accountCalled = (called: string, places: readonly Place[]): string | undefined => {
  const accounts = places.filter(({ kind }) => kind === 'account');
  const names = accounts.map(({ name }) => name);
  return accountMeant(called, names) ?? placesMeant(called, accounts)[0]?.name;
};

const IN_PERIODS =
  /分(?:成|了)?\s*(\d{1,2}|[二三四五六七八九十]{1,3})\s*(?:个月|期)|\b(?:in|over) (\d{1,2}) (?:monthly )?(?:instal?lments|payments|months)\b/i;

/** In how many periods something that was bought is paid: 手机3600，分12期; null where it is paid at once. */
export function periodsIn(sentence: string): number | null {
  const [, chinese, english] = IN_PERIODS.exec(sentence) ?? [];
  const periods = Number(english ?? chinese) || parseCnInteger(chinese ?? '') || 0;
  return periods > 1 ? periods : null;
}

/** Stands for a name in the words around it. */
const NAME = '\ue000';
const PAYS_WITH =
  /(?:[用刷走拿从]|\b(?:on|with|from|using|by) )(?:我的?|my |our |the )?\ue000(?![a-z])|\ue000(?:里|上|卡|账户)?(?:[付刷扣出]|支付)/;

const PAID_INTO =
  /(?:[到进入存][了在]?|收[到进在])(?:我的?)?\ue000|\b(?:in|into|to|on) (?:my |our |the )?\ue000(?![a-z])/;
/** Nothing else stands in its clause: 收到货款800，店里收款. */
const ALONE = /(?:^|[\s，,、；;])\ue000(?=$|[\s，,。、；;.!！])/;

/**
 * The account by whose own name a sentence says where the money came from or went, or that stands there by
 * itself and means nothing else.
 */
export function ownAccountIn(
  sentence: string,
  { type }: Pick<ParsedRecord, 'type'>,
  places: readonly Place[],
): string | undefined {
  const said = sentence.toLowerCase();
  const named = places
    .filter(({ kind, name }) => kind === 'account' && name.trim().length > 1)
    .sort((one, other) => other.name.length - one.name.length)
    .find(({ name }) => {
      const marked = said.replaceAll(name.trim().toLowerCase(), NAME);
      return (type === 'income' && PAID_INTO.test(marked)) || isPaidWith(name, said);
    });
  return named?.name;
}

/** Whether a sentence in small letters pays with what is called so, or names it beside something else. */
function isPaidWith(name: string, said: string): boolean {
  const own = name.trim().toLowerCase();
  const marked = said.replaceAll(own, NAME);
  if (own.length < 2 || marked === said) return false;
  if (PAYS_WITH.test(marked)) return true;
  const meansMore = (['expense', 'income'] as const).some((way) => topicsIn(own, way).length > 0);
  return ALONE.test(marked) && !meansMore && !SOMEBODY.test(own) && /[一-龥a-z]/i.test(marked);
}

/** Places by names that nobody else knows: 用小白买的, 45 on my Voyager, 花呗 奶茶 15. */
const namedIn = (sentence: string, places: readonly Place[]) =>
  places.filter(({ name }) => isPaidWith(name, sentence.toLowerCase()));

/**
 * What an entry was paid with, of all that its user has; several where its words fit them alike. Without
 * a card among them it is an account, which is known by its hint.
 */
export function paidWith(
  { account_hint: said, type, remark }: ParsedRecord,
  sentence: string,
  places: readonly Place[],
): PaidWith[] {
  if (type === 'income') return [];
  const cards = places.filter(({ kind }) => kind === 'card');
  const meant = said
    ? placesMeant(wholeName(said, sentence), places)
    : namedIn(sentence || remark, cards);
  return meant.some(({ kind }) => kind === 'card')
    ? meant.map(({ kind, id, name }) => ({ kind, id, name }))
    : [];
}
