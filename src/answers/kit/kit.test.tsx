/*
 * Renders an action button and dismissible notes, then checks what ends up in the DOM. The
 * key-value store is emptied before each test, so nothing kept there reaches the next one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { keyValue } from '../../core/store/keyValue';
import { IcAct } from './IcAct';
import { PemmoNote } from './PemmoNote';

beforeEach(() => keyValue.clear());

const settle = () => act(async () => {});

test('a disabled action looks so whatever its variant, and does nothing', () => {
  // This hides the imported act within the test, so the library's act can't be called here.
  const act = vi.fn();
  const label = '删';
  const look = (variant: 'danger' | 'ok', disabled: boolean) => {
    const { container, unmount } = render(
      <IcAct variant={variant} disabled={disabled} onPress={act}>
        {label}
      </IcAct>,
    );
    screen.getByRole('button').click();
    const html = container.innerHTML;
    unmount();
    return html;
  };
  expect(look('danger', true)).toBe(look('ok', true));
  expect(act).not.toHaveBeenCalled();
  expect(look('danger', false)).not.toBe(look('ok', false));
  // Both calls come from the two enabled looks just above; the disabled ones added none.
  expect(act).toHaveBeenCalledTimes(2);
});

test('a note that was put away stays away, the others show', async () => {
  const { unmount } = render(<PemmoNote text="今天" dismissKey="today" />);
  await settle();
  fireEvent.click(screen.getByText('知道了'));
  expect(screen.queryByText('今天')).toBeNull();
  unmount();
  render(
    <>
      <PemmoNote text="今天" dismissKey="today" />
      <PemmoNote text="别的" dismissKey="other" />
      <PemmoNote text="一直在" />
    </>,
  );
  await settle();
  expect(screen.queryByText('今天')).toBeNull();
  expect(screen.getByText('别的')).toBeTruthy();
  // Of the two notes on screen, the one without a dismissKey has no button.
  expect(screen.getAllByText('知道了')).toHaveLength(1);
});
