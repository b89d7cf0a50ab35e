/*
 * Plays payments whose answer is lost, with restarts of the app between them. A set of client keys
 * stands in for the server's books, and each start loads the modules afresh over the same stored
 * items.
 */
import { expect, test, vi } from 'vitest';
import { ApiError } from '../core/net/apiError';

/**
 * Hoisted because vi.mock runs before the imports and its factory needs the set. It outlives each
 * start, as a server would.
 */
const booked = vi.hoisted(() => new Set<string>());
vi.mock('../data/imports', () => ({ fetchKnownKeys: async () => booked }));

/** The app as it is after another start, over what the phone's store holds. */
async function start() {
  // The old store has to be fetched before the reset; afterwards the same import gives a new
  // module, into which the items are copied.
  const { keyValue: before } = await import('../core/store/keyValue');
  vi.resetModules();
  const { keyValue } = await import('../core/store/keyValue');
  for (const key of await before.getAllKeys()) {
    await keyValue.setItem(key, (await before.getItem(key)) ?? '');
  }
  return import('./lostAnswers');
}

/**
 * The size counts different keys, so it shows whether a payment was booked under a new one.
 */
const book = async (clientKey: string) => booked.add(clientKey).size;
/**
 * The payment is booked, yet the caller sees only an error.
 */
const bookUnheard = async (clientKey: string) => {
  await book(clientKey);
  throw new ApiError(-1, 'no answer');
};

test('after another start, too, the next payment first tells what became of the one before', async () => {
  const first = await start();
  await first.bookOnce('card.1', '¥20', book);
  await expect(first.bookOnce('card.1', '¥30', bookUnheard)).rejects.toThrow('no answer');

  const second = await start();
  // This try only reports the ¥30 booked before and books nothing: the next one makes 3, not 4.
  await expect(second.bookOnce('card.1', '¥30', book)).rejects.toThrow('¥30');
  expect(await second.bookOnce('card.1', '¥30', book)).toBe(3);

  const third = await start();
  // The last payment was answered, so there is nothing to tell.
  expect(await third.bookedAfterAll('card.1')).toBe('');
  await expect(third.bookOnce('card.1', '¥40', bookUnheard)).rejects.toThrow('no answer');
  const fourth = await start();
  expect(await fourth.bookedAfterAll('card.1')).toContain('¥40');
  // Once bookedAfterAll has told of the ¥40, the next payment goes through at the first try.
  expect(await fourth.bookOnce('card.1', '¥40', book)).toBe(5);
});
