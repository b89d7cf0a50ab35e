/*
 * Renders the rows of a page and checks what a reader or a screen reader gets from them: the texts
 * of a member, the announced state of a switch, and which rows count as buttons.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { FamRow } from './FamRow';
import { MiniList } from './MiniList';
import { PageRow } from './PageRow';
import { PushRow } from './PushRow';

// An empty nickname falls back to the username, so chen gives the initial c; a member without any
// data still reads as dots.
test.each([
  [{ nickname: '小林', username: 'lin', role: 'owner', isSelf: true }, '小户主 · 我'],
  [{ nickname: '', username: 'chen', role: 'guest' }, 'c成员 · chen'],
  [{}, '·成员 · ·'],
])('the member %o reads %s', (m, text) => {
  const { container } = render(<FamRow m={m} />);
  // The second text is skipped; the initial and the line below it are joined for one comparison.
  const [initial, , sub] = [...container.querySelectorAll('[dir]')].map((e) => e.textContent);
  expect(`${initial}${sub}`).toBe(text);
});

test('a switch is announced with its state and rests while busy', () => {
  const onPress = vi.fn();
  const row = (busy: boolean) => (
    <PushRow label="到点提醒" sub="响一声" on busy={busy} color="#4A6FA5" onPress={onPress} />
  );
  const { rerender } = render(row(false));
  fireEvent.click(screen.getByRole('switch', { name: '到点提醒', checked: true }));
  rerender(row(true));
  // This click on the busy row must not count, so one call stays the total.
  fireEvent.click(screen.getByRole('switch'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('only rows that do something can be pressed', () => {
  const onPress = vi.fn();
  render(
    <>
      <PageRow title="家庭设置" value="" chevron onPress={onPress} />
      <PageRow title={<Text>自己的标题</Text>} value="1" />
      <MiniList
        rows={[
          { label: '合计', value: '¥1.00', onPress },
          { label: '合计', value: '¥2.00' },
        ]}
      />
    </>,
  );
  const buttons = screen.getAllByRole('button');
  expect(buttons.map((button) => button.ariaLabel ?? button.textContent)).toEqual([
    '家庭设置',
    '合计¥1.00 ›',
  ]);
  for (const button of buttons) fireEvent.click(button);
  expect(onPress).toHaveBeenCalledTimes(2);
});
