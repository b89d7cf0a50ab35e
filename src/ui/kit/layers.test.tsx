/*
 * Opens sheets, pages, papers and questions over each other and checks how they are left: in which
 * order, after what time, and where the focus goes. Back presses go in through `takeBackPress`,
 * which asks the layers that are drawn at that moment, so a redraw has to be finished before the
 * next press. Closing is timed, and the clock is a fake one that moves only when a test lets time
 * pass. `onClose` asks the owner to take a layer away, whereas `onClosed` tells that it has left.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Pressable, Text, TextInput } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ActionSheet } from './ActionSheet';
import { BottomPaper } from './BottomPaper';
import { takeBackPress, useScreenBack } from './backLayers';
import { ask, DialogHost } from './Dialog';
import { PaperFoot } from './PaperFoot';
import { PushPage } from './PushPage';
import { Sheet } from './Sheet';
import { closesSheet } from './sheetDrag';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Inside `act`, so that what the timers change is drawn before the next line reads the page.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

function back(): boolean {
  // `act` doesn't hand on what its callback finds, so the answer is carried out in a variable.
  let taken = false;
  act(() => {
    taken = takeBackPress();
  });
  return taken;
}

/** Shows the layers that are named; closing one takes its name away. */
function Layers({ start, log }: { start: string; log: (line: string) => void }) {
  // A name can hold no space, since `start` is split there. The paper titled 'home paper' is
  // opened by 'note', through the `visible` that follows its spread props.
  const [open, setOpen] = useState(start.split(' '));
  const layer = (name: string) => ({
    visible: open.includes(name),
    title: name,
    onClosed: () => log(`${name} gone`),
  });
  // Logs the name first, then drops it from the newest state, so closing one layer never brings
  // back another.
  const close = (name: string) => () => {
    log(name);
    setOpen((before) => before.filter((other) => other !== name));
  };
  // With 0 steps the screen is no layer at all, and a press that finds nothing above it comes back
  // as not taken.
  useScreenBack(open.includes('screen') ? 1 : 0, close('screen'));
  return (
    <>
      <BottomPaper
        {...layer('home paper')}
        visible={open.includes('note')}
        onClose={close('note')}
      />
      <Sheet
        {...layer('sheet')}
        onClose={close('sheet')}
        overlay={
          <PushPage {...layer('page')} onBack={close('page')}>
            <BottomPaper {...layer('paper')} onClose={close('paper')} />
          </PushPage>
        }
      >
        <Sheet {...layer('detail')} onClose={close('detail')} />
        <ActionSheet
          {...layer('choice')}
          items={[]}
          onPick={close('choice')}
          onClose={close('choice')}
        />
      </Sheet>
    </>
  );
}

// What counts is how the layers are stacked, not their order in `start`: in the last row the
// choice goes before the page, though the page is named after it.
test.each([
  ['sheet page paper', 'paper, page, sheet'],
  ['screen note sheet detail', 'detail, sheet, note, screen'],
  ['sheet choice page', 'choice, page, sheet'],
])('back presses take %s apart from the top', (start, order) => {
  const log = vi.fn();
  render(<Layers start={start} log={log} />);
  const taken: boolean[] = [];
  // `<=` gives one press more than there are layers: with three of them the fourth must be
  // refused, and none before it.
  for (let press = 0; press <= order.split(', ').length; press += 1) {
    taken.push(back());
    // A sheet swallows presses until it has slid away, so each layer gets the time to leave before
    // the next press.
    pass(300);
  }
  // Leaves the requests to close; the reports of `onClosed` come at times of their own.
  const lines = log.mock.calls.flat().filter((line) => !line.endsWith('gone'));
  expect(lines.join(', ')).toBe(order);
  expect(taken.at(-1)).toBe(false);
  expect(taken.slice(0, -1)).not.toContain(false);
});

