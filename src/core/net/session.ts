import { secureGet, secureRemove, secureSet } from '../../platform/secureStore';
import { inTurn } from '../store/inTurn';
import { keyValue } from '../store/keyValue';

const TOKEN = 'tbk.token';
const UID = 'tbk.uid';

const ignore = () => {};
const removePlainCopy = () => keyValue.removeItem(TOKEN).catch(ignore);

async function store(token: string): Promise<void> {
  if (await secureSet(TOKEN, token)) {
    await removePlainCopy();
  } else {
    // An older token left there would win over this one.
    await secureRemove(TOKEN);
    await keyValue.setItem(TOKEN, token).catch(ignore);
  }
}

async function read(): Promise<string | null> {
  const secret = await secureGet(TOKEN);
  if (secret) {
    await removePlainCopy();
    return secret;
  }
  const plain = await keyValue.getItem(TOKEN).catch(() => null);
  if (plain && (await secureSet(TOKEN, plain))) await removePlainCopy();
  return plain;
}

async function remove(): Promise<void> {
  await secureRemove(TOKEN);
  await removePlainCopy();
}

// The token's steps take turns: a slow read must not put back what a login has replaced.

/** The token of the signed-in user, or null. Like all of this file it never fails. */
export const getToken = (): Promise<string | null> => inTurn(TOKEN, read);

export const setToken = (token: string): Promise<void> => inTurn(TOKEN, () => store(token));

export const clearToken = (): Promise<void> => inTurn(TOKEN, remove);

/** Forgets a token that the server refused; false, and nothing happens, when a later login replaced it. */
export const dropToken = (refused: string): Promise<boolean> =>
  inTurn(TOKEN, async () => {
    const stored = await read();
    if (stored === refused) await remove();
    return stored === refused || stored === null;
  });

export async function saveUid(id: number): Promise<void> {
  await keyValue.setItem(UID, String(id)).catch(ignore);
}

/** The id of the user who signed in last, also when the session has ended since; null after a logout. */
export async function loadUid(): Promise<number | null> {
  const id = Number(await keyValue.getItem(UID).catch(() => null));
  return Number.isFinite(id) && id > 0 ? id : null;
}

export async function clearUid(): Promise<void> {
  await keyValue.removeItem(UID).catch(ignore);
}
