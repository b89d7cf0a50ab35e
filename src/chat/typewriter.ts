const TICK_MS = 25;

/** The more is waiting, the more letters come at once. */
const lettersOf = (waiting: string) => Math.min(4, Math.ceil(waiting.length / 8));

/** Types out a text that arrives in pieces; `show` gets all that is typed so far, and null at the end. */
export function createTypewriter(show: (typed: string | null) => void) {
  let typed = '';
  let waiting = '';
  let ticking: ReturnType<typeof setInterval> | undefined;
  let waiters: (() => void)[] = [];

  function type(count: number) {
    typed += waiting.slice(0, count);
    waiting = waiting.slice(count);
    show(typed);
  }

  function stop() {
    clearInterval(ticking);
    ticking = undefined;
    const done = waiters;
    waiters = [];
    for (const settle of done) settle();
  }

  function tick() {
    type(lettersOf(waiting));
    if (!waiting) stop();
  }

  return {
    feedTypewriter(piece: string) {
      if (!piece) return;
      waiting += piece;
      if (ticking !== undefined) return;
      type(1);
      if (waiting) ticking = setInterval(tick, TICK_MS);
    },
    /** Resolves when everything that has come is typed, or given up. */
    waitTypewriter: () =>
      ticking === undefined
        ? Promise.resolve()
        : new Promise<void>((resolve) => void waiters.push(resolve)),
    /** Gives up at once what is typed and what waits. */
    resetTypewriter() {
      typed = '';
      waiting = '';
      stop();
      show(null);
    },
  };
}
