import { type LaunchShortcut, normalizeInviteCode, normalizeShortcut } from './launchValues';
import { takeFromAddress } from './pageAddress';

export async function takeLaunchInvite(): Promise<string> {
  return normalizeInviteCode(takeFromAddress('invite'));
}

export async function takeLaunchShortcut(): Promise<LaunchShortcut | ''> {
  return normalizeShortcut(takeFromAddress('shortcut'));
}

// In the browser a link always loads the page anew, and then its address has the value.

export const onInviteLink = (_callback: (code: string) => void) => () => {};
export const onShortcut = (_callback: (action: LaunchShortcut) => void) => () => {};
