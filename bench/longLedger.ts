/*
 * Puts a short and a long ledger into one data folder behind one server and races each call for
 * both, so that they differ in length alone.
 */
import { calls } from './tools/calls.ts';
import { makeLedgers } from './tools/ledgers.ts';
import { speedRatio } from './tools/load.ts';
import { startServer } from './tools/server.ts';

/** What a family's own long past costs it. */
export const longLedger = {
  title: 'Speed with 100,000 entries of one’s own, beside that with 100',
  async *measure() {
    const { dataDir, members } = makeLedgers([100, 100_000], 0);
    const [young, old] = members;
    if (!young || !old) return;
    const { ports, stop } = await startServer(dataDir);
    for (const what of Object.keys(calls) as (keyof typeof calls)[]) {
      // With 300 requests a second for the old family and 400 for the young one this gives 0.75.
      const measured = await speedRatio(
        { port: ports.app, next: calls[what](old) },
        { port: ports.app, next: calls[what](young) },
      );
      yield { what, measured, atLeast: 0.5 };
    }
    await stop();
  },
};
