import { keyValue } from '../../core/store/keyValue';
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
    `还有 ${n} 句话没记上`,
    '点开「还没记」，一句话就能接着记；没网也没关系，先存着',
  );
  if (posted) await keyValue.setItem(LAST, String(Date.now()));
}
