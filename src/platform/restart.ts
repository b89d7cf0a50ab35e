/** Starts the whole app anew; false where it can only be drawn again. */
export const restart = (): boolean => false;
