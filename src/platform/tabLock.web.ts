/**
 * Runs work while no other tab runs any under the same name. Where the browser has no locks, as on a
 * page without HTTPS, it simply runs.
 */
export const withTabLock = <T>(name: string, work: () => Promise<T>): Promise<T> =>
  navigator.locks ? navigator.locks.request(`tallybrook.${name}`, work) : work();
