/** A piece of a line drawing. With `fill` it is filled in the drawing's colour. */
export type PoseShape =
  | { t: 'c'; cx: number; cy: number; r: number; fill?: true }
  | { t: 'e'; cx: number; cy: number; rx: number; ry: number }
  | { t: 'r'; x: number; y: number; w: number; h: number; r2: number }
  | { t: 'p'; d: string; fill?: true };

/** The seated mascot, without eyes, mouth and arms. */
const figure: readonly PoseShape[] = [
  // The ears are circles of radius 14 that end at the head.
  { t: 'p', d: 'M64.5 55.5A14 14 0 1 1 81.5 38.5M135.5 55.5A14 14 0 1 0 118.5 38.5' },
  { t: 'c', cx: 100, cy: 74, r: 40 },
  { t: 'e', cx: 100, cy: 142, rx: 32, ry: 26 },
  { t: 'p', d: 'M86 147h28' },
  { t: 'c', cx: 100, cy: 156, r: 4.5, fill: true },
];

const dotEyes: readonly PoseShape[] = [
  { t: 'c', cx: 88, cy: 72, r: 3.4, fill: true },
  { t: 'c', cx: 112, cy: 72, r: 3.4, fill: true },
];

const straightMouth: PoseShape = { t: 'p', d: 'M94 86h12' };
const smile: PoseShape = { t: 'p', d: 'M92 84q8 8 16 0' };
const restingArm: PoseShape = { t: 'p', d: 'M74 127C64 130 58 138 57 146a6 6 0 0 0 11 3' };

/** What the mascot does while a screen has nothing to show, on a canvas of 200 by 200. */
export const emptyPoses = {
  spread: [
    ...figure,
    ...dotEyes,
    straightMouth,
    { t: 'p', d: 'M74 127C64 127 56 121 51 111a7 7 0 0 0-13 6C44 131 55 143 68 145' },
    { t: 'p', d: 'M126 127C136 127 144 121 149 111a7 7 0 0 1 13 6C156 131 145 143 132 145' },
  ],
  board: [
    ...figure,
    ...dotEyes,
    smile,
    restingArm,
    { t: 'p', d: 'M128 129q6-3 14-3M132 144q5 0 10-3' },
    { t: 'r', x: 142, y: 112, w: 52, h: 48, r2: 6 },
    { t: 'p', d: 'M160 108h16v7h-16z', fill: true },
    { t: 'p', d: 'M156 148v-8M168 148v-22M180 148v-14' },
  ],
  search: [
    ...figure,
    ...dotEyes,
    straightMouth,
    restingArm,
    { t: 'p', d: 'M126 127C136 127 143 122 147 114a7 7 0 0 1 13 6c-6 14-15 23-28 25' },
    { t: 'c', cx: 168, cy: 78, r: 17 },
    { t: 'p', d: 'M162 94l-6 16' },
  ],
  chin: [
    ...figure,
    { t: 'p', d: 'M84 72h9M107 72h9' },
    straightMouth,
    restingArm,
    {
      t: 'p',
      d: 'M131 134C137 134 141 131 140 126C139 121 135 118 131 115a8 8 0 0 1 11-12C152 110 157 122 156 132C155 143 145 149 132 147',
    },
  ],
  wave: [
    ...figure,
    { t: 'p', d: 'M83 74q5-7 10 0M107 74q5-7 10 0' },
    smile,
    restingArm,
    { t: 'p', d: 'M126 127C138 124 145 112 148 98a7 7 0 0 1 14 3c-3 20-12 40-30 44' },
    { t: 'p', d: 'M171 86q5 6 4 14M181 78q8 10 7 23' },
  ],
} satisfies Record<string, readonly PoseShape[]>;

export type EmptyPoseKey = keyof typeof emptyPoses;
