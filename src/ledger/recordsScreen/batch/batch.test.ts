import { beforeEach, expect, test, vi } from 'vitest';
import { ApiError } from '../../../core/net/apiError';
import { ensureVoided, fetchRecords, type LedgerRecord, updateRecordRow } from '../../records';
import { createRecordsScreen } from '../screen';
import { chooseCategory, moveToCategory, voidPicked } from './batch';

vi.mock('../../records', async (original) => ({
  ...(await original<object>()),
  fetchRecords: vi.fn(async () => ({ list: [], hasMore: false })),
  fetchRecordsIntegrity: async () => null,
  updateRecordRow: vi.fn(),
  ensureVoided: vi.fn(),
}));
vi.mock('../../memories', () => ({ lookupMemory: async () => ({ exists: false }) }));
vi.mock('../../categories', () => ({ fetchCategories: async () => [{ id: 7, name: '交通' }] }));

const host = { onUnauthorized: vi.fn(), onChanged: vi.fn() };

/** A screen on which all of these entries are picked, from the last to the first. */
function picking(...types: LedgerRecord['type'][]) {
  const screen = createRecordsScreen({ current: host });
  const records = types.map((type, index) => ({ id: index + 1, type, remark: `第${index + 1}笔` }));
  screen.store.setState({ records: records as LedgerRecord[] });
  screen.startPick(records.map(({ id }) => id).reverse());
  return { screen, state: screen.store.getState };
}

beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(updateRecordRow).mockReset();
  vi.mocked(ensureVoided).mockReset();
});

test.each<[LedgerRecord['type'][], string | null]>([
  [['expense', 'refund'], null],
  [['expense', 'income'], '分类一次只能改同一种：请只选支出，或只选收入。'],
  [['transfer'], '转账 / 还款 / 收欠这类不带分类，不能一起改。'],
])('%j may get a category together: %j', async (types, batchError) => {
  const { screen, state } = picking(...types);
  await chooseCategory(screen);
  expect(state()).toMatchObject({ batchError, pickingCategory: batchError === null });
});

test('entries are moved one after another, and the first that stays is named', async () => {
  const { screen, state } = picking('expense', 'refund', 'expense');
  let running = 0;
  vi.mocked(updateRecordRow).mockImplementation(async ({ id }) => {
    expect(running).toBe(0);
    running += 1;
    await Promise.resolve();
    running -= 1;
    if (id === 2) throw new ApiError(400, '已经作废了');
  });
  await moveToCategory(screen, 7);
  expect(vi.mocked(updateRecordRow).mock.calls.map(([{ id }]) => id)).toEqual([1, 2, 3]);
  expect(state()).toMatchObject({
    note: '改好 2 笔，1 笔没改（第2笔：已经作废了）',
    picked: null,
    learnQuestion: null,
  });
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('a single moved entry may teach its remark', async () => {
  const { screen, state } = picking('expense');
  await screen.needCategories();
  await moveToCategory(screen, 7);
  expect(state()).toMatchObject({
    note: '改好 1 笔。',
    learnQuestion: { phrase: '第1笔', categoryName: '交通' },
  });
});

test('the end of the login stops a batch and leaves the picks', async () => {
  const { screen, state } = picking('expense', 'income', 'transfer');
  vi.mocked(ensureVoided).mockResolvedValueOnce().mockRejectedValueOnce(new ApiError(401, ''));
  await voidPicked(screen);
  expect(ensureVoided).toHaveBeenCalledTimes(2);
  expect(state()).toMatchObject({ note: null, picked: [3, 2, 1], busy: false });
  expect(host.onUnauthorized).toHaveBeenCalledOnce();
  expect(fetchRecords).not.toHaveBeenCalled();
});
