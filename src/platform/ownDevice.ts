/** A phone is its owner's: what was read on it stays there after a logout. */
export const isOwnDevice = true;
