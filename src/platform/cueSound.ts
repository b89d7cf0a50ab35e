import { NativeModules } from 'react-native';

export type CueSound = 'expense' | 'income' | 'event' | 'asset' | 'relay' | 'error';

/** Whether this build can play cue sounds at all. */
export function canPlayCue(): boolean {
  return typeof NativeModules.FeedbackSound?.play === 'function';
}

/** Starts a short sound and returns at once; silent where it can't be played. */
export function playCue(cue: CueSound) {
  if (!canPlayCue()) return;
  try {
    NativeModules.FeedbackSound.play(cue);
  } catch {
    // A missing sound is no reason to disturb what the user is doing.
  }
}
