import { type Static, Type } from 'typebox';
import { Value } from 'typebox/value';
import type { IntentResult } from '../../contract/intent.ts';
import { dangerIn, isCry } from '../../src/understand/danger/danger.ts';
import { needIn } from '../../src/understand/danger/need.ts';
import { isChinese } from '../../src/understand/traditional.ts';
import { isNo, isYes } from '../../src/understand/yesOrNo.ts';
import { topicSpokenOf } from '../assistant/talk/reply.ts';
import type { User } from '../auth/sessions.ts';
import { MaybeNull } from '../http/shapes.ts';
import { categoriesOf } from '../ledger/categories.ts';
import type { Book } from '../ledger/seeds.ts';
import { complete } from '../model/service.ts';
import type { Services } from '../services.ts';
import { isDay, isTime, wallTime } from '../values/clock.ts';
import { understandFor } from './household.ts';
import { kindsOf } from './learnt/kinds.ts';
import { type Answer, type Line, lineOf } from './line.ts';
import { leaveToTalk } from './readers/calculation.ts';
import { isLeftInShop } from './readers/hearsay.ts';
import { numbersIn } from './sums/numbers.ts';

/** A spinner waits for the answer. */
const PATIENCE_MS = 4000;
/** Longer texts are no sentence that somebody said. */
const LONGEST = 300;
/** Small talk needs no second reader. */
const SURELY_TALK = 0.95;

const Reading = Type.Object({
  kind: Type.Union(['expense', 'income', 'reminder', 'none'].map((kind) => Type.Literal(kind))),
  amount: MaybeNull(Type.Number({ exclusiveMinimum: 0 })),
  category: MaybeNull(Type.String()),
  day: MaybeNull(Type.String()),
  title: MaybeNull(Type.String({ maxLength: 60 })),
  remind_at: MaybeNull(Type.String()),
});

const instructions = (categories: readonly string[], now: string) =>
  [
    `You read one sentence that somebody said to a family's account book. It is ${now.slice(0, 16)}.`,
    'Answer with one JSON object and nothing else:',
    '{"kind": "expense" | "income" | "reminder" | "none", "amount": number | null, "category": text | null,',
    '"day": "YYYY-MM-DD" | null, "title": text | null, "remind_at": "YYYY-MM-DD HH:MM" | null}',
    'Use "none" unless money was spent or came in, or something is to be done. Never guess an amount.',
    `Categories: ${categories.join(', ')}`,
  ].join('\n');

/** What a sentence means to a user; where our own rules have no answer, a model is asked if there is one. */
export async function understandWithModel(
  { db, settings: { model } }: Services,
  user: User,
  text: string,
  now = wallTime(),
  open: Book = 'home',
): Promise<IntentResult> {
  // Somebody in danger or in need is no entry and no reminder, whatever else stands in the line; a yes alone is neither.
  const toTalk: IntentResult = { text, intent: 'unknown', reason: 'chat' };
  if (isYes(text) || isNo(text) || isCry(text) || needIn(text)) return toTalk;
  const result = await understandFor(db, user, text, now, open);
  const isVague = result.intent === 'unknown' || (result.record && !result.record.amount);
  if (isVague && dangerIn(text)) return toTalk;
  const language = isChinese(text) ? 'zh' : 'en';
  if (result.intent === 'unknown' && topicSpokenOf(text, language)) return toTalk;
  if (result.intent !== 'unknown' || !model || !text.trim() || text.length > LONGEST) return result;
  const line = lineOf(text, { now, people: [] });
  const [likeliest] = kindsOf(line);
  // Of the price that a neighbour paid a model would make an entry.
  const least = line.sums.length > 0 ? 0 : SURELY_TALK;
  const isTalk = likeliest?.is === 'talk' && likeliest.likelihood > least;
  if (leaveToTalk(line) || isLeftInShop(line) || isTalk) return result;

  const categories = categoriesOf(db, user.familyId, open, true);
  const written = await complete(model, {
    messages: [
      {
        role: 'system',
        content: instructions(
          categories.map(({ name }) => name),
          now,
        ),
      },
      { role: 'user', content: text },
    ],
    maxTokens: 200,
    timeoutMs: PATIENCE_MS,
    // Without its answer the sentence stays what it was: not understood.
  }).catch(() => '');
  const reading = readingOf(written);
  const answer = reading && isSaid(reading.amount, line) && answerFrom(reading, line, categories);
  return answer ? { text, confidence_source: 'model', ...answer } : result;
}

/** The answer that a model's reading makes, as far as its day, time and category exist. */
function answerFrom(
  { kind, amount = null, category, day, title, remind_at }: Static<typeof Reading>,
  { text, now, today }: Line,
  categories: ReturnType<typeof categoriesOf>,
): Answer | null {
  if (kind === 'reminder' && title) {
    const at = remind_at && isTime(remind_at) && remind_at > now ? remind_at : null;
    return { intent: 'reminder', reminder: { title, amount, remind_at: at, time_guessed: false } };
  }
  const known = categories.find(({ name, type }) => name === category && type === kind);
  if ((kind !== 'expense' && kind !== 'income') || (!amount && !known)) return null;
  const record = {
    type: kind,
    amount,
    category_candidates: known ? [{ id: known.id, name: known.name }] : [],
    record_date: day && isDay(day) && day < today ? day : null,
    account_hint: null,
    remark: text,
  };
  return { intent: 'record', record };
}

/** The object in what a model wrote, also when it put words around it; null for anything else. */
function readingOf(written: string): Static<typeof Reading> | null {
  const json = written.slice(written.indexOf('{'), written.lastIndexOf('}') + 1);
  try {
    const reading = JSON.parse(json);
    return Value.Check(Reading, reading) ? reading : null;
  } catch {
    return null;
  }
}

/** Whether a sum stands in the sentence: models also make them up. */
const isSaid = (amount: number | null | undefined, { said }: Line) =>
  !amount || numbersIn(said).some(({ value }) => value === amount);
