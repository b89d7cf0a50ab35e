/** A piece of a line drawing. With `fill` it is filled in the drawing's colour. */
export type PoseShape =
  | { t: 'c'; cx: number; cy: number; r: number; fill?: true }
  | { t: 'e'; cx: number; cy: number; rx: number; ry: number }
  | { t: 'r'; x: number; y: number; w: number; h: number; r2: number }
  | { t: 'p'; d: string; fill?: true };

/** The seated mascot, without eyes, mouth and arms. */
const figure: readonly PoseShape[] = [
  { t: 'c', cx: 68, cy: 42, r: 14 },
  { t: 'c', cx: 132, cy: 42, r: 14 },
  { t: 'c', cx: 100, cy: 74, r: 40 },
  { t: 'e', cx: 100, cy: 142, rx: 32, ry: 26 },
  { t: 'p', d: 'M86 148h28' },
  { t: 'c', cx: 100, cy: 157, r: 4.5, fill: true },
];

const dotEyes: readonly PoseShape[] = [
  { t: 'c', cx: 88, cy: 72, r: 3.4, fill: true },
  { t: 'c', cx: 112, cy: 72, r: 3.4, fill: true },
];

const straightMouth: PoseShape = { t: 'p', d: 'M94 86h12' };
const smile: PoseShape = { t: 'p', d: 'M92 84q8 8 16 0' };

/** What the mascot does while a screen has nothing to show, on a canvas of 200 by 200. */
export const emptyPoses = {
  spread: [
    ...figure,
    ...dotEyes,
    straightMouth,
    { t: 'p', d: 'M70 132q-18-2-28-18M130 132q18-2 28-18' },
    { t: 'p', d: 'M42 114l-9-3M42 114l-2-9M42 114l6-7M158 114l9-3M158 114l2-9M158 114l-6-7' },
  ],
  board: [
    ...figure,
    ...dotEyes,
    smile,
    { t: 'r', x: 74, y: 120, w: 52, h: 48, r2: 6 },
    { t: 'r', x: 90, y: 114, w: 20, h: 10, r2: 4 },
    { t: 'p', d: 'M88 156v-8M100 156v-18M112 156v-12' },
  ],
  search: [
    ...figure,
    ...dotEyes,
    straightMouth,
    { t: 'p', d: 'M130 134q14-4 20-20' },
    { t: 'c', cx: 160, cy: 88, r: 16 },
    { t: 'p', d: 'M153 103l-5 14' },
  ],
  chin: [
    ...figure,
    { t: 'p', d: 'M84 72h9M107 72h9' },
    straightMouth,
    { t: 'p', d: 'M128 130q14-8 0-22' },
  ],
  wave: [
    ...figure,
    { t: 'p', d: 'M83 74q5-7 10 0M107 74q5-7 10 0' },
    smile,
    { t: 'p', d: 'M130 134q20-8 26-34' },
    { t: 'p', d: 'M168 92q4 4 4 10M176 84q7 7 7 17' },
  ],
} satisfies Record<string, readonly PoseShape[]>;

export type EmptyPoseKey = keyof typeof emptyPoses;
