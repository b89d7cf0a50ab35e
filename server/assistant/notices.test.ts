/*
 * Takes one household through the notices step by step and checks what each person sees. The steps
 * build on each other, so their order matters. Anna ends up with three notices, one above the
 * limit of 2, which shows both the cut list and the count of the rest.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { addDays, wallDay } from '../values/clock.ts';

test('notices tell what is true now, the most urgent first, to whom it concerns', async () => {
  const { anna, ben, stranger, entry } = await startHousehold();
  const noticesOf = (who: typeof anna) => who.ask('GET', '/notices?limit=2');
  expect(await noticesOf(anna)).toEqual({ items: [], more: 0 });

  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 1000 });
  const { id } = await ben.ask('POST', '/records', entry({ amount: 5000 }));
  const yesterday = `${addDays(wallDay(), -1)} 09:00`;
  const reminder = { title: '交电费', remind_at: yesterday, client_key: 'r' };
  await anna.ask('POST', '/reminders', reminder);
  await anna.ask('PATCH', '/family/budget', { month_budget: 100 });
  // 95 of 100 is past the nine tenths from which the budget is mentioned.
  await anna.ask('POST', '/records', entry({ amount: 95 }));

  const first = await noticesOf(anna);
  expect(first.items.map(({ kind }: { kind: string }) => kind)).toEqual(['confirm', 'today']);
  expect(first.more).toBe(1);
  // Asking again changes nothing: a notice isn't used up by being shown.
  expect(await noticesOf(anna)).toEqual(first);
  expect((await noticesOf(ben)).items).toMatchObject([
    { kind: 'info', action: { target: 'budget' } },
  ]);
  expect((await noticesOf(stranger)).items).toEqual([]);

  // Once confirmed, the request goes and the reminder moves up to first place.
  await anna.ask('POST', `/records/${id}/confirm`);
  expect((await noticesOf(anna)).items[0]).toMatchObject({ kind: 'today', title: '交电费' });
  expect(await anna.ask('GET', '/briefing/coldstart')).toMatchObject({
    tasks: [{ title: '交电费', overdue: true }],
  });
  expect(await stranger.ask('GET', '/briefing/coldstart')).toBeNull();
});
