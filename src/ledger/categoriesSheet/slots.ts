export const COLUMNS = 3;
export const GAP = 10;
export const TILE_HEIGHT = 96;

/** A point of the grid, counted from its top left corner. */
export interface Point {
  x: number;
  y: number;
}

export const tileWidthIn = (gridWidth: number) => (gridWidth - (COLUMNS - 1) * GAP) / COLUMNS;

/** Where a slot begins; slots count from 0 in reading order. */
export const originOf = (slot: number, gridWidth: number): Point => ({
  x: (slot % COLUMNS) * (tileWidthIn(gridWidth) + GAP),
  y: Math.floor(slot / COLUMNS) * (TILE_HEIGHT + GAP),
});

const clamp = (value: number, highest: number) => Math.min(Math.max(value, 0), highest);

/** The slot at a point, or the nearest one that has a tile; a gap belongs to the tile before it. */
export function slotAt({ x, y }: Point, gridWidth: number, count: number): number {
  const column = clamp(Math.floor(x / (tileWidthIn(gridWidth) + GAP)), COLUMNS - 1);
  const row = Math.max(Math.floor(y / (TILE_HEIGHT + GAP)), 0);
  return clamp(row * COLUMNS + column, count - 1);
}

/** The ids with one of them at another place; those between move up. */
export function movedTo(ids: readonly number[], id: number, slot: number): number[] {
  const others = ids.filter((other) => other !== id);
  return [...others.slice(0, slot), id, ...others.slice(slot)];
}

/** The things in the order of the ids; those that it doesn't name yet come last. */
export function arranged<T extends { id: number }>(
  things: readonly T[],
  order: readonly number[] | null,
): T[] {
  if (!order) return [...things];
  const place = (thing: T) => (order.indexOf(thing.id) + order.length + 1) % (order.length + 1);
  return [...things].sort((a, b) => place(a) - place(b));
}
