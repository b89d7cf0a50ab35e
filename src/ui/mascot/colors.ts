/** The mascot keeps its colours in light and dark. */
export const pemmoColors = {
  brown: '#603323',
  cream: '#FEF4D9',
  coral: '#FF836F',
  pink: '#FFB3A7',
  yellow: '#FFC93C',
  gold: '#E8A61C',
  stitching: '#E86650',
  white: '#FFFFFF',
} as const;
