/**
 * Draws the paper of the light theme into src/assets/paper. Each picture is one ink in sixteen
 * strengths; the colour of the day shows through it.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { crc32, deflateSync } from 'node:zlib';

const FOLDER = 'src/assets/paper';
const LEVELS = 16;

/** Strengths from 0 to 1, row by row. */
interface Picture {
  width: number;
  height: number;
  strength: Float64Array;
}

/** The same numbers at every run, so that a picture changes only when its drawing does. */
function createRandom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}

function blank(width: number, height: number): Picture {
  return { width, height, strength: new Float64Array(width * height) };
}

function chunk(type: string, data: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const length = Buffer.alloc(4);
  length.writeUInt32BE(data.length);
  const check = Buffer.alloc(4);
  check.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, check]);
}

/** A PNG with a table of sixteen colours: one ink, from clear to `alpha`. */
function encode({ width, height, strength }: Picture, ink: number[], alpha: number): Buffer {
  const random = createRandom(7);
  const rowLength = 1 + Math.ceil(width / 2);
  const rows = Buffer.alloc(rowLength * height);
  strength.forEach((value, i) => {
    const [x, y] = [i % width, Math.floor(i / width)];
    // Rounding by chance hides the steps between the levels.
    const level = Math.min(Math.floor(Math.max(value, 0) * (LEVELS - 1) + random()), LEVELS - 1);
    const byte = y * rowLength + 1 + (x >> 1);
    rows[byte] = (rows[byte] ?? 0) | (x % 2 === 0 ? level << 4 : level);
  });
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([4, 3], 8);
  const levels = Array.from({ length: LEVELS }, (_, level) => level / (LEVELS - 1));
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(levels.flatMap(() => ink))),
    chunk('tRNS', Buffer.from(levels.map((level) => Math.round(level * alpha * 255)))),
    chunk('IDAT', deflateSync(rows, { level: 9 })),
    chunk('IEND', new Uint8Array()),
  ]);
}

/** A sheet that is a little deeper towards its lower edge and its corners; stretched over the screen. */
function drawBase(): Picture {
  const picture = blank(48, 96);
  picture.strength.forEach((_, i) => {
    const x = (i % picture.width) / (picture.width - 1) - 0.5;
    const y = Math.floor(i / picture.width) / (picture.height - 1);
    picture.strength[i] = 0.35 + 0.35 * y + 0.6 * x * x + 0.5 * (y - 0.5) ** 2;
  });
  return picture;
}

/** Short curved hairs that run on over the edges of the tile. */
function drawFiber(): Picture {
  const picture = blank(360, 360);
  const { width, height, strength } = picture;
  const random = createRandom(3);

  function dot(x: number, y: number, value: number) {
    const [left, top] = [Math.floor(x), Math.floor(y)];
    for (const column of [left, left + 1]) {
      for (const row of [top, top + 1]) {
        const cover = (1 - Math.abs(x - column)) * (1 - Math.abs(y - row));
        const i = ((row + height) % height) * width + ((column + width) % width);
        strength[i] = Math.max(strength[i] ?? 0, cover * value);
      }
    }
  }

  for (let hair = 0; hair < 70; hair += 1) {
    let [x, y] = [random() * width, random() * height];
    let direction = random() * 2 * Math.PI;
    const bend = (random() - 0.5) * 0.05;
    const length = 8 + random() * 26;
    const value = 0.25 + random() * 0.75;
    for (let step = 0; step < length; step += 0.5) {
      const fade = Math.sin((Math.PI * step) / length);
      dot(x, y, value * fade);
      direction += bend * 0.5;
      x = (x + Math.cos(direction) * 0.5 + width) % width;
      y = (y + Math.sin(direction) * 0.5 + height) % height;
    }
  }
  return picture;
}

/** Fine, mostly clear noise. */
function drawGrain(): Picture {
  const picture = blank(160, 160);
  const random = createRandom(5);
  picture.strength.forEach((_, i) => {
    const value = random();
    picture.strength[i] = value > 0.72 ? Math.round((value - 0.72) * 14) / 4 : 0;
  });
  return picture;
}

mkdirSync(FOLDER, { recursive: true });
writeFileSync(`${FOLDER}/base.png`, encode(drawBase(), [243, 233, 212], 0.8));
writeFileSync(`${FOLDER}/fiber.png`, encode(drawFiber(), [120, 88, 48], 0.1));
writeFileSync(`${FOLDER}/grain.png`, encode(drawGrain(), [110, 80, 40], 0.05));
