/*
 * Checks that leaving and joining a family both drop the kept ledger records of the user.
 */
import { expect, test, vi } from 'vitest';
import { saveUid } from '../core/net/session';
import { fetchRecords } from '../ledger/records';
import { joinFamily, leaveFamily } from './service';

vi.mock('../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

test('who has moved sees no copy of the ledger of before without a connection', async () => {
  // The moves forget the reads of the stored user, so there has to be one.
  await saveUid(7);
  for (const move of [leaveFamily, () => joinFamily('ABC')]) {
    const server = vi.fn(async (url: string) => {
      const data = url.includes('/records') ? [{ id: 1 }] : { scope_text: '' };
      return Response.json({ code: 0, data });
    });
    vi.stubGlobal('fetch', server);
    await fetchRecords();
    // Lets promise work already queued finish before the move.
    await new Promise((resolve) => setTimeout(resolve));
    await move();
    server.mockRejectedValue(new TypeError('Failed to fetch'));
    // A copy that outlived the move would resolve here instead.
    await expect(fetchRecords()).rejects.toMatchObject({ code: -1 });
  }
});
