import type { PieDatum } from './PieDish';

/** By place, also for whoever lists the slices. */
export const PIE_COLORS = ['#C65B4C', '#E09A4E', '#5B8DD9', '#7E7BB8', '#4A8C6E'] as const;

export const pieColor = (place: number) => PIE_COLORS[place % PIE_COLORS.length] ?? PIE_COLORS[0];

export const RADIUS = 108;
const MOST = 5;
/** In degrees: a thinner slice could not be seen. */
const THINNEST = 0.5;
/** From here on the two edges would fall together and nothing be drawn. */
const WHOLE = 359.9;
const CIRCLE = `M0 ${-RADIUS} A${RADIUS} ${RADIUS} 0 0 1 0 ${RADIUS} A${RADIUS} ${RADIUS} 0 0 1 0 ${-RADIUS} Z`;

function pointAt(degrees: number): string {
  const angle = (degrees * Math.PI) / 180;
  return `${(RADIUS * Math.cos(angle)).toFixed(3)} ${(RADIUS * Math.sin(angle)).toFixed(3)}`;
}

/** The first shares above 0 as slices around the middle, clockwise from the top. */
export function slicesOf(data: readonly PieDatum[]) {
  let end = -90;
  return data
    .filter(({ share }) => share > 0)
    .slice(0, MOST)
    .map((datum) => {
      const start = end;
      const sweep = Math.max(THINNEST, datum.share * 3.6);
      end += sweep;
      const large = sweep > 180 ? 1 : 0;
      const outline =
        sweep >= WHOLE
          ? CIRCLE
          : `M0 0 L${pointAt(start)} A${RADIUS} ${RADIUS} 0 ${large} 1 ${pointAt(end)} Z`;
      return { ...datum, start, sweep, outline };
    });
}
