import { keyValue } from '../../core/store/keyValue';
import { fill, t } from '../../i18n/i18n';
import { notifyNow } from '../../reminders/notifications';
import { pendingSayCount, pendingShotCount } from '../../understand/pending';

const NOTIFICATION = 900_001;
const LAST = 'tbk.notify.pendingAt';
const PAUSE_MS = 6 * 3_600_000;

/** Reminds the user who leaves the app of what was said and not recorded, at most every six hours. */
export async function nudgeAboutPending(): Promise<void> {
  const n = (await pendingSayCount()) + (await pendingShotCount());
  if (n === 0) return;
  const sinceLast = Date.now() - Number((await keyValue.getItem(LAST)) ?? 0);
  if (sinceLast < PAUSE_MS) return;
  const posted = await notifyNow(
    NOTIFICATION,
    fill(t('home.frame.nudge'), { n }),
    t('home.frame.nudgeSub'),
  );
  if (posted) await keyValue.setItem(LAST, String(Date.now()));
}
