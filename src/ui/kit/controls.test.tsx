/*
 * Draws the small controls of the kit and checks what a user or a screen reader gets from them:
 * names, colours, calls and cues. `feedback` is one mock that the tests share, so its calls are
 * cleared before each of them; the language that `setLocale` sets outlives a test in the same way.
 * Where a state has to change, `rerender` gives new props to the same control, so that what it
 * held before, such as the focus or a press, is still there.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { feedback } from '../../core/feedback';
import { setLocale } from '../../i18n/i18n';
import { tokensLight } from '../theme/tokens';
import { BigBtn } from './BigBtn';
import { Button } from './Button';
import { Chip } from './Chip';
import { ConfirmBar } from './ConfirmBar';
import { DetailField } from './DetailField';
import { EmptyState } from './EmptyState';
import { FormField } from './FormField';
import { ListRow } from './ListRow';
import { PressableScale } from './PressableScale';
import { riseDelay } from './riseDelay';
import { StitchBar } from './StitchBar';

// Vitest lifts this above the imports, so the controls too get the mock when they load.
vi.mock('../../core/feedback', () => ({ feedback: vi.fn() }));

beforeEach(() => vi.clearAllMocks());
// A control left over from the test before would make `getByRole('button')` find two and throw.
afterEach(cleanup);

/** A colour as the browser tells it back. */
function asComputed(color: string): string {
  // The browser rewrites colours, for example hex as `rgb(…)`, so a token has to go the same way
  // before it can equal a computed style.
  const probe = document.createElement('div');
  probe.style.color = color;
  return probe.style.color;
}

test('a button gives its cue before it acts', () => {
  const events: string[] = [];
  // Cue and action write into one list, which shows their order; two separate mocks would show
  // only that both ran.
  vi.mocked(feedback).mockImplementation((kind) => events.push(`cue ${kind}`));
  render(<Button label="存" onPress={() => events.push('act')} />);
  screen.getByRole('button', { name: '存' }).click();
  expect(events).toEqual(['cue tap', 'act']);
});

test.each([
  ['without an action', { onPress: undefined }],
  ['while disabled', { disabled: true }],
  ['while its action runs', { loading: true }],
])('a button %s gives no cue and does nothing', (_, props) => {
  const act = vi.fn();
  // The row is spread last, so `onPress: undefined` takes `act` away again.
  render(<Button label="存" onPress={act} {...props} />);
  screen.getByRole('button').click();
  expect(act).not.toHaveBeenCalled();
  expect(feedback).not.toHaveBeenCalled();
});

test('the press motion fades a surface from the opacity that it has', () => {
  render(
    <PressableScale
      accessibilityLabel="面"
      style={({ pressed }) => ({ opacity: pressed ? 0.5 : 1 })}
    />,
  );
  const surface = screen.getByRole('button');
  expect(getComputedStyle(surface).opacity).toBe('1');
  fireEvent.keyDown(surface, { key: 'Enter' });
  // Less than the 0.5 that the style gives while pressed: the motion's own fade comes on top of
  // the style and doesn't replace it.
  expect(Number(getComputedStyle(surface).opacity)).toBeCloseTo(0.46);
  fireEvent.keyUp(surface, { key: 'Enter' });
  expect(getComputedStyle(surface).opacity).toBe('1');
});

test('a surface that is disabled under the finger is not held any more', () => {
  const held = { opacity: 0.5 };
  const { rerender } = render(<PressableScale accessibilityLabel="面" pressedStyle={held} />);
  const surface = screen.getByRole('button');
  fireEvent.keyDown(surface, { key: 'Enter' });
  // No `keyUp` was sent, so being disabled has to end the press by itself.
  rerender(<PressableScale accessibilityLabel="面" pressedStyle={held} disabled />);
  expect(getComputedStyle(surface).opacity).toBe('1');
});

test('the blocks of a list rise one after the other, from the ninth on together', () => {
  // Each block adds 40: the one at index 3 waits 3 × 40 = 120. The index is held between 0 and 8,
  // so -2 gives 0 and 20 gives 8 × 40 = 320.
  expect([-2, 0, 3, 8, 9, 20].map(riseDelay)).toEqual([0, 0, 120, 320, 320, 320]);
});

test('a row is spoken by the texts that it has', () => {
  const press = vi.fn();
  render(
    <>
      <ListRow title="现金" value="¥3.00" onPress={press} chevron selected />
      <ListRow title="零钱" sub="抽屉里" badge="默认" value="¥1.00" onPress={press} />
      <DetailField k="时间" v="今天" onPress={press} />
      <DetailField k="重复" v="每天" />
    </>,
  );
  const names = screen.getAllByRole('button').map((row) => row.getAttribute('aria-label'));
  // The badge is spoken before the line under the title, and the chevron not at all. The last
  // field has no `onPress`, so it is no button and gives no name.
  expect(names).toEqual(['现金，¥3.00', '零钱，默认，抽屉里，¥1.00', '时间，今天，可更改']);
  // `getByText` throws when it finds nothing, so this checks that the selected row shows its tick,
  // which its name leaves out.
  screen.getByText('✓');
});

