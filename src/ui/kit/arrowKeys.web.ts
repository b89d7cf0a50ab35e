/**
 * Turns an arrow key's press into one step of columns and rows for the caller; rows count
 * downwards, so up is -1.
 */
const WAYS = new Map<string, [columns: number, rows: number]>([
  ['ArrowLeft', [-1, 0]],
  ['ArrowRight', [1, 0]],
  ['ArrowUp', [0, -1]],
  ['ArrowDown', [0, 1]],
]);

export const arrowKeys = (move: (columns: number, rows: number) => void) => ({
  onKeyDown(event: { key: string; preventDefault: () => void }) {
    const way = WAYS.get(event.key);
    if (!way) return;
    // The page would scroll.
    event.preventDefault();
    move(...way);
  },
});
