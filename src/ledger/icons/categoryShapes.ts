/*
 * Holds the category drawings as path data under one word each, built once when the module loads.
 * CatIcon looks them up by the server's word and renders nothing for one that is absent;
 * CategoryIcon looks them up by a name that the app chose. The shapes carry no colour, fill or
 * line width, so they take those that ShapeDrawing sets for the whole drawing, and one drawing
 * serves marked and unmarked cells alike. The table is typed by plain strings: if a word that is
 * also a CategoryIconName were removed, the compiler would not object and CategoryIcon would draw
 * an empty canvas.
 */
import { circle } from '../../ui/kit/pathData';
import type { Shape } from './ShapeDrawing';

/**
 * Makes one path of each string, in the order given. For card, the first string is a box from 3, 7
 * to 21, 17 and the second a line across it at 10.5. A string may hold several separate strokes,
 * each begun by its own M, which is why the text from circle can be joined to another circle's in
 * a single path, as the wheels of carcare are. Round ends add half the line's width on either
 * side: at a width of 2, h.01 gives a dot about 2 across and h1 a short bar 3 long.
 */
function lines(...paths: string[]): readonly Shape[] {
  return paths.map((d) => ({ t: 'p', d }));
}

/**
 * The drawing of each icon that the server names, on a canvas of 24 by 24.
 * A line of no length is a dot: round line ends make it one.
 */
