/*
 * Runs two servers side by side, each on a folder of its own with an equal family but few or many
 * strangers, and compares the same calls on both.
 */
import { calls } from './tools/calls.ts';
import { makeLedgers } from './tools/ledgers.ts';
import { speedRatio } from './tools/load.ts';
import { startServer } from './tools/server.ts';

/** What the entries of other families cost a family. */
export const otherFamilies = {
  title: 'Speed with 1,000,000 entries of other families, beside that with 1,000',
  async *measure() {
    const few = makeLedgers([1000], 1000);
    const many = makeLedgers([1000], 1_000_000);
    const [fewServer, manyServer] = [
      await startServer(few.dataDir),
      await startServer(many.dataDir),
    ];
    for (const what of ['a page of records', 'a save'] as const) {
      // Each token was made along with its folder, so member and server have to be paired.
      const [fewMember, manyMember] = [few.members[0], many.members[0]];
      if (!fewMember || !manyMember) return;
      // 380 requests a second among many against 400 among few give 0.95.
      const measured = await speedRatio(
        { port: manyServer.ports.app, next: calls[what](manyMember) },
        { port: fewServer.ports.app, next: calls[what](fewMember) },
      );
      yield { what, measured, atLeast: 0.8 };
    }
    await fewServer.stop();
    await manyServer.stop();
  },
};
