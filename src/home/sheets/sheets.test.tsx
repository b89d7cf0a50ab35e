/*
 * Runs the calls that sheets are given against a real shell, then draws the sheet host around one.
 * The first three tests render nothing: they call a function from `createOwnCalls` or
 * `createSheetCalls` and read the store. The last two replace a loader in `SHEETS`, so that a
 * sheet's script arrives or fails when the test wants it to. Timers are fake, so the pause after
 * closing passes only when a test advances them.
 */
import { act, render, screen, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DeletionReceiptsSheet } from '../../account/receiptsSheet/DeletionReceiptsSheet';
import type { SheetKey } from '../../core/places';
import { fakeServer } from '../../testServer';
import { takeBackPress } from '../../ui/kit/backLayers';
import { WindowTop } from '../../ui/kit/windowTop';
import { HomeToast } from '../frame/HomeToast';
import { createShell } from '../shell/createShell';
import { ShellContext } from '../shell/ShellContext';
import { SHEETS } from './registry';
import { SheetHost } from './SheetHost';
import { createOwnCalls, createSheetCalls } from './sheetProps';

beforeEach(() => {
  vi.useFakeTimers();
  fakeServer({});
});
afterEach(() => {
  vi.useRealTimers();
});

function start(key: SheetKey) {
  const [shell] = createShell(vi.fn());
  shell.navigation.showSheet(key);
  // The spy sits on the talk object itself. The sheet calls look `sayText` up there only when they
  // run, so they reach the spy.
  const sayText = vi.spyOn(shell.talk, 'sayText').mockResolvedValue();
  const shared = createSheetCalls(shell);
  return { own: createOwnCalls(shell), shared, now: shell.store.getState, sayText };
}

test('a sheet that leads to another one slides away first', () => {
  const { own, now } = start('installments');
  own.installments.onGoCards();
  expect(now().openSheet).toBeNull();
  vi.advanceTimersByTime(250);
  expect(now().openSheet?.key).toBe('cards');
});

test('repaying says the sentence on the talk page', () => {
  const { own, now, sayText } = start('settlement');
  own.settlement.onRepay({ name: '小满', amount: 50 });
  expect(now()).toMatchObject({ openSheet: null, page: 'home', mode: 'simple' });
  // Page, mode and sheet change at once; `closeThen` holds only the sentence back, for 250 ms.
  expect(sayText).not.toHaveBeenCalled();
  vi.advanceTimersByTime(250);
  expect(sayText).toHaveBeenCalledWith('记一笔 还款 小满 50 元');
});

test('a thing done closes its sheet, loads the pages again and says so', () => {
  const { shared, now } = start('reminders');
  shared.onItemDone();
  expect(now()).toMatchObject({ openSheet: null, refreshKey: 1, homeToast: { text: '办了' } });
});

function show() {
  const [shell] = createShell(vi.fn());
  render(
    <ShellContext value={shell}>
      <WindowTop value={<HomeToast />}>
        <SheetHost />
      </WindowTop>
    </ShellContext>,
  );
  return shell;
}

test('the line of the shell shows above an open sheet', async () => {
  vi.spyOn(SHEETS, 'drec').mockResolvedValue(DeletionReceiptsSheet);
  const { layers, navigation } = show();
  // Async, so that the loader's promise settles and the sheet is drawn before the dialog is looked
  // for.
  await act(async () => {
    navigation.showSheet('drec');
    layers.showHomeToast('办了');
  });
  expect(within(screen.getByRole('dialog')).getByText('办了')).toBeTruthy();
});

test('a sheet whose script is on its way can be given up; one that never comes says so', async () => {
  let fail = () => {};
  const script = new Promise<never>((_, reject) => {
    fail = () => reject(new Error('offline'));
  });
  vi.spyOn(SHEETS, 'pin').mockReturnValue(script);
  const { navigation, store } = show();
  act(() => navigation.showSheet('pin'));
  act(() => void takeBackPress());
  expect(store.getState().openSheet).toBeNull();

  // Both showings wait for the same promise. The first was given up while it was pending; the
  // rejection now meets an open sheet, which closes with a toast.
  act(() => navigation.showSheet('pin'));
  await act(async () => fail());
  expect(store.getState()).toMatchObject({
    openSheet: null,
    homeToast: { text: '没打开，看看网络再试一次' },
  });
});
