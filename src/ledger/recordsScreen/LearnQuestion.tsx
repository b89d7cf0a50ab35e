/** Asks whether a phrase shall be recorded under a category from now on. */
export function LearnQuestion() {
  return null;
}
