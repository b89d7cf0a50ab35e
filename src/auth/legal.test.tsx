import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { refreshShown } from '../core/net/shown';
import { fakeServer } from '../testServer';
import { LegalConsentGate } from './LegalConsentGate';
import { LegalDocBody } from './LegalDocBody';

vi.mock('../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

afterEach(() => vi.unstubAllGlobals());

const tap = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const doc = (text: string) => ({
  data: {
    version: '1',
    effective_date: '',
    nodes: [{ name: 'h1', children: [{ type: 'text', text }] }],
  },
});

test('only the document asked for last is shown, and a failed one can be read again', async () => {
  let answerLate = (_doc: ReturnType<typeof doc>) => {};
  const { answers } = fakeServer({
    'GET /legal/terms_app?lang=zh': new Promise((resolve) => {
      answerLate = resolve;
    }),
  });
  const { rerender } = render(<LegalDocBody docKey="terms_app" />);
  rerender(<LegalDocBody docKey="privacy_app" />);
  await screen.findByText('这次没读到，检查一下网络再试一次');
  answers['GET /legal/privacy_app?lang=zh'] = doc('隐私');
  tap('重试');
  await screen.findByText('隐私');
  await act(async () => answerLate(doc('协议')));
  expect(screen.queryByText('协议')).toBe(null);
  screen.getByText('v1 · 生效 —');
  screen.getByText('目录（1 节）');
});

const status = (privacy: object, terms: object) => ({
  data: { items: { privacy_app: privacy, terms_app: terms } },
});
const agreements = ({ calls }: ReturnType<typeof fakeServer>) =>
  calls.filter(([call]) => call.startsWith('PUT'));

test('the gate asks for what the number 1 flags, and nothing else', async () => {
  const server = fakeServer({
    'GET /legal/consent': status({ need_major: true }, { need_major: 1, current_version: '2.0' }),
  });
  render(<LegalConsentGate />);
  await screen.findByText('v2.0 · 生效 —');
  expect(screen.queryByText('隐私政策')).toBe(null);

  fireEvent.click(screen.getByRole('checkbox'));
  tap('我读过了');
  await screen.findByText('网络不太好，稍后再试');
  server.answers['PUT /legal/consent/terms_app'] = { data: null };
  tap('我读过了');
  await waitFor(() => expect(screen.queryByText('协议有重要更新')).toBe(null));
  expect(agreements(server)).toEqual(
    Array(2).fill([
      'PUT /legal/consent/terms_app',
      { version: '2.0', agreed: true, source: 'app_login' },
    ]),
  );
});

test('the gate asks the server once, whatever is written meanwhile', async () => {
  const { answers, calls } = fakeServer({ 'GET /legal/consent': status({}, {}) });
  render(<LegalConsentGate />);
  await waitFor(() => expect(calls).toHaveLength(1));
  answers['GET /legal/consent'] = status({ need_major: 1, current_version: '2.0' }, {});
  await act(refreshShown);
  expect(screen.queryByText('协议有重要更新')).toBe(null);
  expect(calls).toHaveLength(1);
});

test('closing the gate agrees to nothing', async () => {
  const server = fakeServer({
    'GET /legal/consent': status({ need_major: 1, current_version: '2.0' }, {}),
  });
  render(<LegalConsentGate />);
  fireEvent.click(await screen.findByText('关闭'));
  await waitFor(() => expect(screen.queryByText('协议有重要更新')).toBe(null));
  expect(agreements(server)).toEqual([]);
});
