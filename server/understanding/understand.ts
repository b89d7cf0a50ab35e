import type { IntentResult } from '../../src/understand/intent.ts';
import { own, saveUp } from './belongings.ts';
import { changeReminder } from './changes.ts';
import { correct } from './corrections.ts';
import { help, keepElsewhere } from './help.ts';
import { lineOf, type Reader } from './line.ts';
import { passOn } from './messages.ts';
import { news, quote, refuse } from './news.ts';
import { ask } from './questions.ts';
import { record, recordWithMore } from './records.ts';
import { plan, remind } from './reminders.ts';

/** Whoever understands a sentence first answers it, so the surest signs come first. */
const READERS: readonly Reader[] = [
  refuse,
  help,
  passOn,
  recordWithMore,
  correct,
  changeReminder,
  quote,
  news,
  ask,
  remind,
  saveUp,
  own,
  plan,
  keepElsewhere,
  record,
];

/** Longer texts are no sentence that somebody said. */
const LONGEST = 500;

/**
 * What a sentence means by its words alone, at a time of the wall clock; "unknown" when nothing can be
 * told for sure. The names of people help to tell whom a message is for.
 */
export function understand(
  text: string,
  now: string,
  people: readonly string[] = [],
): IntentResult {
  if (text.length <= LONGEST) {
    const line = lineOf(text, { now, people });
    for (const read of READERS) {
      const answer = read(line);
      if (answer) return { text, ...answer };
    }
  }
  return { text, intent: 'unknown' };
}
