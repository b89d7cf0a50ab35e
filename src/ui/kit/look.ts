/** How a view is drawn without touching its layout; rotation in degrees. */
export interface Look {
  opacity?: number;
  translateY?: number;
  scale?: number;
  scaleX?: number;
  rotate?: number;
}

export const PLAIN: Required<Look> = {
  opacity: 1,
  translateY: 0,
  scale: 1,
  scaleX: 1,
  rotate: 0,
};
