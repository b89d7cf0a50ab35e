/*
 * Plays the three answers to a proactive item against a fake server: keep it as a case, go on in
 * the chat, or put it away. Keeping is tried twice, first against an error and then with success,
 * to show that a failure leaves the item in place.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { createShell } from '../shell/createShell';
import { ShellContext } from '../shell/ShellContext';
import { FirstWords } from './FirstWords';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const press = (name: string) =>
  act(async () => {
    // The async act lets the promises started by the press settle before the expectations run.
    fireEvent.click(screen.getByRole('button', { name }));
  });

test('what she says first can become a thing to do, lead to the chat, or go', async () => {
  const { answers, calls } = fakeServer({ 'POST /cases': { code: 500, msg: '出错了' } });
  const [{ store, ...shell }] = createShell(vi.fn());
  const proactiveItem = { id: 7, body: '灯'.repeat(130) };
  store.setState({ proactiveItem });
  render(
    <ShellContext value={{ store, ...shell }}>
      <FirstWords />
    </ShellContext>,
  );
  await press('把这句话记成事卡');
  expect(store.getState()).toMatchObject({
    proactiveItem,
    homeToast: { text: '没记上，稍后再试' },
  });
  // The same button now meets a server that accepts the case.
  answers['POST /cases'] = { data: null };
  await press('把这句话记成事卡');
  // The 130 characters of the body are cut to the 120 that a title may have.
  expect(calls).toContainEqual(['POST /cases', { title: '灯'.repeat(120) }]);
  expect(calls).toContainEqual(['POST /proactive/7/outcome', { outcome: 'accepted' }]);
  expect(screen.queryByRole('button')).toBeNull();

  // Puts the item back, since accepting it took it away.
  act(() => store.setState({ proactiveItem }));
  await press('接住这句话，继续聊');
  expect(store.getState()).toMatchObject({ proactiveItem, openSheet: { key: 'chat' } });
  await press('不用了，收起来');
  expect(calls).toContainEqual(['POST /proactive/7/outcome', { outcome: 'rejected' }]);
  expect(store.getState().proactiveItem).toBeNull();
});
