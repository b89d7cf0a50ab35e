import type { IntentResult } from '../../contract/intent.ts';
import { dangerIn } from '../../src/understand/danger/danger.ts';
import { findPeriod } from './days/periods.ts';
import type { Likely } from './learnt/classifier.ts';
import { type Kind, kindsOf } from './learnt/kinds.ts';
import { type Answer, type Line, lineOf, type Reader } from './line.ts';
import { noteParking, noteThing, own } from './readers/belongings.ts';
import { leaveToTalk } from './readers/calculation.ts';
import { correct, correctSum } from './readers/corrections.ts';
import { deleteSum, voidEntry } from './readers/deletions.ts';
import { dayOfSum } from './readers/entryDay.ts';
import { saveUp } from './readers/goals.ts';
import {
  begin,
  help,
  keepElsewhere,
  keepLoan,
  leadToOwn,
  openLetter,
  openPage,
  saveForGoal,
  setBudget,
  setCeiling,
  shareCosts,
  writeNote,
} from './readers/help.ts';
import { askWhoever, callByName, passOn, passOnAsSaid } from './readers/messages.ts';
import { news, quote, refuse } from './readers/news.ts';
import { noteIn } from './readers/notes.ts';
import { payOtherwise } from './readers/paidOtherwise.ts';
import { askToPay } from './readers/payables.ts';
import { keepPlace } from './readers/places.ts';
import { askForPrice } from './readers/prices.ts';
import {
  askForEntry,
  askForPlans,
  askForRest,
  askForThings,
  askForYear,
  listSpending,
  sumUp,
} from './readers/questions.ts';
import {
  notePrice,
  record,
  recordCharge,
  recordNoReturn,
  recordOfOther,
  recordWithDebt,
  recordWithMore,
} from './readers/records.ts';
import { callOff, finish, move, turnOffReminder } from './readers/reminderChanges.ts';
import {
  askForReminder,
  leaveUnplanned,
  planForDay,
  putOnCalendar,
  remind,
  remindAtHour,
  toBuy,
} from './readers/reminders.ts';
import { putRight } from './readers/slips.ts';

/** Whether a sentence speaks of days gone by. */
const isOver = ({ said, today }: Line) => (findPeriod(said, today, 'future')?.to ?? today) < today;

/** Whether what is to be cancelled is an entry: a reminder isn't of a day gone by. */
const speaksOfEntry = (line: Line) =>
  !/提醒|闹钟|\b(?:reminder|alarm)\b/i.test(line.text) &&
  (/[这那一]笔|流水|账(?!户|号)|\b(?:entry|record|expense|transaction)\b/i.test(line.said) ||
    isOver(line));

/** Who reads the sentences of each kind; null for one that makes no sense as that. */
const READERS: Readonly<Record<Kind, Reader>> = {
  spent: (line) =>
    keepElsewhere(line) ??
    remindAtHour(line) ??
    (dayOfSum(line) === 'ahead' ? remind : record)(line),
  earned: record,
  moved: record,
  // Nobody is reminded of a sum on a day that is over.
  remind: (line) =>
    (dayOfSum(line) === 'over' ? record(line) : turnOffReminder(line)) ?? remind(line),
  done: finish,
  callOff: (line) => (speaksOfEntry(line) ? voidEntry(line) : null) ?? callOff(line),
  move: (line) => remindAtHour(line) ?? move(line) ?? correct(line),
  sum: sumUp,
  list: listSpending,
  plans: askForPlans,
  things: askForThings,
  correct: (line) => voidEntry(line) ?? correct(line),
  own,
  passOn,
  save: (line) => saveForGoal(line) ?? saveUp(line),
  help,
  news,
  quote,
  // 上个月存下钱了吗 asks for a month, not for what there is now.
  balance: (line) => (isOver(line) ? sumUp(line) : { intent: 'balance' }),
  budget: (line) => keepElsewhere(line) ?? setBudget(line) ?? { intent: 'budget' },
  talk: (line) => ({ intent: 'unknown', ...refuse(line), reason: 'chat' }),
};

/** Less likely kinds are no better than a guess. */
const LEAST_LIKELY = 0.1;

/** A bill that the phone has read by itself: its shop, its day and its sum. */
const BILL = /(?:^|\s)\d{4}-\d\d-\d\d \d+(?:\.\d{1,2})?$/;

/** Below it even the likeliest kind is one: better none than a wrong card. */
const LEAST_SURE = 0.5;

/** Kinds that can be taken for each other and still give the right card. */
const ALIKE: readonly (readonly Kind[])[] = [
  ['spent', 'earned'],
  ['done', 'callOff'],
  ['sum', 'list', 'plans'],
];

