/*
 * Tests how an invitation is worded, shown and sent, and how the answer to the offer is
 * remembered. The screen protection is mocked and the server faked, so the tests can count the
 * calls that the cards make.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { keyValue } from '../../core/store/keyValue';
import { setLocale } from '../../i18n/i18n';
import { fakeServer } from '../../testServer';
import { InviteCard } from './InviteCard';
import { type Invitation, shareMessage } from './invitation';
import { hasSeenInviteGate, markInviteGateSeen, markSoloChoice } from './inviteGate';
import { ShareCard } from './ShareCard';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
/**
 * Calls to vi.mock are lifted above the imports, so the function that the factory below uses must
 * be hoisted too; a plain const wouldn't be set yet.
 */
const secured = vi.hoisted(() => vi.fn());
vi.mock('../../platform/secureScreen', () => ({ canSecure: () => true, setSecure: secured }));

// Answers are stored and the locale is global, and one test switches to English; without this
// reset they would leak into the next test.
beforeEach(async () => {
  await keyValue.clear();
  setLocale('zh');
});

const press = (name: string) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('the message for the family brings its code in the link, that of a group doesn’t', () => {
  // The name looks like a placeholder and a replacement pattern. Both must come out as typed,
  // which would fail if the name were run through a template or String.replace.
  const family: Invitation = { kind: 'family', name: '{n} 和 $&', code: 'K2KZ' };
  expect(shareMessage(family).split('\n')).toEqual([
    '我在用「我家青禾簿」记账，家叫「{n} 和 $&」。',
    '你装上后在「我家」里填邀请码 K2KZ，我们的账就并到一起了 —— 谁花了什么，彼此都看得见。',
    `下载：${location.origin}/?invite=K2KZ`,
  ]);
  setLocale('en');
  // Without a name the first line takes its plain wording, and the last one ends with the address,
  // with no code.
  const trip = shareMessage({ kind: 'trip', name: '', code: 'AB12' }).split('\n');
  expect([trip[0], trip.at(-1)]).toEqual([
    "Let's split this trip.",
    `Download: ${location.origin}`,
  ]);
});

test('the window is protected while a hidden code shows, and no longer once the card has gone', async () => {
  secured.mockClear();
  const card = render(<ShareCard protectedCode kind="family" name="海边" code="K2KZ" />);
  expect(screen.queryByText('K2KZ')).toBeNull();
  await press('显示邀请码');
  expect(screen.getByText('K2KZ')).toBeTruthy();
  await press('点一下遮住');
  await press('显示邀请码');
  card.unmount();
  // Show, hide, show and unmount give these four calls in turn; the card that starts covered adds
  // none.
  expect(secured.mock.calls).toEqual([[true], [false], [true], [false]]);
});

test('the offer is answered once, however often its button is pressed', async () => {
  fakeServer({ 'GET /family/me': { data: { name: '', inviteCode: 'K2KZ' } } });
  // The share promise stays open until the test calls this, which leaves time to press again while
  // the first share is running.
  let closeShare = () => {};
  const share = vi.fn((_: ShareData) => new Promise<void>((resolve) => (closeShare = resolve)));
  vi.stubGlobal('navigator', Object.assign(Object.create(navigator), { share }));
  const onSent = vi.fn();
  await act(async () => void render(<InviteCard onSent={onSent} onSingle={vi.fn()} />));
  await press('发给 TA');
  // The second click comes during the first share. It must start no other, and onSent has to wait
  // until the share is closed.
  fireEvent.click(screen.getByRole('button', { name: '发给 TA' }));
  expect(onSent).not.toHaveBeenCalled();
  await act(async () => closeShare());
  expect([share.mock.calls.length, onSent.mock.calls.length]).toEqual([1, 1]);
  // The server sent an empty name, so the text must hold the default one.
  expect(share.mock.lastCall?.[0].text).toContain('家叫「我的家」');
});

test.each([markInviteGateSeen, markSoloChoice])(
  'either answer ends the offer for good',
  async (mark) => {
    // Both cases use the same store, so this also shows that the answer of the first was cleared
    // before the second.
    expect(await hasSeenInviteGate()).toBe(false);
    await mark();
    expect(await hasSeenInviteGate()).toBe(true);
  },
);
