const ofActions = new Map<string, string>();

/** A key by which the server knows one action of the user, however often its request arrives. */
export function newClientKey(): string {
  return Date.now().toString(36) + Math.random().toString(36).slice(2, 10);
}

/**
 * The key of an action that may be tried more than once. Call `clearActionKey` when it has succeeded,
 * and only then: a repeated try has to carry the same key.
 */
export function actionClientKey(action: string): string {
  const key = ofActions.get(action) ?? newClientKey();
  ofActions.set(action, key);
  return key;
}

/** Goes on with the key of an action that was under way when the app was closed. */
export function resumeActionKey(action: string, key: string): void {
  if (!ofActions.has(action)) ofActions.set(action, key);
}

export function clearActionKey(action: string): void {
  ofActions.delete(action);
}
