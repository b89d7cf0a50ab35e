import { type LaunchShortcut, normalizeInviteCode, normalizeShortcut } from './launchValues';

/** A value of the page's address, which loses it: a reload or a shared address doesn't bring it again. */
function takeFromAddress(name: string): string | null {
  const address = new URL(location.href);
  const value = address.searchParams.get(name);
  if (value === null) return null;
  address.searchParams.delete(name);
  history.replaceState(history.state, '', address);
  return value;
}

export async function takeLaunchInvite(): Promise<string> {
  return normalizeInviteCode(takeFromAddress('invite'));
}

export async function takeLaunchShortcut(): Promise<LaunchShortcut | ''> {
  return normalizeShortcut(takeFromAddress('shortcut'));
}

// In the browser a link always loads the page anew, and then its address has the value.

export const onInviteLink = (_callback: (code: string) => void) => () => {};
export const onShortcut = (_callback: (action: LaunchShortcut) => void) => () => {};
