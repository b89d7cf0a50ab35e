/** Lets the arrow keys move what has the focus; `move` receives the way in columns and rows. A phone has none. */
export const arrowKeys = (_move: (columns: number, rows: number) => void) => ({});
