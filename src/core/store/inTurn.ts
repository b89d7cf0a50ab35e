const chains = new Map<string, Promise<unknown>>();

/** Runs the steps given for one key strictly one after another, whatever became of the step before. */
export function inTurn<T>(key: string, step: () => Promise<T>): Promise<T> {
  const run = (chains.get(key) ?? Promise.resolve()).then(step, step);
  chains.set(key, run);
  const forget = () => {
    if (chains.get(key) === run) chains.delete(key);
  };
  run.then(forget, forget);
  return run;
}
