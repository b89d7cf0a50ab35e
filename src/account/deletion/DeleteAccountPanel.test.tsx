/*
 * Takes the account deletion panel through its form and receipt against a fake server, with the
 * app's own session, store, queue and receipts behind it. Before each test the store is emptied,
 * user 7 is signed in and the server is set to answer the deletion with a receipt. The tests then
 * check three things: what was sent, what is left on the device, and that the host hears of the
 * logout exactly once, whichever way the user leaves.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { RecordDraft } from '../../../contract/ledger';
import type { FamilyInfo } from '../../../contract/people';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { getToken, saveUid, setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { enqueue } from '../../ledger/queue';
import { fakeServer } from '../../testServer';
import { addPendingSay } from '../../understand/pending';
import { DeleteAccountPanel } from './DeleteAccountPanel';
import { listReceipts } from './receipts';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const receipt = {
  receipt_id: 'number',
  deleted_at: '2026-11-14 08:30:12',
  scope_text: '整个家',
  deleted: {},
  backup_policy: '30 天后过期',
  cannot_verify: [],
};
const ENDED = { code: 401, msg: '登录已过期，请重新登录' };
const DELETE = 'POST /account/delete';
const host = { onBack: vi.fn(), onLoggedOut: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await keyValue.clear();
  vi.clearAllMocks();
  await setToken('t');
  await saveUid(7);
  server = fakeServer({ [DELETE]: { data: receipt } });
});

/**
 * The async act lets the promises that a click starts settle before the next line looks at the
 * screen.
 */
const press = (name: string | RegExp, role = 'button') =>
  act(async () => void fireEvent.click(screen.getByRole(role, { name })));
const type = (name: string, value: string) =>
  fireEvent.change(screen.getByLabelText(name), { target: { value } });
const submit = () => press('注销并删除');
const tick = () => press('我知道，删除后无法恢复', 'checkbox');
/**
 * The bodies of the deletion calls in the order they were sent. An empty list shows that the form
 * stopped a submit before anything went out.
 */
const asked = () => server.calls.filter(([call]) => call === DELETE).map(([, body]) => body);

test('the account goes after password, word and tick, and leaves its receipt on the phone', async () => {
  const { unmount } = render(<DeleteAccountPanel family={undefined} {...host} />);
  // Whoever turns out to own the home must not have read that it stays.
  screen.getByText(/^你是户主/);
  // Each submit stops at the first condition that isn't met, in the order password, word, tick. So
  // every new message also shows that the condition before it was passed.
  await submit();
  screen.getByText('请先输入登录密码。');
  // One blank is enough of a password, as it isn't trimmed and goes out as typed. The word is
  // treated differently: " delete " is trimmed and put in capitals, and passes.
  type('登录密码', ' ');
  type('输入 DELETE 确认', 'delete!');
  await submit();
  screen.getByText('要把确认词完整输入 DELETE。');
  type('输入 DELETE 确认', ' delete ');
  await submit();
  screen.getByText('请先勾选「我知道，删除后无法恢复」。');
  expect(asked()).toEqual([]);
  await tick();
  // A 401 to the deletion itself is shown in the form, which stays with all that was filled in, so
  // the next submit needs no more typing.
  server.answers[DELETE] = ENDED;
  await submit();
  screen.getByText(ENDED.msg);
  server.answers[DELETE] = { data: receipt };
  await submit();
  expect(asked().at(-1)).toEqual({ password: ' ', confirm_text: 'DELETE' });
  screen.getByText('number');
  expect(await getToken()).toBeNull();
  expect(await listReceipts()).toMatchObject([{ receipt_id: 'number', scope: 'account' }]);

  // A call of another screen ends nothing while the receipt shows, and the way out is taken once.
  server.answers['GET /accounts'] = ENDED;
  // The answer is a 401, yet the caller sees -1, because the panel holds the login for as long as
  // it is mounted. After the unmount the same call is rejected with 401.
  await expect(request('GET /accounts')).rejects.toMatchObject({ code: -1 });
  expect(host.onLoggedOut).not.toHaveBeenCalled();
  await press('退出登录');
  // The cleanup of the panel leaves as well when there is a receipt. The button did so already, so
  // this second time must not reach the host.
  unmount();
  expect(host.onLoggedOut).toHaveBeenCalledOnce();
  await expect(request('GET /accounts')).rejects.toMatchObject({ code: 401 });
});

test('nothing that was theirs stays on the device, and all that is others’', async () => {
  // The remark is also the key, so that an entry can be found by its text among the stored values.
  const queue = (remark: string, owner: number) =>
    enqueue({ type: 'expense', amount: 1, remark, client_key: remark } as RecordDraft, '', {
      owner,
    });
  await queue('橘猫', 7);
  await queue('白猫', 8);
  await addPendingSay('橘猫粮30');
  await cachedRead('records', async () => ['橘猫']);
  // Both drafts differ only in the user id at the end of their key. That ending is what decides:
  // ".7" is removed and ".8" stays.
  await keyValue.setItem('tbk.note.draft.7', '橘猫');
  await keyValue.setItem('tbk.note.draft.8', '白猫');
  render(<DeleteAccountPanel family={undefined} {...host} />);
  type('登录密码', 'x');
  type('输入 DELETE 确认', 'DELETE');
  await tick();
  await submit();
  // Looks through all stored values and not just the keys known here, so that something left under
  // an unexpected key fails the test, too.
  const values = await Promise.all(
    (await keyValue.getAllKeys()).map((key) => keyValue.getItem(key)),
  );
  expect(values.filter((value) => value?.includes('橘猫'))).toEqual([]);
  // The two are the queued record of user 8 and the draft of user 8.
  expect(values.filter((value) => value?.includes('白猫'))).toHaveLength(2);
});

test('who closes the sheet on the receipt has left, too, and without a password none is asked for', async () => {
  // A username that begins with "wx_" marks an account without a password, so the form shows no
  // field for one and skips that check.
  const members = [{ isSelf: true, username: 'wx_1' }] as FamilyInfo['members'];
  const family = { role: 'owner', members } as FamilyInfo;
  const { unmount } = render(<DeleteAccountPanel family={family} {...host} />);
  screen.getByText(/^你是户主/);
  type('输入 DELETE 确认', 'DELETE');
  await tick();
  await submit();
  expect(asked()).toEqual([{ confirm_text: 'DELETE' }]);
  // Nobody pressed the button here: closing alone has to report the logout, since the receipt was
  // already showing.
  unmount();
  expect(host.onLoggedOut).toHaveBeenCalledOnce();
});
