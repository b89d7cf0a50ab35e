import { startVoice, stopVoice, type VoiceOptions } from '../../platform/voiceRecord';

/** The language that is spoken, as browsers name it. */
export const SPOKEN = { zh: 'zh-CN', en: 'en-US' } as const;

/** One recording begins after the other, however fast the touches follow. */
let begun: Promise<unknown> = Promise.resolve();

/**
 * Records for a touch, and gives whether it does: a touch may end before the microphone is on, and then
 * nothing stays on. Fails with an error fit to be shown.
 */
export function recordHeld(stillHeld: () => boolean, options?: VoiceOptions): Promise<boolean> {
  const running = begun.then(() => record(stillHeld, options));
  begun = running.catch(() => {});
  return running;
}

async function record(stillHeld: () => boolean, options?: VoiceOptions): Promise<boolean> {
  if (!stillHeld()) return false;
  await startVoice(options);
  if (stillHeld()) return true;
  await stopVoice().catch(() => {});
  return false;
}
