/*
 * Tests the group sheet against a fake server, and the entry form's pure functions directly. Each
 * sheet test sets the server's answers, renders the sheet for group 7, presses buttons by their
 * Chinese labels and then looks at the calls the server recorded. The last test needs no sheet: it
 * feeds typed fields to mistakesIn and draftOf.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { draftOf, emptyEntry, mistakesIn } from './detail/entryForm';
import { GroupDetailSheet } from './detail/GroupDetailSheet';

// Vitest hoists this above the imports, so the sheet loads with no envelope crypto at all.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * The only member in the default group, and also its owner; the settlement below reuses the same
 * object.
 */
const me = {
  userId: 1,
  name: '我',
  isMe: true,
  role: 'owner',
  status: 'joined',
  paid: 0,
  share: 0,
  net: 0,
};
const group = {
  id: 7,
  name: '青岛',
  status: 'open',
  joinedCount: 1,
  groupRecordCount: 0,
  myStatus: 'joined',
  readOnly: false,
  isOwner: true,
  inviteCode: 'ABCD2345',
  expectedText: null,
  readOnlyNote: null,
  members: [me],
};
/**
 * Somebody else's debt that is said to be paid but not yet confirmed, which is the state in which
 * the confirm button is expected. Tests spread it to change single fields.
 */
const due = {
  paymentId: 30,
  userId: 12,
  name: '小本',
  amount: 20,
  saidPaid: true,
  received: false,
};
const settlement = {
  total: 0,
  myShare: 0,
  mineAdvance: null,
  transfers: [],
  members: [me],
  dues: [due],
  myClaims: [],
};
const entry = {
  id: 30,
  recordDate: '2026-10-03',
  userName: '我',
  isMine: true,
  remark: '民宿',
  amount: 40,
  advance: 40,
  myShare: 20,
};
let server: ReturnType<typeof fakeServer>;

// A fresh server for each test, so neither changed answers nor recorded calls carry over. These
// answers cover the reads; a test adds an answer for each write it expects.
beforeEach(() => {
  server = fakeServer({
    'GET /groups/7': { data: group },
    'GET /groups/7/records': { data: { items: [entry] } },
    'GET /groups/7/settlement': { data: settlement },
    'GET /groups/7/reminder': { data: { show: false, ask: '', note: '' } },
    'GET /categories?': { data: [] },
  });
});

/**
 * The async act waits for the first answers to arrive and render, so a test can press buttons
 * right after it.
 */
const show = () => act(async () => void render(<GroupDetailSheet groupId={7} onClose={vi.fn()} />));
/**
 * getByRole throws when no button or more than one matches, so each press also proves that exactly
 * one such button is there.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
/**
 * Leaves out the reads, so that a test can compare the writes alone.
 */
const written = () => server.calls.filter(([call]) => !call.startsWith('GET'));

test('an entry keeps its key until it is stored, whatever was changed meanwhile', async () => {
  server.answers['POST /imports/known'] = { data: { known: [] } };
  await show();
  await press('记一笔');
  fireEvent.change(screen.getByRole('textbox', { name: '记一笔' }), { target: { value: '12' } });
  // The answer to the first try gets lost, so the app can't know whether the entry was stored. The
  // amount is then changed from 12 to 13 before the second try.
  server.answers['POST /groups/7/records'] = 'lost';
  await press('记这笔');
  fireEvent.change(screen.getByRole('textbox', { name: '记一笔' }), { target: { value: '13' } });
  server.answers['POST /groups/7/records'] = { data: null };
  await press('记这笔');
  // Other writes, such as a call to /imports/known, would blur the comparison, so just the two
  // tries at storing the entry are kept.
  const sent = written()
    .filter(([call]) => call === 'POST /groups/7/records')
    .map(([, body]) => body as { client_key: string; amount: number });
  expect(sent.map(({ amount }) => amount)).toEqual([12, 13]);
  // Two bodies with one distinct key: the second try reuses the first one's client_key although
  // the amount differs.
  expect(new Set(sent.map(({ client_key }) => client_key)).size).toBe(1);
  expect(screen.getByText('记上了。')).toBeTruthy();
});

test('money that somebody says to have paid is confirmed for this payment alone', async () => {
  // The payment's id, 30, has to be in the query; a confirm call without it would not match this
  // answer or the check below.
  server.answers['POST /groups/7/dues/12/confirm?payment_id=30'] = { data: null };
  await show();
  await press(/^确认收到/);
  expect(written()).toMatchObject([['POST /groups/7/dues/12/confirm?payment_id=30']]);
});

test('what is owed by who has no account any more is confirmed without their word', async () => {
  // Neither debt is said to be paid. The one of user 12 must offer no confirm button, or the press
  // below would find two and throw; only the one with the negative id may be confirmed.
  const open = { ...due, paymentId: null, saidPaid: false };
  const gone = { ...open, userId: -5, name: '已注销' };
  server.answers['GET /groups/7/settlement'] = { data: { ...settlement, dues: [open, gone] } };
  server.answers['POST /groups/7/dues/-5/confirm'] = { data: null };
  await show();
  await press(/^确认收到/);
  expect(written()).toMatchObject([['POST /groups/7/dues/-5/confirm']]);
});

test('who has paid one person says so of that one alone', async () => {
  // Two debts to different people, 8 to user 12 and 5 to user 13. The label with ¥5.00 picks the
  // second, and the single recorded write must name that payee and that amount.
  const claim = { paymentId: null, payeeUserId: 13, amount: 5, saidPaid: false, received: false };
  const owing = { ...settlement, myClaims: [{ ...claim, payeeUserId: 12, amount: 8 }, claim] };
  server.answers['GET /groups/7/settlement'] = { data: owing };
  server.answers['POST /groups/7/dues/1/say-paid?to=13&amount=5'] = { data: null };
  await show();
  await press('我付了 ¥5.00');
  expect(written()).toMatchObject([['POST /groups/7/dues/1/say-paid?to=13&amount=5']]);
});

// A string is the expected mistake, an object the expected share. Against 12.5 a share of 13 is
// too big, while 12.5 and 0 are both allowed as the limits. A blank share counts as not given, and
// an even split ignores the 3 left in the field.
test.each([
  [{ amount: '0' }, 'ms.gdet.amountInvalid'],
  [{ amount: '12.5', split: 'mine', share: '-1' }, 'ms.gdet.shareInvalid'],
  [{ amount: '12.5', split: 'mine', share: '13' }, 'ms.gdet.shareTooBig'],
  [{ amount: '12.5', split: 'mine', share: '12.5' }, { my_share: 12.5 }],
  [{ amount: '12.5', split: 'mine', share: '0' }, { my_share: 0 }],
  [{ amount: '12.5', split: 'mine', share: ' ' }, { my_share: undefined }],
  [{ amount: '12.5', split: 'even', share: '3' }, { my_share: undefined }],
])('the entry %j gives %j', (typed, wanted) => {
  const fields = { ...emptyEntry(), ...typed } as ReturnType<typeof emptyEntry>;
  // mistakesIn reports at most one mistake, so the first value is the whole result; for an empty
  // object it is undefined.
  const [mistake] = Object.values(mistakesIn(fields));
  if (typeof wanted === 'string') expect(mistake).toBe(wanted);
  else expect([mistake, draftOf(fields).my_share]).toEqual([undefined, wanted.my_share]);
});
