/** The app runs once: nobody else changes what it keeps. */
export const withTabLock = <T>(_name: string, work: () => Promise<T>): Promise<T> => work();
