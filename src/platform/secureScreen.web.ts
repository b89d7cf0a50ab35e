/** A browser page can't keep screenshots off itself. */
export function setSecure(_secure: boolean) {}