/** The same of a sum on a day that is over. */
const PAID: readonly Kind[] = ['spent', 'earned', 'remind'];

/** Whether nobody can tell what a sentence wants. */
function isGuess(kinds: readonly Likely<Kind>[], line: Line): boolean {
  const first = kinds[0]?.is;
  // Of cancel X only the X is unknown.
  if (first === 'callOff' && line.said.startsWith('取消')) return false;
  const groups = dayOfSum(line) === 'over' ? [PAID, ...ALIKE] : ALIKE;
  const alike = groups.find((group) => first && group.includes(first)) ?? [first];
  const same = kinds.filter(({ is }) => alike.includes(is));
  return same.reduce((sum, { likelihood }) => sum + likelihood, 0) < LEAST_SURE;
}

/** Longer texts are no sentence that somebody said. */
const LONGEST = 500;

/** What was made of a sentence, and why. */
interface Decision {
  answer: Answer;
  /** Whose reading it is: that of a kind of sentence, or one for which the kind doesn't matter. */
  by: Kind | 'bill' | 'calculation' | 'recordWithMore' | 'begin' | 'note' | null;
  kinds: readonly Likely<Kind>[];
}

/** What somebody asks to have noted may be more than a note. */
const MORE_THAN_NOTES: readonly IntentResult['intent'][] = ['record', 'reminder'];

/** What a line means by its words alone, and who says so. */
export function decide(spoken: Line): Decision {
  const note = noteIn(spoken);
  // 记住这家店 is about a shop.
  if (!note || (!note.isSure && keepPlace(spoken))) return read(spoken);
  const decision = read(spoken);
  const { intent } = decision.answer;
  // 帮我记一下 and note to self before what to do are no part of it.
  const rest = read(lineOf(note.words, spoken));
  const isRestMore = !note.isSure && MORE_THAN_NOTES.includes(rest.answer.intent);
  if (isRestMore && note.isNamed) return rest;
  const isMore = note.isNamed ? MORE_THAN_NOTES.includes(intent) : intent !== 'unknown';
  if (isMore && !note.isSure) return decision;
  if (isRestMore) return rest;
  if (dangerIn(note.words)) return decision;
  return { ...decision, answer: writeNote(spoken, note.words) ?? decision.answer, by: 'note' };
}

function read(spoken: Line): Decision {
  const right = putRight(spoken.text);
  const line = right ? lineOf(right, spoken) : spoken;
  const kinds = kindsOf(line);
  const likely = isGuess(kinds, line)
    ? []
    : kinds.filter((kind) => kind.likelihood >= LEAST_LIKELY);
  const readers: (readonly [NonNullable<Decision['by']>, Reader])[] = [
    ['help', leadToOwn],
    ['help', openLetter],
    ['help', openPage],
    ['help', deleteSum],
    ['help', notePrice],
    ['correct', payOtherwise],
    ['correct', correctSum],
    ['talk', keepPlace],
    ['recordWithMore', recordWithDebt],
    ['help', keepLoan],
    ['plans', askToPay],
    ['spent', recordOfOther],
    ['spent', recordCharge],
    ['spent', recordNoReturn],
    ['talk', leaveUnplanned],
    ['balance', askForRest],
    ['calculation', leaveToTalk],
    ['list', askForPrice],
    ['list', askForEntry],
    ['sum', askForYear],
    ['budget', setCeiling],
    ['own', noteThing],
    ['own', noteParking],
    ['remind', toBuy],
    ['remind', putOnCalendar],
    ['remind', askForReminder],
    ['passOn', passOnAsSaid],
    ['passOn', callByName],
    ['passOn', askWhoever],
    ['help', shareCosts],
    ['recordWithMore', recordWithMore],
    ...likely.map(({ is }) => [is, READERS[is]] as const),
  ];
  if (BILL.test(line.text)) readers.unshift(['bill', record]);
  if (likely[0]?.is === 'help') readers.push(['begin', begin]);
  readers.push(['remind', remindAtHour], ['remind', planForDay]);
  for (const [by, read] of readers) {
    const answer = read(line);
    if (answer) return { answer, by, kinds };
  }
  return { answer: { intent: 'unknown' }, by: null, kinds };
}

/**
 * What a sentence means at a time of the wall clock; "unknown" when nothing can be told for sure. The
 * names of people help to tell whom a message is for.
 */
export function understand(
  text: string,
  now: string,
  people: readonly string[] = [],
): IntentResult {
  if (text.length > LONGEST) {
    const note = noteIn({ text });
    return {
      text,
      ...((note?.isNamed && writeNote({ text }, note.words)) || { intent: 'unknown' }),
    };
  }
  return { text, ...decide(lineOf(text, { now, people })).answer };
}
