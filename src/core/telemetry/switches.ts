import { createSetting } from '../store/setting';
import { forgetLastPage, longestInfer, pageViews, today } from './records';

/** On unless the user refused; a read that fails counts as no refusal. */
const createSwitch = (key: string) =>
  createSetting<boolean>({
    key,
    initial: true,
    parse: (stored) => stored !== '0',
    format: (on) => (on ? '1' : '0'),
    onReadFailure: true,
  });

const telemetry = createSwitch('tbk.tel.on');
const netRegion = createSwitch('tbk.tel.net');
let firstRead: Promise<unknown> | undefined;

/** Takes over both stored switches; never fails. */
export async function loadTelemetryPref(): Promise<void> {
  const read = Promise.all([telemetry.load(), netRegion.load()]);
  firstRead ??= read;
  await read;
}

export const telemetryEnabled = telemetry.get;
export const netRegionEnabled = netRegion.get;

/**
 * Runs a step that counts or sends something, unless the user refused; gives its result, or
 * undefined when it didn't run or failed. Waits for the stored answer, so that a refusal holds from
 * the first moment of a start.
 */
export async function whileTelemetryOn<T>(step: () => Promise<T>): Promise<T | undefined> {
  await (firstRead ?? loadTelemetryPref());
  if (!telemetry.get()) return undefined;
  try {
    return await step();
  } catch {
    return undefined;
  }
}

/** Switches counting and reports on or off; off also forgets which pages were seen today. */
export async function setTelemetryEnabled(on: boolean): Promise<void> {
  await telemetry.set(on);
  if (on) return;
  try {
    await pageViews(today()).remove();
    await forgetLastPage();
    await longestInfer.remove();
  } catch {
    // What stays never leaves the phone while the switch is off.
  }
}

/** Switches the report of the kind of network on or off. */
export const setNetRegionEnabled = netRegion.set;
