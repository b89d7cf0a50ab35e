/** Fails when examples were written or changed since the weights were learnt. */
import { noteOf } from '../server/understanding/learnt/classifier.ts';
import { examplesMark, LEARNT_FROM, type Learnt } from './examples.ts';

const names = Object.keys(LEARNT_FROM) as Learnt[];
const old = names.filter((name) => noteOf(name).examples !== examplesMark(name));
if (old.length > 0) {
  console.error(`The weights of ${old.join(', ')} are older than their examples: "npm run learn"`);
  process.exitCode = 1;
}
