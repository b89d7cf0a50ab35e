export const MOST_IMAGES = 8;

/** The number of pictures that one pick may bring when so many are asked for. */
export function withinPickLimit(count: number): number {
  return Math.min(Math.max(count, 1), MOST_IMAGES);
}
