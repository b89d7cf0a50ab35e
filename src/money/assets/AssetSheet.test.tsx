/*
 * Tests the asset sheet against a fake server, from the press of a button to the request and the
 * text on screen, and then the pure helpers for the form and the facts of a row. The sheet tests
 * share `host` and `server`, which are reset before each test, and change `server.answers` midway
 * to play a refusal, a success or a lost connection.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Asset } from '../../../contract/money';
import { todayParts } from '../../core/dates';
import { useRead } from '../../core/net/useRead';
import { fakeServer } from '../../testServer';
import { AssetSheet } from './AssetSheet';
import { notedOn, worthOf } from './assetFacts';
import { EMPTY_FORM, mistakesIn, newAssetOf } from './assetForm';
import { fetchAssets } from './service';

// Vitest lifts this call above the imports, so the modules under test already load with
// `envelopeCrypto` undefined.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const fridge = {
  id: 1,
  name: '冰箱',
  kind: 'asset',
  amount: 3000,
  createdAt: '2020-03-05 10:00:00',
};
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // The spies in `host` are shared, so their calls must be cleared for `toHaveBeenCalledOnce` to
  // count one test alone.
  vi.clearAllMocks();
  server = fakeServer({ 'GET /assets': { data: { items: [fridge] } } });
});

/**
 * The async `act` lets the promises and state updates started by the press settle before the next
 * expectation.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

/** Stands for a page under the sheet that shows the same things. */
const CountBeneath = () => <Text>{`下面有 ${useRead(fetchAssets).data?.length} 件`}</Text>;

test('a thing that is added shows in the sheet and beneath it, and the host hears of it', async () => {
  await act(async () => {
    render(
      <>
        <CountBeneath />
        <AssetSheet visible {...host} />
      </>,
    );
  });
  await press('往架上放一件');
  // The name is still empty, so the form shows its own mistake; no answer to a POST has been set
  // up yet.
  await press('记下');
  expect(screen.getByText('名字不能空着。')).toBeTruthy();

  fireEvent.change(screen.getByLabelText('名字'), { target: { value: ' 纸巾 ' } });
  server.answers['POST /assets'] = { code: 400, msg: '放不下了' };
  await press('记下');
  expect(screen.getByText('放不下了')).toBeTruthy();
  // A refusal must not cost the user the typed text, spaces included; trimming happens only in the
  // request.
  expect(screen.getByLabelText('名字')).toHaveProperty('value', ' 纸巾 ');

  server.answers['POST /assets'] = { data: null };
  server.answers['GET /assets'] = { data: { items: [{ ...fridge, id: 2, name: '纸巾' }, fridge] } };
  await press('记下');
  // Keeps the bodies of the POST calls in order: first the refused try, then the one that was
  // stored.
  const [refused, stored] = server.calls.flatMap(([call, body]) =>
    call === 'POST /assets' ? [body] : [],
  );
  expect(stored).toEqual({ name: '纸巾', kind: 'asset' });
  expect(stored).toEqual(refused);
  expect(screen.getByText('记下了。')).toBeTruthy();
  expect(screen.getByText('架上有 2 件 · 2 件家当 · 0 件日用')).toBeTruthy();
  expect(screen.getByText('下面有 2 件')).toBeTruthy();
  // Two tries were sent, but only the one that succeeded counts as a change.
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('a thing is taken away after a question, and the login’s end is told to the host', async () => {
  await act(async () => void render(<AssetSheet visible {...host} />));
  await press('更多动作，冰箱');
  await press('拿掉这一件');
  server.answers['DELETE /assets/1'] = { code: 401, msg: '请重新登录' };
  // The refused deletion leaves the question open, which is why the same button can be pressed
  // again below.
  await press('确定删');
  expect(host.onUnauthorized).toHaveBeenCalledOnce();

  server.answers['DELETE /assets/1'] = { data: null };
  server.answers['GET /assets'] = { data: { items: [] } };
  await press('确定删');
  // The row first plays its leaving, so the empty text comes after a pause and has to be waited
  // for.
  expect(await screen.findByText('架上还空着。')).toBeTruthy();
});

test('without a connection the list stays to be read and can’t be changed', async () => {
  const { rerender } = render(<AssetSheet visible {...host} />);
  expect(await screen.findByText('冰箱')).toBeTruthy();
  // Hiding the sheet unmounts its content; showing it again starts a new read, which now finds no
  // connection and falls back to the list kept from the first.
  rerender(<AssetSheet visible={false} {...host} />);
  server.answers['GET /assets'] = 'lost';
  await act(async () => rerender(<AssetSheet visible {...host} />));
  expect(await screen.findByText('没连上网，先看本地的。')).toBeTruthy();
  expect(screen.getByText('冰箱')).toBeTruthy();
  await press('往架上放一件');
  expect(screen.queryByLabelText('名字')).toBeNull();
});

test.each([
  [
    { value: '12.50', count: '3' },
    { amount: 12.5, qty: 3 },
  ],
  [{ value: '', count: '0' }, { qty: 0 }],
  [{ value: '12.505' }, ['value']],
  [{ value: '5.', count: '3.0' }, ['value', 'count']],
  [{ value: '-1', count: 'x' }, ['value', 'count']],
])('the form with %o gives %o', (typed, wanted) => {
  // The typed fields are laid over a form that is otherwise valid, so the outcome depends on them
  // alone.
  const form = { ...EMPTY_FORM, name: '车', ...typed };
  const mistakes = Object.keys(mistakesIn(form));
  // An array names the fields with mistakes, an object the values to be sent. A count of "0" is
  // text that was typed and is sent as 0, while "3.0" fails because only digits are taken.
  if (Array.isArray(wanted)) expect(mistakes).toEqual(wanted);
  else expect([mistakes, newAssetOf(form)]).toEqual([[], { name: '车', kind: 'asset', ...wanted }]);
});

// Something used up shows its count and never its price, an unknown kind without a price falls
// back to its count, and a price of 0 is still a price.
test.each([
  [{ kind: 'consumable', qty: 0, amount: 5 }, '还剩 0 件'],
  [{ kind: 'consumable', amount: 5 }, undefined],
  [{ kind: 'asset', qty: 2 }, undefined],
  [{ kind: 'pet', qty: 2 }, '还剩 2 件'],
  [{ kind: 'asset', amount: 0 }, '¥0.00'],
])('of %o the shelf says %s', (asset, text) => {
  expect(worthOf(asset as unknown as Asset)?.text).toBe(text);
});

test('a day shows its year only when that is another one', () => {
  // Taken from today, so that the first case stays in the current year whenever the test runs.
  const year = todayParts().year;
  const on = (createdAt: string) => notedOn({ createdAt } as Asset);
  expect([`${year}-03-05 10:00`, '2020-03-05', 'soon'].map(on)).toEqual([
    '03-05',
    '2020-03-05',
    '',
  ]);
});
