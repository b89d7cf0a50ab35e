import type { CaseCard } from '../../../contract/cases';
import { isFutureDateTime, shortDay } from '../../core/dates';

export const isClosed = ({ status }: Pick<CaseCard, 'status'>) =>
  status === 'done' || status === 'cancelled';

/** The key of what is said of a card's state. One that was given to somebody isn't taken, but not free either. */
export const stateOf = ({ status, assignee_name }: CaseCard) =>
  status === 'open' && assignee_name ? 'sh2.case.stGiven' : STATES[status];

const STATES: Readonly<Record<CaseCard['status'], string>> = {
  open: 'sh2.case.stOpen',
  accepted: 'sh2.case.stAccepted',
  doing: 'sh2.case.stDoing',
  declined: 'sh2.case.stDeclined',
  done: 'sh2.case.stDone',
  cancelled: 'sh2.case.stCancelled',
};

/** The day by which a thing has to be done, as briefly as the year allows; "" without one. */
export const dueDay = ({ due_at }: CaseCard) => shortDay(due_at) || (due_at ?? '').slice(5, 10);

/** What the user can do with a card; whether that still holds the server decides. */
export function offersFor({ status, assignee_user_id }: CaseCard, userId: number | undefined) {
  const isTaken = status === 'accepted' || status === 'doing';
  return {
    take: status === 'open' || status === 'declined',
    finish: isTaken,
    begin: status === 'accepted',
    /** To name who is on it, be reminded of it, or cancel it. */
    change: !isClosed({ status }),
    decline: isTaken && userId !== undefined && assignee_user_id === userId,
  };
}

/** A reminder of a card. It rings when the card is due, a bare day in its morning; what is past never rings. */
export function reminderOfCase({ id, title, due_at }: CaseCard, now = new Date()) {
  const due = (due_at ?? '').slice(0, 16).replace('T', ' ');
  const rings = due.length === 10 ? `${due} 08:00` : due;
  return {
    title: title.trim().slice(0, 100),
    remind_at: isFutureDateTime(rings, now) ? due : null,
    remark: `事卡#${id}`,
  };
}
