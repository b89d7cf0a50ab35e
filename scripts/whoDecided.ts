/** Tells what a sentence is understood as, and who decided it: npm run why -- "昨天打车38" */
import { likelyCategories } from '../server/understanding/learnt/categories.ts';
import type { Likely } from '../server/understanding/learnt/classifier.ts';
import { likelyPaid } from '../server/understanding/learnt/paid.ts';
import { type Line, lineOf, numbersOf } from '../server/understanding/line.ts';
import { isSum } from '../server/understanding/sums/numbers.ts';
import { decide } from '../server/understanding/understand.ts';
import { topicsIn } from '../server/understanding/words/words.ts';
import { wallTime } from '../server/values/clock.ts';
import { normalizeWords } from '../src/understand/normalizeWords.ts';
import { readByRules } from '../src/understand/phoneRules.ts';

const show = (what: string, is: string) => console.log(`${what.padEnd(10)} ${is}`);
const likeliest = (likely: readonly Likely<string>[]) =>
  likely
    .slice(0, 3)
    .map(({ is, likelihood }) => `${is} ${(100 * likelihood).toFixed(0)} %`)
    .join(', ');

/** What rules and what was learnt say of each sum, and which of the two was sure enough. */
function showSums({ timeless, text }: Line) {
  const sums = numbersOf(timeless, text).filter(isSum);
  for (const sum of sums) {
    const learnt = sums.length > 1 ? likeliest(likelyPaid(timeless, sums, sum)) : 'the only one';
    show(`  ${timeless.slice(sum.at, sum.end)}`, `rules: ${sum.role}; learnt: ${learnt}`);
  }
}

function showCategory(words: string, type: 'expense' | 'income') {
  const known = topicsIn(words, type).map(({ word, category }) => `${word} = ${category}`);
  const learnt = likeliest(likelyCategories(words, type));
  show(`  ${words}`, `vocabulary: ${known.join(', ') || 'nothing'}; learnt: ${learnt}`);
}

const said = process.argv.slice(2).join(' ');
if (!said) throw new Error('Which sentence? npm run why -- "昨天打车38"');

const { text } = normalizeWords(said);
const byPhone = readByRules(text);
const line = lineOf(text, { now: wallTime(), people: [] });
const { answer, by, kinds } = decide(line);
show('phone', byPhone ? `its rules know: ${JSON.stringify(byPhone)}` : 'asks the server');
show('wording', line.said);
show('kind', likeliest(kinds));
show('read by', by ?? 'nobody');
showSums(line);
for (const record of answer.records ?? (answer.record ? [answer.record] : [])) {
  showCategory(record.remark, record.type ?? 'expense');
}
show('answer', JSON.stringify(answer, null, 2));
