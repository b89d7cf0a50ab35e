/** Somebody else may sit at the same browser next. */
export const isOwnDevice = false;