test('an empty state needs both a label and an action for its button', () => {
  render(<EmptyState title="空" actionLabel="加" />);
  expect(screen.queryByRole('button')).toBeNull();
});

test('the look of an error wins over the focus, and its line over the hint', () => {
  const { rerender } = render(
    <FormField label="金额" value="1" onChangeText={vi.fn()} hint="写个数" />,
  );
  const field = screen.getByLabelText('金额');
  const border = () => getComputedStyle(field.parentElement as Element).borderTopColor;
  act(() => field.focus());
  expect(border()).toBe(asComputed(tokensLight.primary));
  // The field still has the focus here, so both looks apply and the error's has to win.
  rerender(<FormField label="金额" value="1" onChangeText={vi.fn()} hint="写个数" error="不对" />);
  expect(border()).toBe(asComputed(tokensLight.dangerBorder));
  screen.getByText('不对');
  expect(screen.queryByText('写个数')).toBeNull();
});

test('a field can be emptied while it holds a text and takes input', () => {
  const change = vi.fn();
  const { rerender } = render(<FormField value="茶" onChangeText={change} clear />);
  screen.getByLabelText('清空').click();
  expect(change).toHaveBeenCalledWith('');
  expect(feedback).toHaveBeenCalledWith('select');
  // `clear` stays set in both cases; the empty value or the lock alone takes the button away.
  for (const props of [{ value: '' }, { value: '茶', editable: false }]) {
    rerender(<FormField onChangeText={change} clear {...props} />);
    expect(screen.queryByLabelText('清空')).toBeNull();
  }
});

test('a field for numbers asks for the decimal keypad, whatever else is asked for', () => {
  render(
    <FormField
      label="钱"
      value=""
      onChangeText={vi.fn()}
      kind="number"
      keyboardType="number-pad"
    />,
  );
  expect(screen.getByLabelText('钱').getAttribute('inputmode')).toBe('decimal');
});

test('a chip tells whether it is chosen and is silent while disabled', () => {
  const press = vi.fn();
  const { rerender } = render(<Chip label="买菜" on onPress={press} />);
  const chip = screen.getByRole('button', { name: '买菜' });
  expect(chip.getAttribute('aria-pressed')).toBe('true');
  chip.click();
  rerender(<Chip label="买菜" on disabled onPress={press} />);
  chip.click();
  // The one call comes from the click before `disabled`; the second click adds neither an action
  // nor a cue.
  expect(press).toHaveBeenCalledTimes(1);
  expect(feedback).toHaveBeenCalledTimes(1);
});

test('a busy question says that it works and can be neither confirmed nor left', () => {
  const answer = vi.fn();
  render(<ConfirmBar text="删掉吗？" busy onCancel={answer} onConfirm={answer} />);
  // Finding the second button by this name is itself the check that the confirm button says it
  // works.
  for (const name of ['算了', '处理中…']) screen.getByRole('button', { name }).click();
  expect(answer).not.toHaveBeenCalled();
});

test('the large button speaks the language in force', () => {
  render(<BigBtn label="存" loading />);
  // The button is already drawn, so it has to follow the change by itself.
  act(() => setLocale('en'));
  screen.getByText('Processing…');
  // Puts back the language that the other tests look for.
  act(() => setLocale('zh'));
});

// Half of 22 is 11; values outside 0 to 100 count as the nearer end.
test.each([
  [50, 11],
  [150, 22],
  [-5, 0],
])('a bar at %s fills %s of 22 stitches', (value, filled) => {
  render(<StitchBar value={value} />);
  const stitches = [...screen.getByRole('progressbar').children];
  const color = asComputed(tokensLight.primary);
  expect(stitches.filter((s) => getComputedStyle(s).backgroundColor === color)).toHaveLength(
    filled,
  );
});

test('what is typed into a field for numbers takes the place of a zero', () => {
  const onChangeText = vi.fn();
  render(<FormField kind="number" label="额度" value="0" onChangeText={onChangeText} />);
  // The owner keeps giving '0', so each text is typed over a zero. A leading zero goes when a
  // digit follows it: '02' becomes '2' and '00' becomes '0', while '0.5' stays.
  for (const value of ['02', '0.5', '100', '00']) {
    fireEvent.change(screen.getByLabelText('额度'), { target: { value } });
  }
  expect(onChangeText.mock.calls.flat()).toEqual(['2', '0.5', '100', '0']);
});
