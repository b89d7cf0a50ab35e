/** Starts the whole app anew; false where it can only be drawn again. */
export const restart = (): boolean => false;

/** Starts anew when the server has another version of the app by now and no longer the scripts of this one. */
export async function restartIfOutdated(): Promise<void> {}
