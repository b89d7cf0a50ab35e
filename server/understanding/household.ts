import { matchCategory } from '../../src/understand/categoryMatch.ts';
import type { IntentResult } from '../../src/understand/intent.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { membersOf } from '../family/families.ts';
import { categoriesOf } from '../ledger/categories.ts';
import { lookUpPhrase } from '../ledger/phrases.ts';
import { wallTime } from '../values/clock.ts';
import { entryOf } from './entries.ts';
import { understand } from './understand.ts';

/** What a sentence means to a user, whose family has its own people, categories and taught phrases. */
export function understandFor(db: Database, user: User, text: string): IntentResult {
  const people = membersOf(db, user.familyId).map(({ nickname }) => nickname);
  const result = understand(text, wallTime(), people);
  if (result.intent === 'unknown') {
    // Words that only this family takes for an entry: 老规矩.
    const taught = taughtFor(db, user, [text]);
    if (!taught) return result;
    return fileEntries(db, user, {
      ...result,
      intent: 'record',
      record: { ...entryOf(text, null, null), ...(taught.type && { type: taught.type }) },
    });
  }
  return result.intent === 'record' ? fileEntries(db, user, result) : result;
}

/** How the family taught to record the first of some phrases that it did teach. */
function taughtFor(db: Database, { familyId }: User, phrases: string[]) {
  const known = phrases
    .filter((phrase) => phrase.trim())
    .map((phrase) => lookUpPhrase(db, familyId, phrase))
    .find(({ status }) => status === 'active');
  return known?.mapping ?? null;
}

/** Names the family's own categories in place of the usual ones, a taught one first. */
function fileEntries(db: Database, user: User, result: IntentResult): IntentResult {
  const categories = categoriesOf(db, user.familyId, 'home', true);
  const records = result.records ?? (result.record ? [result.record] : []);
  const filed = records.map((record) => {
    const sentence = records.length === 1 ? [result.text] : [];
    const taught = taughtFor(db, user, [...sentence, `${record.remark} {N}`, record.remark]);
    const taughtCategory = categories.find(({ id }) => id === taught?.category_id);
    const type = taughtCategory?.type ?? record.type;
    // A category that the family made itself says more than the words of everybody.
    const own = categories.filter(
      (category) =>
        !category.is_system && category.type === type && record.remark.includes(category.name),
    );
    const named = record.category_candidates.map(
      ({ name }) => matchCategory(name, categories, type) ?? { id: null, name },
    );
    const candidates = [...(taughtCategory ? [taughtCategory] : []), ...own, ...named];
    const category_candidates = candidates.map(({ id, name }) => ({ id, name }));
    return { record: { ...record, type, category_candidates }, isTaught: Boolean(taughtCategory) };
  });
  return {
    ...result,
    record: filed[0]?.record ?? null,
    records: result.records ? filed.map(({ record }) => record) : null,
    memory_hit: filed[0]?.isTaught ?? false,
  };
}
