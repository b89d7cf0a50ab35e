import type { TypingEvent, TypingSource } from '../../../contract/assistant';

const PAUSE_MS = 8_000;
const REWRITE_RATIO = 0.4;
const ABANDON_MS = 30_000;
const MAX_DURATION_MS = 3_600_000;

interface TypingHooks {
  onEvent?: (event: TypingEvent) => void;
  /** The user has stopped typing for a while; comes once for each pause, while it lasts. */
  onPauseHint?: () => void;
}

type Timer = ReturnType<typeof setTimeout> | undefined;

/** Turns the successive texts of one field into what happened there. The text itself stays here. */
export class TypingMonitor {
  private readonly source: TypingSource;
  private readonly hooks: TypingHooks;
  private lastText = '';
  private lastChangeAt = 0;
  private pauseTimer: Timer;
  private abandonTimer: Timer;

  constructor(source: TypingSource, hooks: TypingHooks = {}) {
    this.source = source;
    this.hooks = hooks;
  }

  /** The field now holds `text`. */
  onChange(text: string, now = Date.now()) {
    const old = this.lastText;
    if (text === old) return;
    this.endPause(now);
    if (old && text && !text.startsWith(old) && replaceRatio(old, text) >= REWRITE_RATIO) {
      this.emit('rewrite', 0, old.length, text.length);
    }
    this.stopTimers();
    if (text) {
      this.pauseTimer = setTimeout(() => this.hooks.onPauseHint?.(), PAUSE_MS);
    } else {
      this.abandonTimer = setTimeout(() => this.emit('abandon', 0, old.length, 0), ABANDON_MS);
    }
    this.lastText = text;
    this.lastChangeAt = now;
  }

  /** The text was sent or saved, and the field is cleared. */
  notifySent(now = Date.now()) {
    this.endPause(now);
    this.reset();
    this.lastChangeAt = now;
  }

  /** Forgets the text of the field. */
  reset() {
    this.stopTimers();
    this.lastText = '';
  }

  /** A pause is told by what ends it: only then is it known how long it was. */
  private endPause(now: number) {
    const { length } = this.lastText;
    const gap = now - this.lastChangeAt;
    if (length > 0 && gap >= PAUSE_MS) {
      this.emit('pause', Math.min(gap, MAX_DURATION_MS), length, length);
    }
  }

  private emit(kind: TypingEvent['kind'], duration_ms: number, before: number, after: number) {
    const { source } = this;
    try {
      this.hooks.onEvent?.({ kind, duration_ms, chars_before: before, chars_after: after, source });
    } catch {
      // Whoever listens must not keep the user from typing.
    }
  }

  private stopTimers() {
    clearTimeout(this.pauseTimer);
    clearTimeout(this.abandonTimer);
  }
}

/** How much of the longer text was replaced, from 0 to 1. */
export function replaceRatio(a: string, b: string): number {
  const shorter = Math.min(a.length, b.length);
  let prefix = 0;
  while (prefix < shorter && a[prefix] === b[prefix]) prefix += 1;
  let suffix = 0;
  while (suffix < shorter - prefix && a.at(-1 - suffix) === b.at(-1 - suffix)) suffix += 1;
  return 1 - (prefix + suffix) / Math.max(1, a.length, b.length);
}
