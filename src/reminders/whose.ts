import type { Reminder } from '../../contract/reminders';
import { fill, t } from '../i18n/i18n';
import { personName } from '../i18n/personName';
import { ask } from '../ui/kit/Dialog';

type Owned = Pick<Reminder, 'title' | 'whose'>;

/** "小雨的" in the row of another member's reminder; null for the user's own. */
export const whoseText = ({ whose }: Pick<Owned, 'whose'>): string | null =>
  whose ? fill(t('ms.rem.whose'), { who: whose }) : null;

/** "小雨点的" for what another member has closed in place of whose it was; null for the rest. */
export function closedByText({ closed_by }: Pick<Reminder, 'closed_by'>): string | null {
  const who = personName(closed_by);
  return who ? fill(t('ms.rem.closedBy'), { who }) : null;
}

/** The title, with whose reminder it is where a row has no other place for that. */
export const titleOf = (reminder: Owned): string =>
  [whoseText(reminder), reminder.title].filter(Boolean).join(' · ');

const STEPS = {
  finish: { effect: 'ms.rem.othersDone', confirm: 'ms.rem.btnDone' },
  cancel: { effect: 'ms.rem.othersCancelled', confirm: 'ms.rem.deleteConfirm' },
  move: { effect: 'ms.rem.othersMoved', confirm: 'ms.rem.btnEdit' },
};

/** Goes on with a change of a reminder; with one of another member's only when the user means it. */
export async function ifMeant(step: keyof typeof STEPS, { title, whose }: Owned, go: () => void) {
  const { effect, confirm } = STEPS[step];
  const isMeant =
    !whose ||
    (await ask({
      title: fill(t('ms.rem.othersAsk'), { who: whose }),
      message: fill(t(effect), { title }),
      confirm: t(confirm),
      cancel: t('ms.rem.cancel'),
      danger: step === 'cancel',
    }));
  if (isMeant) go();
}