export const CAT_ICON_SHAPES: Readonly<Record<string, readonly Shape[]>> = {
  appliance: lines('M5 3h14v18H5z', circle(12, 14, 3.5), 'M8.5 6.5h3'),
  baby: lines(
    'M4 11h15c0 4-3 6.5-7.5 6.5S4 15 4 11zM11.5 11V4C16 4 19 7 19 11',
    'M4 11L2.5 7',
    'M7.5 20.5h1M8 20v1M14.5 20.5h1M15 20v1',
  ),
  bed: lines('M3 5v14M3 16h18', 'M21 19v-5a3 3 0 0 0-3-3h-6v5', 'M6.5 12h2'),
  bonus: lines(circle(12, 9, 5.5), 'M8.5 13.5L7 21l5-2.5 5 2.5-1.5-7.5'),
  book: lines(
    'M12 6.5C10 5 7 4.5 3 4.5v13c4 0 7 .5 9 2 2-1.5 5-2 9-2v-13c-4 0-7 .5-9 2z',
    'M12 6.5v13',
  ),
  carcare: lines(
    'M4.5 17.5H3V13l4-1 2.5-4H15l3.5 4 2.5 1v4.5h-1.5M9.5 17.5h5',
    circle(7, 17.5, 2.5) + circle(17, 17.5, 2.5),
    'M8.5 3v1.5M12.5 3v1.5M16.5 3v1.5',
  ),
  card: lines('M3 7h18v10H3z', 'M3 10.5h18'),
  charity: lines(
    'M12 13.5C8.5 11 6.5 9 6.5 6.8c0-3.3 4-4.3 5.5-1.3 1.5-3 5.5-2 5.5 1.3 0 2.2-2 4.2-5.5 6.7z',
    'M3 15c2 3.5 5 5.5 9 5.5s7-2 9-5.5',
  ),
  clothes: lines('M8.5 4L3 7.5l2 4 2.5-1V20h9v-9.5l2.5 1 2-4L15.5 4c-.5 2-1.5 3-3.5 3S9 6 8.5 4z'),
  coffee: lines(
    'M4 9h12v6a4 4 0 0 1-4 4H8a4 4 0 0 1-4-4z',
    'M16 11h2a2.5 2.5 0 0 1 0 5h-2',
    'M8 3.5V5M12 3.5V5',
  ),
  daily: lines('M7 21v-8.5l2.5-3h5l2.5 3V21z', 'M12 9.5V4.5H8', 'M10.5 16.5h3'),
  debtin: lines(circle(8.5, 15.5, 5.5), 'M8.5 14v3', 'M21 3l-5.5 5.5M15.5 4.5v4h4'),
  digital: lines('M5 5h14v10H5z', 'M2.5 19h19'),
  drink: lines('M7 3h10v4.5a5 5 0 0 1-10 0z', 'M12 12.5V21M8 21h8'),
  edu: lines('M2.5 9L12 4.5 21.5 9 12 13.5z', 'M6.5 11.5V16c3 2.5 8 2.5 11 0v-4.5', 'M21.5 9v6'),
  fee: lines(circle(12, 12, 9), 'M8.5 7.5L12 12l3.5-4.5M12 12v5', 'M9 13.5h6'),
  film: lines('M3 5h18v14H3z', 'M10 9l5 3-5 3z'),
  fitness: lines('M8 12h8', 'M7 7v10M17 7v10', 'M3.5 10v4M20.5 10v4'),
  food: lines('M3 11h18c0 4-2.5 7.5-6 9H9c-3.5-1.5-6-5-6-9z', 'M9 7.5L19 3M14 7.5l6-1.5'),
  fuel: lines(
    'M4 20.5V4h9v16.5M2.5 20.5h12',
    'M7.5 9h2',
    'M13 12.5h3V17a2.2 2.2 0 0 0 4.5 0V9L17 5.5',
  ),
  game: lines(
    'M7.5 7h9a5 5 0 0 1 4.9 4l.6 4.5a2.6 2.6 0 0 1-4.7 1.7L15.5 15h-7l-1.8 2.2A2.6 2.6 0 0 1 2 15.5L2.6 11a5 5 0 0 1 4.9-4z',
    'M8 9.5v3M6.5 11h3',
    'M14.5 11h.01',
    'M17.5 11h.01',
  ),
  gas: lines(
    'M12 3c.5 4 6.5 5.5 6.5 11.5a6.5 6.5 0 0 1-13 0c0-2.5 1-4 2.5-5.5.3 1.5 1 2.3 2 2.5C10.5 8.5 10 5.5 12 3z',
  ),
  gift: lines(
    'M5 12v8.5h14V12',
    'M3.5 8h17v4h-17z',
    'M12 8v12.5',
    'M12 8C8.5 8 7 6.8 7 5.3 7 2.5 11 2.5 12 8c1-5.5 5-5.5 5-2.7C17 6.8 15.5 8 12 8z',
  ),
  grocery: lines(
    'M14.5 9.5c2.3 2.3 1.5 4.3-.5 5.5L3.5 20.5 9 10c1.2-2 3.2-2.8 5.5-.5z',
    'M14.5 9.5V4M14.5 9.5H20M14.5 9.5L19 5',
    'M8.5 12.5l1.5 1.5',
  ),
  haircut: lines(`${circle(6.5, 6.5, 2.5)}${circle(6.5, 17.5, 2.5)}`, 'M8.5 8L20 18M8.5 16L20 6'),
  home: lines('M4 11l8-7 8 7v9.5H4z', 'M9.5 20.5v-6h5v6'),
  housekeep: lines(
    'M20.5 3.5L13.5 10.5',
    'M10.5 8.5l5 5L12 20.5C7.5 20 4 16.5 3.5 12z',
    'M9 15l-1.5 1.5',
  ),
  income: [
    ...lines('M3 7h18v10H3z', 'M6.5 12h.01', 'M17.5 12h.01'),
    { t: 'c', cx: 12, cy: 12, r: 2.5 },
  ],
  insurance: lines(
    'M12 3l8 3v5.5c0 4.5-3.5 7.8-8 9.5-4.5-1.7-8-5-8-9.5V6z',
    'M8.5 12l2.5 2.5 4.5-5',
  ),
  interest: lines(`${circle(7, 7, 2.8)}${circle(17, 17, 2.8)}`, 'M18.5 5.5l-13 13'),
  invest: lines('M3 17.5l6-6 4 4 8-9', 'M15.5 6.5H21V12'),
  key: lines(circle(8, 16, 4.5), 'M11.5 12.5L20 4', 'M16 8l3.5 3.5'),
  medical: lines('M9 3h6v6h6v6h-6v6H9v-6H3V9h6z'),
  medicine: lines('M4.8 13.2l8.4-8.4a4.2 4.2 0 0 1 6 6l-8.4 8.4a4.2 4.2 0 0 1-6-6z', 'M9 9l6 6'),
  none: lines('M6 3h12v18l-3-2-3 2-3-2-3 2z', 'M9 8h6', 'M9 12h6'),
  other: lines('M12 6.5a5.5 5.5 0 1 0 0 11a5.5 5.5 0 1 0 0-11'),
  overtime: lines(circle(12, 12, 9), 'M12 7v5l3.5 2.5'),
  parking: lines('M4 4h16v16H4z', 'M9.5 16.5V8H13a2.8 2.8 0 0 1 0 5.6H9.5'),
  pen: lines('M4 20l1-5L16 4l4 4L9 19z', 'M13 7l4 4'),
  pet: lines('M4 4l5 2.5h6L20 4v9a8 7.5 0 0 1-16 0z', 'M9 12h.01', 'M15 12h.01', 'M11.5 16h1'),
  phone: lines('M7 3h10v18H7z', 'M11 17.5h2'),
  redpacket: lines('M5 3h14v18H5z', 'M5 7.5l4.5 2.5M19 7.5L14.5 10', circle(12, 11.5, 2.7)),
  salary: lines('M3 8h17v12.5H3z', 'M3 8l12-4.5V8', 'M20 12h-4.5a2.2 2.2 0 0 0 0 4.4H20'),
  shop: lines('M5 8h14l1 12.5H4z', 'M8.5 11V7a3.5 3.5 0 0 1 7 0v4'),
  subscribe: lines(
    'M4 11a8 8 0 0 1 14-4.5L20 8.5',
    'M20 4v4.5h-4.5',
    'M20 13a8 8 0 0 1-14 4.5L4 15.5',
    'M4 20v-4.5h4.5',
    'M12 12h.01',
  ),
  tag: lines('M3.5 3.5H12l8.5 8.5-8.5 8.5L3.5 12z', 'M8 8l.4.4'),
  tax: lines('M3 9l9-5.5L21 9z', 'M6.5 9.5V17M12 9.5V17M17.5 9.5V17', 'M3 20.5h18'),
  ticket: lines('M3 6.5h18V10a2 2 0 0 0 0 4v3.5H3V14a2 2 0 0 0 0-4z', 'M14 10.5v3'),
  traffic: lines(
    'M5 17.5V6.5a3 3 0 0 1 3-3h8a3 3 0 0 1 3 3v11z',
    'M5 10.5h14M8.5 14h.5M15 14h.5',
    'M8 17.5v3M16 17.5v3',
  ),
  transfer: lines('M4 9h13', 'M14 6l3 3-3 3', 'M20 15H7', 'M10 12l-3 3 3 3'),
  travel: lines('M4 8h16v11H4z', 'M9 8V4h6v4M9 8v11M15 8v11', 'M7 19v1.5M17 19v1.5'),
  treat: lines('M4 16a8 8 0 0 1 16 0z', 'M2.5 20h19', 'M12 8V5'),
  trophy: lines(
    'M7 4h10v6a5 5 0 0 1-10 0z',
    'M7 6H3.5c0 3 1.3 4.5 3.7 5M17 6h3.5c0 3-1.3 4.5-3.7 5',
    'M12 15v5.5M8 20.5h8',
  ),
  utility: lines(
    'M12 3c4 4.5 7 8 7 11.5a7 7 0 0 1-14 0C5 11 8 7.5 12 3z',
    'M12.5 10.5L10.5 14h3l-2 3.5',
  ),
  wifi: lines(
    'M3 14h18v6.5H3z',
    'M18 14V6M6 14V6M9.5 8.5a4 4 0 0 1 5 0',
    'M7 17.3h.01',
    'M11 17.3h.01',
  ),
};
