/*
 * Builds the badge of each account brand once, when the module loads. Every badge is the common
 * frame followed by the brand's own marks, which are functions that take the brand's colour from
 * ACCOUNT_BRANDS. Shapes are painted in order, so a colour patch has to come before the outline
 * that is to lie over it. AccountBrandIcon looks the result up by key and passes no colour of its
 * own, so each shape must carry its fill or stroke to be seen.
 */
import { box } from '../../ui/kit/pathData';
import { ACCOUNT_BRANDS, type AccountBrandKey } from '../brands';
import type { Shape } from './ShapeDrawing';

const INK = '#603323';
const PAPER = '#FAF3E7';

/**
 * The ring's line is 2 wide and reaches out to 10.4, so the white disc of 11.5 shows as a rim of
 * 1.1 around it.
 */
const frame: readonly Shape[] = [
  { t: 'c', cx: 12, cy: 12, r: 11.5, fill: '#FFFFFF' },
  { t: 'c', cx: 12, cy: 12, r: 9.4, fill: PAPER, stroke: INK, sw: 2 },
];

/**
 * Has no fill, so whatever was painted before shows through it; the same goes for ring.
 */
function outline(d: string, sw = 2): Shape {
  return { t: 'p', d, stroke: INK, sw };
}

function ring(cx: number, cy: number, r: number, sw = 2): Shape {
  return { t: 'c', cx, cy, r, stroke: INK, sw };
}

function dot(cx: number, cy: number, fill: string): Shape {
  return { t: 'c', cx, cy, r: 1.1, fill };
}

/** What each brand shows in the frame: marks in ink and one in the brand's colour. */
const marks: Record<AccountBrandKey, (accent: string) => readonly Shape[]> = {
  // Five rings stand about 2.6 from the dot, a fifth of a turn apart.
  huabei: (accent) => [
    ring(12, 8.5, 1.9),
    ring(14.5, 10.3, 1.9),
    ring(13.5, 13.2, 1.9),
    ring(10.5, 13.2, 1.9),
    ring(9.5, 10.3, 1.9),
    dot(12, 11.1, accent),
  ],
  baitiao: (accent) => [
    outline('M8 6.5h8V17l-2-1.5-2 1.5-2-1.5L8 17z'),
    outline('M10.7 11.5h2.6M10.7 13.7h2.6', 1),
    dot(12, 9, accent),
  ],
  jiebei: (accent) => [ring(9, 9, 2.5), ring(15, 15, 2.5), dot(15, 15, accent)],
  yuebao: (accent) => [
    outline('M6.5 12.8h11a5.5 4.6 0 0 1-11 0z'),
    ring(12, 8, 1.9),
    dot(12, 8, accent),
  ],
  // The second arrow is the first one turned half round the centre: its start at 6.4, 10.5 becomes
  // 17.6, 13.5.
  lingqiantong: (accent) => [
    outline('M6.4 10.5a5.8 5.8 0 0 1 10.7-1.2M17.5 7.3l-.4 2-2-.3'),
    outline('M17.6 13.5a5.8 5.8 0 0 1-10.7 1.2M6.5 16.7l.4-2 2 .3'),
    ring(12, 12, 1.7, 1.2),
    dot(12, 12, accent),
  ],
  // The coloured window goes first, so that the ink of the body covers its edges.
  buscard: (accent) => [
    { t: 'p', d: 'M7.5 7h9v4h-9z', fill: accent },
    outline(box(7.2, 6.5, 9.6, 9.5, 2)),
    outline('M8.2 11.7h7.6M9.3 16v1.5M14.7 16v1.5'),
  ],
  mealcard: (accent) => [
    outline(box(6.2, 7, 11.6, 10, 2)),
    outline('M9.5 12.3h5a2.5 2 0 0 1-5 0z'),
    dot(12, 9.6, accent),
  ],
  creditcard: (accent) => [
    { t: 'p', d: 'M6 9.7h12v2.5H6z', fill: accent },
    outline(box(6, 7.7, 12, 8.6, 1.8)),
    outline('M9 14h1.5', 1.2),
  ],
  stock: (accent) => [
    outline('M7.4 8v8M12 6.5v11M16.6 7.5v8', 1.4),
    outline('M7.4 10.5v3M16.6 10v2', 3),
    { t: 'p', d: 'M10.3 9h3.4v6h-3.4z', fill: accent, stroke: INK, sw: 1.2 },
  ],
  // The small ring is filled with the colour of the paper and comes last, so it hides the tip of
  // the coloured quarter and the middle looks cut out.
  fund: (accent) => [
    { t: 'p', d: 'M12 12V6.5a5.5 5.5 0 0 1 5.5 5.5z', fill: accent },
    ring(12, 12, 5.7),
    { ...ring(12, 12, 1.5, 1.2), fill: PAPER },
  ],
  deposit: (accent) => [
    outline(box(6.7, 6.5, 10.6, 9.6, 1.8)),
    outline('M9 16.1v1.5M15 16.1v1.5'),
    ring(12, 11.3, 2),
    dot(12, 11.3, accent),
  ],
  // Takes no accent: this badge is a plus in ink alone.
  custom: () => [outline('M12 8v8M8 12h8')],
};

/** The badge of each account brand, on a canvas of 24 by 24, the first shape at the back. */
export const ACCOUNT_BRAND_SHAPES: Readonly<Record<string, readonly Shape[]>> = Object.fromEntries(
  ACCOUNT_BRANDS.map(({ key, color }) => [key, [...frame, ...marks[key](color)]]),
);
