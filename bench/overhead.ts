/*
 * Compares the app with bare routes that the same child process opens on a second port, so that
 * both share one machine, process and data folder.
 */
import { calls } from './tools/calls.ts';
import { makeLedgers } from './tools/ledgers.ts';
import { httpRequest, speedRatio } from './tools/load.ts';
import { startServer } from './tools/server.ts';

/** What the server adds to the database's own work. */
export const overhead = {
  title: 'Requests a second, beside a bare route that does only the database’s part',
  async *measure() {
    const { dataDir, members } = makeLedgers([1000], 0);
    const [member] = members;
    if (!member) return;
    const { ports, stop } = await startServer(dataDir);
    const pairs = [
      ['a page of records', httpRequest('GET', '/page', '')],
      ['a save', httpRequest('POST', '/insert', '', { type: 'expense', amount: 32 })],
    ] as const;
    for (const [what, bare] of pairs) {
      // The app is asked first in each round: the bare page route repeats the query that the app
      // ran last, and has only SELECT 1 before that.
      const measured = await speedRatio(
        { port: ports.app, next: calls[what](member) },
        { port: ports.bare, next: () => bare },
      );
      yield { what, measured, atLeast: 0.5 };
    }
    await stop();
  },
};
