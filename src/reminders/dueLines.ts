import { createKept, parseMap } from '../core/store/kept';

const AGAIN_MS = 86_400_000;
const KEPT_MS = 7 * AGAIN_MS;

/** When the home last told the user that a reminder is due, by its id. */
const shownAt = createKept<Readonly<Record<string, number>>>('tbk.recall.dueShownAt.v2', parseMap);

/** Whether the home may tell of a due reminder: each time it rang, in ms, and then once a day. */
export async function shouldShowDue(reminderId: number, rangAt = 0): Promise<boolean> {
  const times = await shownAt.read().catch((): Record<string, number> => ({}));
  const last = Number(times[reminderId]);
  return !(last >= rangAt && Date.now() - last <= AGAIN_MS);
}

/** The home tells of it now; never fails. */
export async function markDueShown(reminderId: number): Promise<void> {
  const now = Date.now();
  await shownAt
    .change((times) => {
      const recent = Object.entries(times).filter(([, at]) => Number(at) > now - KEPT_MS);
      return { ...Object.fromEntries(recent), [reminderId]: now };
    })
    .catch(() => {});
}
