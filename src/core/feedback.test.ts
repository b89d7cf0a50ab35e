/*
 * Checks that the stored switches are read leniently and decide which halves of a cue are played.
 * Effects and sounds go into one shared list, so their order can be compared as well. Each test
 * imports the module anew, because its switches live in module state.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const played: string[] = [];
vi.mock('../platform/haptics', () => ({ haptic: (kind: string) => played.push(kind) }));
vi.mock('../platform/cueSound', () => ({ playCue: (cue: string) => played.push(`♪${cue}`) }));

/** The module as a fresh start of the app has it, with `stored` in the phone's store. */
async function start(stored?: string) {
  // Without this the switches and the fact that the store was read would carry over. The store is
  // imported after it, so that the test and the module share one instance.
  vi.resetModules();
  played.length = 0;
  const { keyValue } = await import('./store/keyValue');
  await keyValue.clear();
  if (stored !== undefined) await keyValue.setItem('tbk.feedback', stored);
  return { keyValue, ...(await import('./feedback')) };
}

beforeEach(() => vi.restoreAllMocks());

// Only a literal false turns a switch off; a missing or odd value leaves it on. Text that can't be
// taken apart leaves both as they began.
test.each([
  [undefined, { haptics: true, sound: true }],
  ['{"sound":false}', { haptics: true, sound: false }],
  ['{"haptics":"no"}', { haptics: true, sound: true }],
  ['null', { haptics: true, sound: true }],
  ['{"sound":', { haptics: true, sound: true }],
])('the stored switches %s read as %o', async (stored, expected) => {
  const { loadFeedbackPrefs, feedbackPrefs } = await start(stored);
  await loadFeedbackPrefs();
  expect(feedbackPrefs()).toEqual(expected);
});

test('each switch silences its own half of a cue, and the effect comes before the sound', async () => {
  const { feedback, setFeedbackPref } = await start();
  feedback('successExpense');
  await setFeedbackPref({ sound: false });
  feedback('successExpense');
  await setFeedbackPref({ sound: true, haptics: false });
  feedback('confirmAsk');
  feedback();
  // With haptics off, `confirmAsk` leaves only its sound, and the plain tap, which has none,
  // leaves nothing.
  expect(played).toEqual(['success', '♪expense', 'success', '♪event']);
});

test('a choice is stored whole, and the store is read once, even when that fails', async () => {
  const { keyValue, loadFeedbackPrefs, setFeedbackPref, feedbackPrefs } = await start();
  const read = vi.spyOn(keyValue, 'getItem').mockRejectedValue(new Error('disk'));
  await loadFeedbackPrefs();
  await loadFeedbackPrefs();
  // The failed read counts as the one read, so the second load doesn't try again.
  expect(read).toHaveBeenCalledTimes(1);
  read.mockRestore();
  await setFeedbackPref({ sound: false });
  expect(feedbackPrefs()).toEqual({ haptics: true, sound: false });
  expect(await keyValue.getItem('tbk.feedback')).toBe('{"haptics":true,"sound":false}');
});
