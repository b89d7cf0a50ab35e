import type { RelayMessage } from '../../../contract/people';
import { dayDiff, shortDay, splitDateTime } from '../../core/dates';
import { t } from '../../i18n/i18n';
import { isFor } from '../relay';

/** When a note was written, as briefly as the day allows: "昨天 09:05", "03-05 09:05". */
export function writtenAt(createdAt: string): string {
  const time = splitDateTime(createdAt);
  if (!time) return createdAt.slice(5, 16);
  const daysAgo = dayDiff(time.date);
  if (daysAgo === 0) return `${t('ms.relay.today')} ${time.hhmm}`;
  if (daysAgo === 1) return `${t('ms.relay.yesterday')} ${time.hhmm}`;
  return `${shortDay(time.date)} ${time.hhmm}`;
}

/** The key of what has become of a note that the user wrote, or got. */
export function stateOf({ status, ackAt }: RelayMessage, isMine: boolean): string {
  if (!isMine) return ackAt ? 'ms.relay.stInAck' : 'ms.relay.stIn';
  if (status === 'pending') return 'ms.relay.stPending';
  if (status === 'ignored') return 'ms.relay.stIgnored';
  return ackAt ? 'ms.relay.stSentAck' : 'ms.relay.stSentWait';
}

/** What others have delivered to the user, those first that still wait for a word. */
export const receivedOf = (notes: readonly RelayMessage[], userId: number): RelayMessage[] =>
  notes
    .filter((note) => isFor(note, userId))
    .sort((a, b) => Number(Boolean(a.ackAt)) - Number(Boolean(b.ackAt)));
