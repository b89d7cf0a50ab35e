/*
 * Drives the accounts sheet as a user would, against a fake server whose answers are set before
 * the press that needs them. What was sent is read from the server's recorded calls, and the
 * phone's default account from its own store. The sheet starts with one shared and one private
 * account, for a member unless a test makes the user the owner before opening. The last tests
 * check balance texts and type names without drawing anything.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer, readRefusal } from '../../testServer';
import { setPendingPageCommand } from '../../understand/pageCommand';
import { loadDefaultAccount, saveDefaultAccount } from '../accounts';
import { typeLabel } from '../accountTypes';
import { AccountsSheet } from './AccountsSheet';
import { balanceMistake } from './balanceText';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
/**
 * The balance is text here and a number in the next account, so both forms pass through the sheet.
 */
const purse = { id: 1, name: '零钱通', type: 'cash', balance: '12.50', visibility: 'family' };
const secret = { id: 2, name: '私房钱', type: 'gold', balance: 7, visibility: 'private' };
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  vi.clearAllMocks();
  // The deletion test clears the default, so it is set again before each test.
  await saveDefaultAccount(purse);
  // The dictionary knows only cash, so the type gold has no label and shows as its code.
  server = fakeServer({
    'GET /accounts': { data: [purse, secret] },
    'GET /dict': { data: { account_types: [{ value: 'cash', label: '现金' }] } },
    'GET /family/me': { data: { role: 'member', features: {} } },
  });
});

/**
 * The async act lets the reads that start on mounting settle before a test looks at the screen.
 */
const open = () => act(async () => void render(<AccountsSheet visible {...host} />));

const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

test('a member sets balances and the default, and no more', async () => {
  await open();
  expect(screen.queryByRole('button', { name: '记一个账户' })).toBeNull();
  await press(/^零钱通，默认出账，现金/);
  expect(screen.queryByLabelText('改名')).toBeNull();
  const field = screen.getByRole('textbox', { name: '改余额' });
  // The stored 12.50 shows as 12.5, so the field starts from the number and not from the stored
  // text.
  expect(field).toHaveProperty('value', '12.5');

  // The message for -3 comes before the PATCH has an answer set up, so it is the form that
  // refuses.
  fireEvent.change(field, { target: { value: '-3' } });
  await press('改余额');
  expect(screen.getByText('余额不能是负数')).toBeTruthy();
  fireEvent.change(field, { target: { value: '30' } });
  server.answers['PATCH /accounts/1/balance'] = { data: { ...purse, balance: 30 } };
  await press('改余额');
  expect(server.calls).toContainEqual([
    'PATCH /accounts/1/balance',
    { balance: 30, balance_before: 12.5 },
  ]);
  expect(screen.getByText('余额改成了 ¥30.00。')).toBeTruthy();

  await press(/^私房钱/);
  await press('设为默认出账');
  expect(await loadDefaultAccount()).toEqual({ id: 2, name: '私房钱' });
});

test('a balance that others moved meanwhile is told before it is set', async () => {
  await open();
  await press(/^零钱通/);
  fireEvent.change(screen.getByRole('textbox', { name: '改余额' }), { target: { value: '30' } });
  const moved = { ...purse, balance: 2.5 };
  // The refusal carries the account as it now stands, and the next try has to start from that:
  // balance_before is then 2.5 and no longer 12.5.
  server.answers['PATCH /accounts/1/balance'] = { code: 409, msg: '余额刚变过', data: moved };
  await press('改余额');
  expect(screen.getByText('余额刚变过')).toBeTruthy();
  server.answers['PATCH /accounts/1/balance'] = { data: { ...purse, balance: 30 } };
  readRefusal();
  await press('改余额');
  expect(server.calls).toContainEqual([
    'PATCH /accounts/1/balance',
    { balance: 30, balance_before: 2.5 },
  ]);
});

test('the owner deletes the default account, and the phone forgets it', async () => {
  // The role has to be in place before the sheet opens, as the family is read on opening.
  server.answers['GET /family/me'] = { data: { role: 'owner', features: {} } };
  await open();
  await press(/^零钱通/);
  await press('删除这个账户');
  server.answers['DELETE /accounts/1'] = { data: null };
  await press('确定删');
  expect(screen.getByText('删了。默认出账也一起取消了。')).toBeTruthy();
  expect(await loadDefaultAccount()).toBeNull();
});

test('a command opens the form with its name; a brand fills in name and type', async () => {
  // Without a hint there is no account to open, so the command leads to the form for a new one.
  setPendingPageCommand({ page: 'accounts', amount: null, name: '建设银行', hint: null });
  await open();
  expect(screen.getByLabelText('名字')).toHaveProperty('value', '建设银行');
  await press('花呗');
  server.answers['POST /accounts'] = { code: 403, msg: '只有户主能加账户' };
  await press('记上');
  expect(server.calls).toContainEqual([
    'POST /accounts',
    { name: '花呗', type: 'card', balance: 0, visibility: 'family' },
  ]);
  expect(screen.getByText('只有户主能加账户')).toBeTruthy();
});

test('an account whose balance was told opens with it, and the sentence waits for that', async () => {
  const onStored = vi.fn();
  // The hint is the account's exact name, because the sheet compares the two for equality. The
  // told 80 takes the place of the stored 12.50 in the field.
  setPendingPageCommand({ page: 'accounts', hint: '零钱通', amount: 80, onStored });
  await open();
  expect(screen.getByRole('textbox', { name: '改余额' })).toHaveProperty('value', '80');
  server.answers['PATCH /accounts/1/balance'] = { data: { ...purse, balance: 80 } };
  await press('改余额');
  expect(onStored).toHaveBeenCalledOnce();
  expect(screen.getByText('余额改成了 ¥80.00。')).toBeTruthy();
});

// A leading minus is looked for before the number is read, so -0 and even -x count as negative.
// 12.505 is refused where 12.50 passes.
test.each([
  ['12.50', undefined],
  ['0', undefined],
  ['-0', 'sh.acc.balanceNegative'],
  ['-x', 'sh.acc.balanceNegative'],
  ['', 'sh.acc.amountInvalid'],
  ['1,00', 'sh.acc.amountInvalid'],
  ['12.505', 'sh.acc.amountInvalid'],
])('the balance "%s" is refused with %s', (text, mistake) => {
  expect(balanceMistake(text)).toBe(mistake);
});

test('a type is named by the dictionary, else by its code', () => {
  const dict = { account_types: [{ value: 'cash', label: '现金' }] };
  expect([' cash ', 'gold', ''].map((type) => typeLabel(type, dict))).toEqual(['现金', 'gold', '']);
  expect(typeLabel('cash', undefined)).toBe('cash');
});
