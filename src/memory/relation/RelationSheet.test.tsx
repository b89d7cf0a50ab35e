/*
 * Runs the whole relation sheet against a fake server and checks what a save sends. Both tests
 * change the server's answers between opening the sheet and saving, so that the profile on screen
 * and the one on the server differ. The bodies of the recorded calls are what is compared in the
 * end.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { refreshShown } from '../../core/net/shown';
import { fakeServer } from '../../testServer';
import { RelationSheet } from './RelationSheet';

// Vitest moves this call above the imports, so the sheet's modules already get the replacement
// when they load.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = { onClose: vi.fn(), onUnauthorized: vi.fn() };
/**
 * Builds an answer with five lines in `bottoms`, two more than are shown folded. The fields in
 * `profile` are spread last and win over the defaults.
 */
const overview = (profile: object) => ({
  data: {
    profile: {
      ...{ selfCall: '小安', partnerCall: '', bottoms: ['一', '二', '三', '四', '五'], taboos: [] },
      ...{ style: { len: 'long', catchphrase: '' }, updated_at: '2026-03-05 21:14:00' },
      ...profile,
    },
    trust: { level: 'up', text: '好' },
    mood: { text: '平静' },
    memory: { certain: 0, likely: 0, unsure: 0 },
  },
});

/**
 * The asynchronous `act` lets the promises that the press set off settle, so the next line can
 * look at the result.
 */
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));

// Covers two saves in a row, with an outdated answer arriving around the first and a reread before
// the second.
test('each save sends the whole profile, also after a read that began before the last one', async () => {
  const server = fakeServer({
    'GET /relation/overview': overview({}),
    'PUT /relation/profile': { data: null },
  });
  await act(async () => void render(<RelationSheet visible {...host} />));
  expect(screen.getByText('上次改：2026-03-05')).toBeTruthy();
  expect(screen.queryByText('四')).toBeNull();
  await press('还有 2 条 ›');
  expect(screen.getByText('五')).toBeTruthy();

  let answerLate = (_: ReturnType<typeof overview>) => {};
  server.answers['GET /relation/overview'] = new Promise((resolve) => {
    answerLate = resolve;
  });
  // Starts the read that stays pending while the editor is opened and the first save is made.
  act(() => void refreshShown());
  await press('改，禁忌');
  fireEvent.change(screen.getByLabelText('禁忌 1'), { target: { value: ' 别提体重 ' } });
  await press(/加一条/);
  server.answers['GET /relation/overview'] = 'lost';
  await press('存好');
  await act(async () => answerLate(overview({})));
  expect(screen.getByText('存好了。')).toBeTruthy();

  server.answers['GET /relation/overview'] = overview({ taboos: ['别提体重'] });
  await act(refreshShown);
  await press('改，改称呼');
  fireEvent.change(screen.getByLabelText('她叫你'), { target: { value: '  ' } });
  await press('存好');
  // What the first save must send: the name and the five lines nobody touched, and the new line
  // without its spaces. The blank row that was added is gone, and `updated_at` isn't part of it.
  const sent = {
    ...{ self_call: '小安', partner_call: '', bottoms: ['一', '二', '三', '四', '五'] },
    ...{ taboos: ['别提体重'], style: { len: 'long', catchphrase: '' } },
  };
  // Exactly two saves are expected. The second differs from the first only in `self_call`, where
  // two spaces were trimmed to nothing.
  const saves = server.calls.filter(([call]) => call === 'PUT /relation/profile');
  expect(saves.map(([, body]) => body)).toEqual([sent, { ...sent, self_call: '' }]);
  expect(screen.getByText('称呼改好了。')).toBeTruthy();
});

test('a save keeps what was changed on another phone meanwhile', async () => {
  const server = fakeServer({
    'GET /relation/overview': overview({ bottoms: [] }),
    'PUT /relation/profile': { data: null },
  });
  // The sheet opens with both lists empty. Only afterwards does the server's answer gain a line in
  // `taboos`, which the save has to pick up by itself.
  await act(async () => void render(<RelationSheet visible {...host} />));
  server.answers['GET /relation/overview'] = overview({ bottoms: [], taboos: ['前任'] });
  await press('改，底线');
  fireEvent.change(screen.getByLabelText('底线 1'), { target: { value: '别催我' } });
  await press('存好');
  // The body must hold the line typed here and the one that came from elsewhere.
  const [, sent] = server.calls.find(([call]) => call === 'PUT /relation/profile') ?? [];
  expect(sent).toMatchObject({ bottoms: ['别催我'], taboos: ['前任'] });
});
