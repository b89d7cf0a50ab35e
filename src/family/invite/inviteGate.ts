import { keyValue } from '../../core/store/keyValue';

const SENT = 'tbk.inviteGate.done';
const ALONE = 'tbk.inviteGate.solo';

/**
 * Whether the offer to bring somebody in was answered on this phone; yes where that can't be read, so
 * that nobody is asked again and again.
 */
export async function hasSeenInviteGate(): Promise<boolean> {
  try {
    const answers = await Promise.all([ALONE, SENT].map((key) => keyValue.getItem(key)));
    return answers.some((answer) => answer !== null);
  } catch {
    return true;
  }
}

const mark = (key: string) => keyValue.setItem(key, '1').catch(() => {});

/** An invitation was sent. */
export const markInviteGateSeen = () => mark(SENT);

/** The user keeps the ledger alone for now. */
export const markSoloChoice = () => mark(ALONE);
