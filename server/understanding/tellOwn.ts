import type { IntentResult } from '../../contract/intent.ts';
import { money } from '../../src/core/money.ts';
import { pairsOf } from '../../src/understand/titleMatch.ts';
import { isChinese, speaksChinese } from '../../src/understand/traditional.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { membersOf } from '../family/families.ts';
import { settlementFor } from '../ledger/settlement.ts';
import { cardsOf } from '../money/cards/cards.ts';
import { debtsOf } from '../money/debts/debts.ts';
import { goalsOf } from '../money/goals/goals.ts';
import { installmentsOf } from '../money/installments/installments.ts';
import { owedBetween } from './repayments.ts';
import { PARTNER } from './words/people.ts';

/** What a question is answered with, and the sheet that holds the rest. */
interface Told {
  go: 'cards' | 'debts' | 'goals' | 'installments' | 'settlement';
  title: string;
  steps: string[];
}

/** Answers what somebody owes and what was saved for something; null for everything else. */
export function tellOwn(db: Database, user: User, text: string): IntentResult | null {
  const told = tellDebts(db, user, text) ?? tellGoal(db, user, text);
  return told && { text, intent: 'help', help: { id: told.go, ...told, tells: true } };
}

const MUCH = '(?:多少|几[块百千万])';
const STILL = '(?:现在|到底|一共|总共|还|都|着)*';
/** 谁欠我钱, 老周还欠我多少, how much does Tom owe me */
const OWES_ME = [
  new RegExp(
    `^(?:都?有)?(?:谁|哪[些几]个?人)${STILL}欠${STILL}我(?:的?钱|${MUCH}钱?)?[^，,。\\d]{0,2}$`,
  ),
  new RegExp(
    `^(?<who>[^，,。\\s我]{1,8}?)${STILL}欠${STILL}我(?:${MUCH}钱?|钱吗)[^，,。\\d]{0,2}$`,
  ),
  /^(?:who(?:'s)?|does (?:any|some)(?:one|body)) (?:all )?(?:still )?ow(?:e|es|ing) me(?: money| anything)?[?.! ]*$/i,
  /^(?:how much|what) (?:does|do) (?<who>[^\d,]{2,20}?) (?:still )?owe me[?.! ]*$/i,
];
const I_OWE = [
  new RegExp(
    `^我${STILL}欠${STILL}(?:谁|哪[些几]个?人|别人)(?:的?钱|${MUCH}钱?)?[^，,。\\d]{0,2}$`,
  ),
  new RegExp(`^我${STILL}欠${STILL}${MUCH}钱?[^，,。\\d]{0,2}$`),
  new RegExp(`^我${STILL}欠${STILL}(?<who>[^，,。\\s谁]{1,8}?)${MUCH}钱?[^，,。\\d]{0,2}$`),
  /^(?:who(?:m)?|what|how much) do i (?:still )?owe(?: money(?: to)?| people| in all)?[?.! ]*$/i,
  /^(?:how much|what) do i (?:still )?owe (?:to )?(?<who>[^\d,]{2,20}?)[?.! ]*$/i,
];

/** Asks for a sum, not for people. */
const ASKS_ALL = new RegExp(`^(?!.*[谁人]).*(?:${MUCH}|\\bhow much\\b)`, 'i');

/** What else a user has to pay: at home, on cards and for what is paid in periods. */
const owedElsewhere = (db: Database, user: User) =>
  [
    ...(settlementFor(db, user).transfers ?? [])
      .filter(({ fromId }) => fromId === user.id)
      .map(({ to, amount }) => ({ go: 'settlement' as const, debtor: to, left: amount })),
    ...cardsOf(db, user.id).map(({ name, current_balance }) => ({
      go: 'cards' as const,
      debtor: name,
      left: current_balance,
    })),
    ...installmentsOf(db, user.id).map(({ title, card_name, remaining }) => ({
      go: 'installments' as const,
      debtor: title || card_name,
      left: remaining,
    })),
  ].filter(({ left }) => left > 0);

function tellDebts(db: Database, user: User, text: string): Told | null {
  const said = text.trim();
  const asked = (forms: readonly RegExp[]) => forms.map((form) => form.exec(said)).find(Boolean);
  const owesMe = asked(OWES_ME);
  const found = owesMe ?? asked(I_OWE);
  if (!found) return null;
  const direction = owesMe ? 'in' : 'out';
  const who = found.groups?.who?.toLowerCase();
  const member = who && tellMember(db, user, { text, who, direction });
  if (member) return member;
  const open = debtsOf(db, user.id)
    .filter((debt) => debt.direction === direction && debt.status !== 'done')
    .map(({ debtor, total_amount, repaid_amount }) => {
      return { go: 'debts' as const, debtor, left: total_amount - repaid_amount };
    });
  const asksAll = !owesMe && !who && ASKS_ALL.test(said);
  const meant = [...open, ...(asksAll ? owedElsewhere(db, user) : [])].filter(({ debtor }) => {
    const name = debtor.toLowerCase();
    return !who || name.includes(who) || who.includes(name);
  });
  // Cards have answers of their own, and owe nobody.
  if (who && meant.length === 0) {
    return owesMe
      ? { go: 'debts', title: noneOwes(found.groups?.who ?? '', text), steps: [] }
      : null;
  }
  const sum = money(meant.reduce((total, { left }) => total + left, 0));
  const [first, another] = meant;
  const name = first && !another ? first.debtor : null;
  const title = {
    zh: !first
      ? direction === 'in'
        ? '「欠款」里没有人欠你钱'
        : '「欠款」里你没欠谁的钱'
      : direction === 'in'
        ? `${name ?? '他们一共'}还欠你 ${sum}`
        : `你${name ? `还欠${name}` : '一共还欠'} ${sum}`,
    en: !first
      ? direction === 'in'
        ? 'Nobody owes you money in Debts'
        : 'You owe nobody in Debts'
      : direction === 'in'
        ? `${name ?? 'In all, they'} still owe${name ? 's' : ''} you ${sum}`
        : `You still owe ${name ?? 'in all'} ${sum}`,
  };
  return {
    go: first?.go ?? 'debts',
    title: title[isChinese(text) ? 'zh' : 'en'],
    steps: another ? meant.map(({ debtor, left }) => `${debtor} ${money(left)}`) : [],
  };
}

const noneOwes = (who: string, text: string) =>
  isChinese(text) ? `「欠款」里没有${who}欠你的钱` : `Debts holds nothing that ${who} owes you`;

/** What is open at home between the user and a member, whichever of the two was asked about. */
function tellMember(
  db: Database,
  user: User,
  { text, who, direction }: { text: string; who: string; direction: 'in' | 'out' },
): Told | null {
  const others = membersOf(db, user.familyId).filter(({ user_id }) => user_id !== user.id);
  const named = others.filter(({ nickname }) => nickname.toLowerCase() === who);
  const isPartner = new RegExp(`^(?:我|my )?(?:${PARTNER})$`, 'i').test(who);
  const [member, another] = named.length === 0 && isPartner ? others : named;
  if (!member || another) return null;
  const name = member.nickname;
  const owed = owedBetween(db, user).find(({ other }) => other === member.user_id);
  const sum = money(owed?.amount ?? 0);
  const isOther = owed && owed.way !== direction;
  const noted = debtsOf(db, user.id)
    .filter((debt) => debt.debtor === name && debt.direction === direction)
    .reduce((total, debt) => total + debt.total_amount - debt.repaid_amount, 0);
  const zh = owed?.way === 'in' ? `${name}该给你 ${sum}` : `你该给${name} ${sum}`;
  const en = owed?.way === 'in' ? `${name} owes you ${sum}` : `You owe ${name} ${sum}`;
  return {
    go: 'settlement',
    ...(speaksChinese(text)
      ? {
          title: owed ? `${isOther ? '反过来，' : ''}${zh}` : `你和${name}不欠彼此`,
          steps: [
            '家里一起花的、互相垫的和借的，都算在「结算」里',
            ...(noted > 0 ? [`「欠款」里另外还记着 ${money(noted)}`] : []),
          ],
        }
      : {
          title: owed
            ? `${isOther ? 'The other way round: ' : ''}${en}`
            : `You and ${name} are even`,
          steps: [
            'Settle Up counts what you share, pay and lend each other at home',
            ...(noted > 0 ? [`Debts holds another ${money(noted)}`] : []),
          ],
        }),
  };
}

/** 去海南的钱攒了多少了, how much have I saved for Lisbon */
const ASKS_SAVED =
  /[攒存](?:了|到|下|够)*(?:多少|几[块百千万])|[攒存]够了?[吗没]|还[差要][攒存]?多少|离.*还[差有]多少|\bhow (?:much|far|close)\b.*\b(?:saved?|saving|put aside|goal)\b|\b(?:saved|saving) enough\b/i;

function tellGoal(db: Database, user: User, text: string): Told | null {
  if (!ASKS_SAVED.test(text)) return null;
  const said = new Set(pairsOf(text.toLowerCase()));
  const goals = goalsOf(db, user.familyId)
    .map((goal) => ({
      ...goal,
      alike: pairsOf(goal.title.toLowerCase()).filter((pair) => said.has(pair)).length,
    }))
    .toSorted((one, other) => other.alike - one.alike);
  const [goal] = goals;
  if (!goal?.alike) return tellNoGoal(text, goals);
  const { title, savedAmount, targetAmount, remain, percent, done } = goal;
  const [saved, target, left] = [savedAmount, targetAmount, remain].map(money);
  return {
    go: 'goals',
    ...(isChinese(text)
      ? {
          title: `「${title}」攒了 ${saved}`,
          steps: [
            done ? `目标 ${target}，攒到了` : `目标 ${target}，到了 ${percent}%，还差 ${left}`,
          ],
        }
      : {
          title: `${saved} saved for “${title}”`,
          steps: [
            done ? `The goal of ${target} is reached` : `${percent}% of ${target}, ${left} to go`,
          ],
        }),
  };
}

/** What a question says that was saved for: how much have I saved for Rome, but not for this month. */
const SAVED_FOR = [
  /\bsaved (?:up )?(?:so far )?for (?!(?:this|last|the (?:week|month|year))\b)(?<thing>[a-z][^\d,?.!]*?)(?: so far| yet)?[?.! ]*$/i,
  /^(?:我们?|咱们?)?(?<thing>[去买][^，,。\d]{1,10}?)的?钱(?:已经|现在|一共)*[攒存]/,
];

/** No spending answers what was saved for something that is no goal. */
function tellNoGoal(text: string, goals: ReturnType<typeof goalsOf>): Told | null {
  const thing = SAVED_FOR.map((form) => form.exec(text)?.groups?.thing).find(Boolean);
  if (!thing) return null;
  return {
    go: 'goals',
    title: isChinese(text) ? `还没有「${thing}」这个目标` : `No goal is called “${thing}”`,
    steps: goals.map(({ title, savedAmount }) => `${title} ${money(savedAmount)}`),
  };
}
