/*
 * Tests the batch functions on a real screen and store with the real useSheetWrites hook; only the
 * row writes and the memory lookup are replaced. The batch tests build a screen through picking,
 * decide how the mocked writes settle, run the batch inside act and then check the calls, the tip
 * and the picks.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Category, LedgerRecord } from '../../../../contract/ledger';
import { ApiError } from '../../../core/net/apiError';
import { useSheetWrites } from '../../../core/net/useSheetWrites';
import { ensureVoided, updateRecordRow } from '../../records';
import { createRecordsScreen } from '../screen';
import { createScreenStore } from '../state';
import { categoryRefusal, commonType, moveToCategory, voidPicked } from './batch';

// The rest of the module stays real; only the two functions that write entries are replaced.
vi.mock('../../records', async (original) => ({
  ...(await original<object>()),
  updateRecordRow: vi.fn(),
  ensureVoided: vi.fn(),
}));
// Reports that no memory exists, which is the situation in which the single-entry test expects a
// learn question.
vi.mock('../../memories', () => ({ lookupMemory: async () => ({ exists: false }) }));

const categories = [{ id: 7, name: '交通' }] as Category[];
const host = { onUnauthorized: vi.fn(), onChanged: vi.fn() };

/**
 * Ids and remarks count from 1: entries('expense', 'refund') gives ids 1 and 2 with the remarks
 * 第1笔 and 第2笔.
 */
const entries = (...types: LedgerRecord['type'][]) =>
  types.map((type, index) => ({
    id: index + 1,
    type,
    remark: `第${index + 1}笔`,
  })) as LedgerRecord[];

/** A screen on which all of these entries are picked. */
function picking(...types: LedgerRecord['type'][]) {
  // The hook's result changes with each render, so writes is a function that reads the current
  // one; a value taken here would miss the later tip.
  const { result } = renderHook(() => useSheetWrites(host));
  const screen = createRecordsScreen(createScreenStore(), result.current);
  const picked = entries(...types);
  screen.startPick(picked.map(({ id }) => id));
  return { screen, picked, state: screen.store.getState, writes: () => result.current };
}

// Clearing drops recorded calls, including those on the shared host. The resets also drop
// implementations, so an unprepared write returns undefined, which counts as success.
beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(updateRecordRow).mockReset();
  vi.mocked(ensureVoided).mockReset();
});

test.each<[LedgerRecord['type'][], string | null]>([
  [['expense', 'refund'], null],
  [['expense', 'income'], 'rec.catMixed'],
  [['transfer'], 'rec.catNoType'],
])('%j may get a category together: %j', (types, refusal) => {
  expect(categoryRefusal(commonType(entries(...types)))).toBe(refusal);
});

test('entries are moved one after another, and the first that stays is named', async () => {
  const { screen, picked, state, writes } = picking('expense', 'refund', 'expense');
  let running = 0;
  // The await in the middle gives an overlapping call the chance to start. Such a call would fail
  // the check on running and be counted as a failed entry, which the expected tip would reveal.
  vi.mocked(updateRecordRow).mockImplementation(async (record) => {
    expect(running).toBe(0);
    running += 1;
    await Promise.resolve();
    running -= 1;
    if (record.id === 2) throw new ApiError(400, '已经作废了');
    return record;
  });
  await act(() => moveToCategory(screen, picked, 7, categories));
  expect(vi.mocked(updateRecordRow).mock.calls.map(([{ id }]) => id)).toEqual([1, 2, 3]);
  // Entry 2 fails but entry 3 is still tried, so 3 picked less 2 written leaves 1 in the message.
  // Picking ends despite the failure.
  expect(writes().tip?.text).toBe('改好 2 笔，1 笔没改（第2笔：已经作废了）');
  expect(state()).toMatchObject({ picked: null, learnQuestion: null });
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('a single moved entry may teach its remark', async () => {
  const { screen, picked, state, writes } = picking('expense');
  await act(() => moveToCategory(screen, picked, 7, categories));
  expect(writes().tip?.text).toBe('改好 1 笔。');
  expect(state().learnQuestion).toMatchObject({ phrase: '第1笔', categoryName: '交通' });
});

test('the end of the login stops a batch and leaves the picks', async () => {
  const { screen, picked, state, writes } = picking('expense', 'income', 'transfer');
  // The first void succeeds and the second ends in a 401, which is rethrown at once, so the third
  // is never tried. The rejection also skips exitPick, which is why all three ids stay picked, the
  // voided one included.
  vi.mocked(ensureVoided).mockResolvedValueOnce().mockRejectedValueOnce(new ApiError(401, ''));
  await act(() => voidPicked(screen, picked));
  expect(ensureVoided).toHaveBeenCalledTimes(2);
  expect(state().picked).toEqual([1, 2, 3]);
  expect(writes()).toMatchObject({ tip: null, error: '', busy: false });
  expect(host.onUnauthorized).toHaveBeenCalledOnce();
  expect(host.onChanged).not.toHaveBeenCalled();
});
