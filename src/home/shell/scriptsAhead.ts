import type { Shell } from './shell';

/** The app on the phone brings all its scripts with it. */
export function fetchScriptsAhead(_shell: Shell): void {}
