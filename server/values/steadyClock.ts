/** Clocks are set right by less all the time. */
const JUMP_MS = 60_000;

/**
 * Watches the clock of the machine and tells for how many ms it has gone on without a jump, which is
 * seen at the next question; without any, it has done so for ever. A machine that slept counts as one
 * whose clock jumped.
 */
export function watchClock(): () => number {
  let ahead = Date.now() - performance.now();
  let jumpedAt = Number.NEGATIVE_INFINITY;
  return () => {
    const running = performance.now();
    const now = Date.now() - running;
    if (Math.abs(now - ahead) > JUMP_MS) jumpedAt = running;
    ahead = now;
    return running - jumpedAt;
  };
}