test('a sheet closes once, after it has slid away, and swallows presses on its way', () => {
  const onClose = vi.fn();
  const { rerender } = render(<Sheet visible title="家庭预算" onClose={onClose} />);
  const close = screen.getByRole('button', { name: '关闭' });
  fireEvent.click(close);
  fireEvent.click(close);
  // The press counts as taken, so the app isn't left, but it must not lead to a second `onClose`.
  expect(back()).toBe(true);
  // At 219 ms the sheet is still on its way and its owner has heard nothing.
  pass(219);
  expect(onClose).not.toHaveBeenCalled();
  pass(400);
  expect(onClose).toHaveBeenCalledTimes(1);

  rerender(<Sheet visible={false} title="家庭预算" onClose={onClose} />);
  expect(screen.queryByRole('dialog')).toBeNull();
  pass(400);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a sheet whose owner keeps it open comes back and can be closed again', () => {
  const onClose = vi.fn();
  render(<Sheet visible title="删除账号" onClose={onClose} />);
  back();
  // Covers the way out and the way back in, so that the second press meets a sheet at rest and
  // isn't swallowed.
  pass(600);
  back();
  pass(600);
  expect(onClose).toHaveBeenCalledTimes(2);
  const panel = screen.getByRole('dialog').children[1];
  expect(panel).toHaveProperty('style.transform', 'translateY(0px)');
});

test('a field keeps the focus when its sheet scrolls to it, and loses it to a drag', () => {
  render(
    <Sheet visible title="记一笔" onClose={vi.fn()}>
      <Text>今天</Text>
      <TextInput />
    </Sheet>,
  );
  const field = screen.getByRole('textbox');
  act(() => field.focus());
  fireEvent.scroll(field.parentElement?.parentElement as Element);
  // It depends on where the finger moves: on the field itself the focus stays, on the text beside
  // it the focus goes.
  fireEvent.touchMove(field);
  expect(document.activeElement).toBe(field);
  fireEvent.touchMove(screen.getByText('今天'));
  expect(document.activeElement).not.toBe(field);
});

test('the focus finds back when the layer that had it is gone', () => {
  const show = (open: string) => (
    <>
      <Pressable role="button" aria-label="更多" />
      <Sheet visible={open === 'menu'} title="菜单" onClose={vi.fn()}>
        <TextInput />
      </Sheet>
      <Sheet visible={open === 'page'} title="小票" onClose={vi.fn()} />
    </>
  );
  const { rerender } = render(show(''));
  const opener = screen.getByRole('button', { name: '更多' });
  act(() => opener.focus());
  rerender(show('menu'));
  act(() => screen.getByRole('textbox').focus());
  // The menu goes in the same step in which the page comes, so the page finds the menu's field as
  // its opener. That field is gone when the page closes, and the search goes on from the menu to
  // what had opened it, the button.
  rerender(show('page'));
  expect(document.activeElement).toBe(screen.getByRole('dialog'));
  rerender(show(''));
  expect(document.activeElement).toBe(opener);
});

test('the chevron asks the owner where it wants to be asked, the other ways close', () => {
  const onClose = vi.fn();
  const onBackPress = vi.fn();
  render(
    <Sheet
      visible
      title="类别顺序"
      onBack
      onBackPress={onBackPress}
      onClose={onClose}
      right={<Text>保存</Text>}
    />,
  );
  // Without the close text the chevron is the only button of that name.
  fireEvent.click(screen.getByRole('button', { name: '关闭' }));
  // Longer than a sheet takes to leave, so an `onClose` set off by the chevron would have arrived
  // by now.
  pass(400);
  expect(onBackPress).toHaveBeenCalledTimes(1);
  expect(onClose).not.toHaveBeenCalled();
  back();
  pass(400);
  expect(onClose).toHaveBeenCalledTimes(1);
});

// The rows stand close to the limits. A slow drag down closes from 121 on, a fast one after only
// 20. Sideways 91 is enough, to the left too, but 90 is not, even at a speed of 700 that would
// close a drag straight down. 110 by 100 stays open although 110 is more than 91, since it goes
// down almost as far as it goes sideways.
test.each([
  { drag: 'slowly down', dx: 0, dy: 120, speed: 100, closes: false },
  { drag: 'slowly down', dx: 0, dy: 121, speed: 100, closes: true },
  { drag: 'a flick', dx: 0, dy: 20, speed: 601, closes: true },
  { drag: 'a flick up', dx: 0, dy: -80, speed: -900, closes: false },
  { drag: 'sideways', dx: 90, dy: 20, speed: 700, closes: false },
  { drag: 'sideways', dx: -91, dy: 75, speed: 0, closes: true },
  { drag: 'aslant', dx: 110, dy: 100, speed: 0, closes: false },
])('$drag by $dx, $dy at $speed closes: $closes', ({ dx, dy, speed, closes }) => {
  expect(closesSheet(dx, dy, speed)).toBe(closes);
});

