import { NativeModules } from 'react-native';
import type { IncomingCall } from './callValues';

/**
 * Has the phone ring at a moment in ms, also when the app is closed by then, in place of an earlier
 * call of the same reminder; false where the phone can't.
 */
export async function armCall(call: IncomingCall, at: number): Promise<boolean> {
  const { id, title, body, dueAt } = call;
  try {
    if (!NativeModules.IncomingCall) return false;
    await NativeModules.IncomingCall.arm(id, title, body, at, dueAt);
    return true;
  } catch {
    return false;
  }
}

/** Takes back the call that a reminder may have; false when that failed. */
export async function disarmCall(id: number): Promise<boolean> {
  try {
    await NativeModules.IncomingCall?.disarm(id);
    return true;
  } catch {
    return false;
  }
}

/** Takes back every call that is to come; false when that failed. */
export async function disarmCalls(): Promise<boolean> {
  try {
    await NativeModules.IncomingCall?.disarmAll();
    return true;
  } catch {
    return false;
  }
}

/** Rings at once and tells whether it did. */
export async function ring({ id, title, body, dueAt }: IncomingCall): Promise<boolean> {
  try {
    return (await NativeModules.IncomingCall?.showNow(id, title, body, dueAt)) === true;
  } catch {
    return false;
  }
}

/** Whether a call may take the whole screen; true where the phone doesn't say. */
export async function canFullScreenCall(): Promise<boolean> {
  try {
    return (await NativeModules.IncomingCall?.canFullScreen?.()) ?? true;
  } catch {
    return true;
  }
}

/** Opens the system's settings for that; false when there are none. */
export async function openFullScreenSettings(): Promise<boolean> {
  try {
    return (await NativeModules.IncomingCall?.openFullScreenSettings?.()) === true;
  } catch {
    return false;
  }
}

/** The call that the app itself has to show; a phone shows its calls over everything by itself. */
export const shownCall = (): IncomingCall | null => null;
export const onShownCall = (_listener: () => void) => () => {};
export const endShownCall = () => {};
