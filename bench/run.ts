import { browser } from './browser.ts';
import { holdUps } from './holdUps.ts';
import { longLedger } from './longLedger.ts';
import { otherFamilies } from './otherFamilies.ts';
import { overhead } from './overhead.ts';

/** One figure beside what it may be at most or must be at least. */
export interface Result {
  what: string;
  measured: number;
  atLeast: number;
}

/*
 * Prints the budgets of the system, each as the ratio of two speeds taken in the same run: absolute
 * times would tell more about the machine. Run it on a quiet one.
 */
let missed = 0;
for (const budget of [overhead, otherFamilies, longLedger, holdUps, browser]) {
  console.log(`\n${budget.title}`);
  for await (const { what, measured, atLeast } of budget.measure()) {
    const kept = measured >= atLeast;
    if (!kept) missed += 1;
    console.log(
      `  ${kept ? '✓' : '✗'} ${measured.toFixed(2).padStart(5)}  (at least ${atLeast.toFixed(2)})  ${what}`,
    );
  }
}
process.exitCode = missed ? 1 : 0;
