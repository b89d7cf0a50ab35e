/*
 * Checks the agreement sheet against a fake server and the real key-value store: that reading it
 * is remembered, that switches follow the server's answers, and that they are disabled offline.
 * `open` renders the sheet, and `press` waits for a control before clicking it, because the
 * content appears only after a read.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { dayStr } from '../../core/dates';
import { markOffline, markOnline } from '../../core/net/connection';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { ContractSheet } from './ContractSheet';
import { hasSeenContract, readContractSeen } from './contractSeen';

let server: ReturnType<typeof fakeServer>;
const host = { onClose: vi.fn(), onUnauthorized: vi.fn() };

// The mark of having read lives in `keyValue`, so without clearing it one test would change what
// the next one sees. Both switches start off.
beforeEach(async () => {
  await keyValue.clear();
  markOnline();
  vi.clearAllMocks();
  server = fakeServer({
    'GET /proactive/state': {
      data: { optin: 0, quiet: { start: '22:00', end: '08:00' }, recent: [] },
    },
    'GET /typing/state': { data: { typing_sense: 0 } },
  });
});

const open = () => act(async () => render(<ContractSheet visible {...host} />));
const press = async (name: string | RegExp, role = 'button') =>
  act(async () => fireEvent.click(await screen.findByRole(role, { name })));

test('the agreement counts as read once the user says so', async () => {
  const { unmount } = await open();
  await press('我读过了');
  await waitFor(() => expect(host.onClose).toHaveBeenCalledOnce());
  expect(await readContractSeen()).toBe(dayStr(0));
  unmount();
  await open();
  expect(await screen.findByText(`你在 ${dayStr(0).slice(5)} 读过`)).toBeTruthy();
  expect(screen.getByRole('button', { name: '知道了' })).toBeTruthy();

  // A stored value that is no day still counts as read, but yields no day to show.
  await keyValue.setItem('tbk.contract.seen.v1', 'yes');
  expect([await hasSeenContract(), await readContractSeen()]).toEqual([true, null]);
});

test('a switch shows what the server holds, and tells when it could not be flipped', async () => {
  // One flip succeeds and the other fails, so the first must end on and the second stay off, with
  // the server's message shown.
  server.answers['POST /typing/optin'] = { data: { typing_sense: 1 } };
  server.answers['POST /proactive/optin'] = { code: 500, msg: '忙不过来' };
  await open();
  expect(await screen.findByText(/安静时段 22:00–08:00/)).toBeTruthy();
  await press(/^留意输入过程/, 'switch');
  expect(await screen.findByText('开着。她只轻轻陪一句，不替你发任何话。')).toBeTruthy();
  expect(screen.getByRole('switch', { name: /^留意输入过程/, checked: true })).toBeTruthy();
  await press(/^主动接一句/, 'switch');
  expect(await screen.findByText('忙不过来')).toBeTruthy();
  expect(screen.getByRole('switch', { name: /^主动接一句/, checked: false })).toBeTruthy();
});

test('without a connection or a voice the switches rest', async () => {
  await open();
  // The connection goes only after the sheet was opened with one.
  act(markOffline);
  expect(await screen.findByText('这台手机的安装包还不支持')).toBeTruthy();
  for (const name of [/^主动接一句/, /^留意输入过程/, /^念出来/]) {
    expect(screen.getByRole('switch', { name }).ariaDisabled).toBe('true');
  }
});
