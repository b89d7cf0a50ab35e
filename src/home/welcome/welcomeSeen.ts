import { request } from '../../core/net/client';
import { getToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';

const WELCOME_STORAGE_KEY = 'tbk.guidePemmoV2';

const fetchOnboarding = () => request<{ welcome_seen?: boolean } | null>('/onboarding');

const putWelcomeSeen = (welcome_seen: boolean) =>
  request('/onboarding/welcome-seen', { method: 'PUT', body: { welcome_seen } });

const ignore = () => {};
const keepSeen = () => keyValue.setItem(WELCOME_STORAGE_KEY, '1').catch(ignore);

/** Whether the user knows the guide, from this phone or another. Like all of this file it never fails. */
export async function hasSeenWelcome(): Promise<boolean> {
  if (await keyValue.getItem(WELCOME_STORAGE_KEY).catch(() => null)) return true;
  if (!(await getToken())) return false;
  const seen = await fetchOnboarding().then(
    (known) => Boolean(known?.welcome_seen),
    () => false,
  );
  if (seen) await keepSeen();
  return seen;
}

export async function markWelcomeSeen(): Promise<void> {
  await keepSeen();
  if (await getToken()) await putWelcomeSeen(true).catch(ignore);
}

export async function resetWelcome(): Promise<void> {
  await keyValue.removeItem(WELCOME_STORAGE_KEY).catch(ignore);
  if (await getToken()) await putWelcomeSeen(false).catch(ignore);
}
