/** Numbers from 0 up to 1 for tests, the same for the same seed. */
export function randomFrom(seed: number) {
  let state = seed * 7919;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}