test.each([
  ['paper', BottomPaper],
  ['page', PushPage],
])('a %s keeps its content until it has left, and says so only then', (_, Layer) => {
  const onClosed = vi.fn();
  const show = (visible: boolean) => (
    <Layer visible={visible} title="还一笔" onClosed={onClosed}>
      <Text>林阿姨</Text>
    </Layer>
  );
  const { rerender } = render(show(true));
  rerender(show(false));
  // One millisecond before the layer has left, its content must still be there.
  pass(239);
  screen.getByText('林阿姨');
  // Shown again halfway out: the departure that was under way must not be reported later, however
  // long one waits.
  rerender(show(true));
  pass(600);
  expect(onClosed).not.toHaveBeenCalled();
  rerender(show(false));
  pass(240);
  expect(onClosed).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('林阿姨')).toBeNull();
});

test('the foot of a paper stands outside what scrolls, as it was last drawn, and goes with its form', () => {
  const show = (foot: string | null) => (
    <BottomPaper visible title="新账户">
      <Text>名字</Text>
      {foot && (
        <PaperFoot>
          <Text>{foot}</Text>
        </PaperFoot>
      )}
    </BottomPaper>
  );
  const { rerender } = render(show('记上'));
  rerender(show('正在记'));
  // The foot is written among the paper's children but drawn elsewhere, so the parent of the
  // form's text must not contain it.
  const scrolls = screen.getByText('名字').parentElement;
  expect(scrolls?.contains(screen.getByText('正在记'))).toBe(false);
  expect(screen.queryByText('记上')).toBeNull();
  // The paper itself stays open; the foot has to go because the part of the form that held it is
  // gone.
  rerender(show(null));
  expect(screen.queryByText('正在记')).toBeNull();
});

test('a list of choices stays until its owner closes it', () => {
  const onPick = vi.fn();
  const onClose = vi.fn();
  const items = [
    { key: '7', label: '林阿姨' },
    { key: '8', label: '已还清', disabled: true },
  ];
  render(
    <ActionSheet visible items={items} subtitle="哪一笔？" onPick={onPick} onClose={onClose} />,
  );
  expect(screen.queryByText('哪一笔？')).toBeNull();
  fireEvent.click(screen.getByRole('button', { name: '已还清' }));
  fireEvent.click(screen.getByRole('button', { name: '林阿姨' }));
  // Nobody took `visible` away, so the same choice can be picked again; the disabled one is never
  // reported.
  fireEvent.click(screen.getByRole('button', { name: '林阿姨' }));
  expect(onPick.mock.calls).toEqual([['7'], ['7']]);
  fireEvent.click(screen.getByRole('button', { name: '取消' }));
  // No time passes after either way out: this list asks its owner at once, while a `Sheet` slides
  // away first.
  back();
  expect(onClose).toHaveBeenCalledTimes(2);
});

test('questions are asked one after the other, and a back press says no', async () => {
  render(<DialogHost />);
  const answers: boolean[] = [];
  // Both are asked before either is answered, so the second has to wait for its turn.
  act(() => {
    void ask({ title: '要退出登录吗？', confirm: '退出', cancel: '先不退' }).then((yes) =>
      answers.push(yes),
    );
    void ask({ title: '删掉吗？', confirm: '删掉', danger: true }).then((yes) => answers.push(yes));
  });
  screen.getByRole('dialog', { name: '要退出登录吗？' });
  // The async `act` also lets the promise's `then` run, so the first answer is noted and the
  // second question drawn before the click.
  await act(async () => takeBackPress());
  await act(async () => fireEvent.click(screen.getByRole('button', { name: '删掉' })));
  expect(answers).toEqual([false, true]);
  // The answer is given before the dialog has left, so its absence can be checked only after this
  // time.
  pass(300);
  expect(screen.queryByRole('dialog')).toBeNull();
});
