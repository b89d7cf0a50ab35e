/*
 * Renders an avatar whose photo request is answered with 404, then rerenders it with other members
 * and versions to see when it asks again and what stands in for the photo.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import type { FamilyMember } from '../../contract/people';
import { setToken } from '../core/net/session';
import { Avatar } from './Avatar';

const member = (userId: number, nickname: string, photoVersion: number): FamilyMember => ({
  user_id: userId,
  nickname,
  username: '',
  role: 'member',
  isSelf: false,
  has_photo: true,
  photo_version: photoVersion,
});

test('a photo that fails leaves the initial until there is another photo or member', async () => {
  const asked = vi.fn(async (_url: string) => new Response('', { status: 404 }));
  vi.stubGlobal('fetch', asked);
  await setToken('mine');
  const { rerender } = render(<Avatar member={member(7, '小满', 1)} />);
  const show = (next: FamilyMember, size?: number) =>
    act(async () => rerender(<Avatar member={next} size={size} />));

  // Same member and version, so the key stays, the failure is remembered and no second request
  // goes out. The letter follows the size: 52 * 0.42 = 21.84, rounded to 22.
  await show(member(7, '小满', 1), 52);
  expect(asked).toHaveBeenCalledTimes(1);
  expect(screen.getByText('小').style.fontSize).toBe('22px');
  await show(member(7, '小满', 2));
  await show(member(8, '', 2));
  expect(asked.mock.calls.map(([url]) => url.replace(/.*api/, ''))).toEqual([
    '/users/7/avatar?v=1',
    '/users/7/avatar?v=2',
    '/users/8/avatar?v=2',
  ]);
  // The last member has neither nickname nor username, so the dot takes the initial's place.
  expect(screen.getByText('·')).toBeTruthy();
});
