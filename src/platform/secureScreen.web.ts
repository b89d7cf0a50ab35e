/** A browser page can't keep screenshots off itself. */
export const canSecure = () => false;
export function setSecure(_secure: boolean) {}
