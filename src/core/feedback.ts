import { useSyncExternalStore } from 'react';
import { type CueSound, playCue } from '../platform/cueSound';
import { type HapticKind, haptic } from '../platform/haptics';
import { createSetting } from './store/setting';

/** What each kind of moment feels and, where something was stored or asked, sounds like. */
const CUES = {
  tap: { haptic: 'tap' },
  select: { haptic: 'select' },
  success: { haptic: 'success' },
  successExpense: { haptic: 'success', sound: 'expense' },
  successIncome: { haptic: 'success', sound: 'income' },
  successEvent: { haptic: 'success', sound: 'event' },
  successAsset: { haptic: 'success', sound: 'asset' },
  successRelay: { haptic: 'success', sound: 'relay' },
  confirmAsk: { haptic: 'warn', sound: 'event' },
  warn: { haptic: 'warn' },
  error: { haptic: 'error', sound: 'error' },
} satisfies Record<string, { haptic: HapticKind; sound?: CueSound }>;

export type FeedbackKind = keyof typeof CUES;

export interface FeedbackPrefs {
  haptics: boolean;
  sound: boolean;
}

const prefs = createSetting<FeedbackPrefs>({
  key: 'tbk.feedback',
  initial: { haptics: true, sound: true },
  parse(stored) {
    if (stored === null) return undefined;
    const { haptics, sound } = JSON.parse(stored);
    return { haptics: haptics !== false, sound: sound !== false };
  },
  format: JSON.stringify,
  reads: 'once',
});

/** Answers a user's action on the skin and, for some kinds, by ear, as far as the switches allow. */
export function feedback(kind: FeedbackKind = 'tap') {
  const cue: { haptic: HapticKind; sound?: CueSound } = CUES[kind];
  const { haptics, sound } = prefs.get();
  if (haptics) haptic(cue.haptic);
  if (sound && cue.sound) playCue(cue.sound);
}

export const feedbackPrefs = prefs.get;

/** The switches for a screen, drawn again at every change. */
export const useFeedbackPrefs = () => useSyncExternalStore(prefs.subscribe, prefs.get);

/** Takes over the stored switches, once for the life of the app; never fails. */
export const loadFeedbackPrefs = prefs.load;

/** Changes one switch or both from now on. */
export function setFeedbackPref(partial: Partial<FeedbackPrefs>): Promise<void> {
  return prefs.set({ ...prefs.get(), ...partial });
}
