import type { CueSound } from './cueSound';

/** A note: pitch in hertz and start in seconds. */
type Note = [pitch: number, start: number];

const NOTE_SECONDS = 0.22;
const VOLUME = 0.1;

/** Small figures in one key: money out steps down, money in climbs, the error stays low. */
const CUES: Record<CueSound, Note[]> = {
  expense: [
    [783.99, 0],
    [587.33, 0.09],
  ],
  income: [
    [587.33, 0],
    [783.99, 0.07],
    [987.77, 0.14],
  ],
  event: [[880, 0]],
  asset: [
    [392, 0],
    [587.33, 0.04],
    [783.99, 0.08],
  ],
  relay: [
    [783.99, 0],
    [783.99, 0.12],
  ],
  error: [
    [329.63, 0],
    [277.18, 0.12],
  ],
};

let context: AudioContext | undefined;

/** Whether this browser can play cue sounds at all. */
export function canPlayCue(): boolean {
  return typeof AudioContext === 'function';
}

/** Starts a short sound and returns at once; silent where it can't be played. */
export function playCue(cue: CueSound) {
  if (!canPlayCue()) return;
  try {
    context ??= new AudioContext();
    // Browsers hold sound back until the page has been touched.
    if (context.state === 'suspended') context.resume().catch(() => {});
    for (const note of CUES[cue]) strike(context, note);
  } catch {
    // No audio device.
  }
}

/** A soft mallet: a sine with a little of its octave that fades as soon as it is struck. */
function strike(audio: AudioContext, [pitch, start]: Note) {
  const at = audio.currentTime + start;
  for (const [partial, share] of [
    [1, 1],
    [2, 0.18],
  ] as const) {
    const tone = new OscillatorNode(audio, { frequency: pitch * partial });
    const level = new GainNode(audio, { gain: 0 });
    level.gain.setValueAtTime(0, at);
    level.gain.linearRampToValueAtTime(VOLUME * share, at + 0.008);
    level.gain.exponentialRampToValueAtTime(0.0001, at + NOTE_SECONDS);
    tone.connect(level).connect(audio.destination);
    tone.start(at);
    tone.stop(at + NOTE_SECONDS);
  }
}
