/*
 * Checks draggedView in a frame of 320 with one and two fingers, at the limits of scale and
 * offset.
 */
import { expect, test } from 'vitest';
import { type CropView, draggedView, type Finger, START } from './cropView';

const at = (...places: [number, number][]): Finger[] =>
  places.map(([pageX, pageY]) => ({ pageX, pageY }));
const one = at([100, 100]);
const two = at([100, 100], [200, 100]);

// At scale 2 the room is 320 * (2 - 1) / 2 = 160 each way, so a drag by -500 ends at -160. Fingers
// going from 100 to 10 apart ask for 3 * 0.1 = 0.3, which becomes 1 and leaves no room for
// offsets.
test.each<[string, CropView, Finger[], Finger[], CropView]>([
  ['a picture that just fills the frame stays', START, one, at([180, 60]), START],
  [
    'a larger one moves until its edge reaches the frame',
    { scale: 2, x: 0, y: 0 },
    one,
    at([150, -400]),
    { scale: 2, x: 50, y: -160 },
  ],
  ['two fingers make it larger', START, two, at([50, 100], [250, 100]), { scale: 2, x: 0, y: 0 }],
  [
    'but not beyond three times',
    { scale: 2, x: 9, y: 9 },
    two,
    at([0, 100], [900, 100]),
    { scale: 3, x: 9, y: 9 },
  ],
  [
    'and smaller until it just fills the frame, back in the middle',
    { scale: 3, x: 320, y: -320 },
    two,
    at([140, 100], [150, 100]),
    START,
  ],
])('%s', (_, view, before, now, wanted) => {
  const { scale, x, y } = draggedView({ view, fingers: before }, now, 320);
  // -0 is 0.
  expect({ scale, x: x + 0, y: y + 0 }).toEqual(wanted);
});
