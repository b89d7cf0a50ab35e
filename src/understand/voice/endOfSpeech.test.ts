/*
 * Checks when vadStep ends a recording by its sound levels, and which clips isTooQuiet turns down.
 * The helper listen hands the state of each step on to the next, until one says stop or the levels
 * run out.
 */
import { expect, test } from 'vitest';
import { isTooQuiet, VAD_INITIAL, type VadOptions, vadStep } from './endOfSpeech';

/** Feeds levels, each for 200 ms, and tells after how many it stopped and why. */
function listen(levels: number[], options?: Partial<VadOptions>) {
  let state = VAD_INITIAL;
  for (const [index, level] of levels.entries()) {
    const step = vadStep(state, level, 200, options);
    if (step.stop) return [index + 1, step.reason];
    state = step.state;
  }
  return null;
}

const silence = (steps: number) => Array(steps).fill(1000);

// One loud step and 6 silent ones stop at step 7, so 1.2 s of silence ends a speech while 1 s is a
// pause between words. Asked for 300 ms, it still waits 3 steps, or 600 ms. The longest speech is
// 275 steps, or 55 s.
test.each([
  ['silence after speech', [1500, ...silence(9)], {}, [7, 'silence']],
  ['silence before any speech', silence(60), {}, null],
  ['a voice that only gets softer', [1500, ...Array(60).fill(1001)], {}, null],
  ['a pause between words', [1500, ...silence(5), 1500, ...silence(5)], {}, null],
  ['silence too early', [1500, ...silence(9)], { silenceMs: 300 }, [4, 'silence']],
  ['levels that could not be read', Array(400).fill(-1), {}, null],
  ['too long a speech', Array(300).fill(9000), {}, [275, 'max']],
])('%s', (_, levels, options, stopped) => {
  expect(listen(levels, options)).toEqual(stopped);
});

// A low maxAmp counts against a clip of 1.1 but not of 1.2, and not when ampSeen is false.
test.each([
  [{ duration: 0.59, size: 9000, maxAmp: 9000, ampSeen: true }, true],
  [{ duration: 0.6, size: 9000, maxAmp: 9000, ampSeen: true }, false],
  [{ duration: 3, size: 1999, maxAmp: 9000, ampSeen: true }, true],
  [{ duration: 1.1, size: 9000, maxAmp: 599, ampSeen: true }, true],
  [{ duration: 1.1, size: 9000, maxAmp: 0, ampSeen: false }, false],
  [{ duration: 1.2, size: 9000, maxAmp: 599, ampSeen: true }, false],
  [{ maxAmp: 0, ampSeen: false }, false],
])('a recording of %o is too quiet: %s', (clip, tooQuiet) => {
  expect(isTooQuiet(clip)).toBe(tooQuiet);
});
