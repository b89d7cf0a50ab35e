import { takeLaunchInvite } from '../platform/launch';

let seen = '';

/** The invite code of the link that opened the app, or an empty text; it can still be taken. */
export async function seeInvitation(): Promise<string> {
  seen = (await takeLaunchInvite()) || seen;
  return seen;
}

/** `seeInvitation` for the one who answers it: from now on there is none. */
export async function takeInvitation(): Promise<string> {
  const code = await seeInvitation();
  seen = '';
  return code;
}
