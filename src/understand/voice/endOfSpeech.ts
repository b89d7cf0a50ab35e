/** What ends a recording by itself. Levels are those of the recorder, times milliseconds. */
export interface VadOptions {
  /** This loud or louder is speech. */
  speakThreshold: number;
  /** This quiet or quieter is silence. */
  silenceThreshold: number;
  /** So much silence after speech ends the recording, ... */
  silenceMs: number;
  /** ... but not before this much time has passed; */
  minMs: number;
  /** and this much time ends it in any case. */
  maxMs: number;
}

export const VAD_DEFAULTS: Readonly<VadOptions> = {
  speakThreshold: 1500,
  silenceThreshold: 1000,
  silenceMs: 1200,
  minMs: 800,
  maxMs: 55_000,
};

export interface VadState {
  spoken: boolean;
  silentForMs: number;
  elapsedMs: number;
}

export const VAD_INITIAL: Readonly<VadState> = { spoken: false, silentForMs: 0, elapsedMs: 0 };

export interface VadStepResult {
  state: VadState;
  stop: boolean;
  reason: 'max' | 'silence' | null;
}

/** Takes in how loud it was for the last `stepMs` and tells whether the speaking is over. */
export function vadStep(
  state: VadState,
  level: number,
  stepMs: number,
  options: Partial<VadOptions> = {},
): VadStepResult {
  // A level that couldn't be read says nothing, not even that time has passed.
  if (!Number.isFinite(level) || level < 0) return { state, stop: false, reason: null };
  const { speakThreshold, silenceThreshold, silenceMs, minMs, maxMs } = {
    ...VAD_DEFAULTS,
    ...options,
  };
  const passed = Math.max(0, stepMs);
  const speaks = level >= speakThreshold;
  const silentForMs =
    level <= silenceThreshold ? state.silentForMs + passed : speaks ? 0 : state.silentForMs;
  const next = {
    spoken: state.spoken || speaks,
    silentForMs,
    elapsedMs: state.elapsedMs + passed,
  };
  const isOver = next.spoken && silentForMs >= silenceMs && next.elapsedMs >= minMs;
  const reason = next.elapsedMs >= maxMs ? 'max' : isOver ? 'silence' : null;
  return { state: next, stop: reason !== null, reason };
}

export interface QuietCheck {
  /** Of the recording, in seconds. */
  duration?: number | undefined;
  /** Of the recording, in bytes. */
  size?: number | undefined;
  /** The loudest level that was read, if any was. */
  maxAmp: number;
  ampSeen: boolean;
}

/** Whether a recording is too short, small or faint to hold words; what isn't known counts for it. */
export function isTooQuiet({ duration = 0, size = 0, maxAmp, ampSeen }: QuietCheck): boolean {
  const shorterThan = (seconds: number) => duration > 0 && duration < seconds;
  const isSmall = size > 0 && size < 2000;
  return shorterThan(0.6) || isSmall || (ampSeen && maxAmp < 600 && shorterThan(1.2));
}
