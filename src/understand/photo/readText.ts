import { GAP } from './cells.ts';
import { type Box, cutOut, type Picture, wholeOf } from './picture.ts';
import { rowsOf } from './rows.ts';
import { textBoxes } from './textBoxes.ts';

/** A trained model: takes numbers in the given arrangement and gives others. */
export type Model = (
  input: Float32Array,
  arrangement: readonly number[],
) => Promise<{ data: Float32Array; dims: readonly number[] }>;

export interface TextModels {
  /** Finds where text stands. */
  detect: Model;
  /** Reads one piece of it. */
  recognize: Model;
  /** What the second can read, in its order. */
  letters: readonly string[];
}

/** A row of text with how sure its reading is, from 0 to 1. */
export interface OcrLine {
  text: string;
  score: number;
}

/** Enough to find the small print of a long receipt. */
const MOST_POINTS = 1_000_000;
/** The model takes pictures in steps of so many points. */
const STEP = 32;
const LETTER_HEIGHT = 48;
/** Where a row of text is longer than this many times its height, something else was taken for text. */
const LONGEST = 60;
const LEAST_SURE = 0.5;

const PAGE = { mean: [0.485, 0.456, 0.406], spread: [0.229, 0.224, 0.225] } as const;
const LINE = { mean: [0.5, 0.5, 0.5], spread: [0.5, 0.5, 0.5] } as const;

/** Reads the text in a picture, row by row as it was printed. */
export async function readText(picture: Picture, models: TextModels): Promise<OcrLine[]> {
  const pieces: (OcrLine & { box: Box })[] = [];
  for (const box of await findText(picture, models.detect)) {
    const piece = await readPiece(picture, box, models);
    if (piece.text && piece.score >= LEAST_SURE) pieces.push({ ...piece, box });
  }
  return rowsOf(pieces).map((row) => ({
    text: row.map(({ text }) => text).join(GAP),
    score: row.reduce((sum, { score }) => sum + score, 0) / row.length,
  }));
}

async function findText(picture: Picture, detect: Model): Promise<Box[]> {
  const scale = Math.min(1, Math.sqrt(MOST_POINTS / (picture.width * picture.height)));
  const inSteps = (side: number) => Math.max(STEP, Math.round((side * scale) / STEP) * STEP);
  const width = inSteps(picture.width);
  const height = inSteps(picture.height);
  const page = cutOut(picture, wholeOf(picture), { width, height }, PAGE);
  const { data } = await detect(page, [1, 3, height, width]);
  const across = picture.width / width;
  const down = picture.height / height;
  return textBoxes({ width, height, data }).map((box) => ({
    x: box.x * across,
    y: box.y * down,
    width: box.width * across,
    height: box.height * down,
    tilt: box.tilt,
  }));
}

async function readPiece(
  picture: Picture,
  box: Box,
  { recognize, letters }: TextModels,
): Promise<OcrLine> {
  const length = Math.min(LONGEST, Math.max(1, box.width / box.height));
  const size = { width: Math.ceil(length * LETTER_HEIGHT), height: LETTER_HEIGHT };
  const line = cutOut(picture, box, size, LINE);
  const { data, dims } = await recognize(line, [1, 3, size.height, size.width]);
  return lettersOf(data, dims.at(-1) ?? 1, letters);
}

/**
 * The model looks at a line in narrow steps and names the letter of each. The same letter in several
 * steps is one; the first choice stands for none.
 */
function lettersOf(data: Float32Array, choices: number, letters: readonly string[]): OcrLine {
  let text = '';
  let sure = 0;
  let count = 0;
  let before = 0;
  for (let step = 0; step < data.length; step += choices) {
    let best = 0;
    for (let choice = 1; choice < choices; choice += 1) {
      if ((data[step + choice] ?? 0) > (data[step + best] ?? 0)) best = choice;
    }
    if (best !== 0 && best !== before) {
      text += letters[best - 1] ?? ' ';
      sure += data[step + best] ?? 0;
      count += 1;
    }
    before = best;
  }
  return { text: text.trim(), score: count > 0 ? sure / count : 0 };
}
