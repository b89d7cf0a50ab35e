import { keyValue } from '../../core/store/keyValue';
import { canSpeak, speakText, stopSpeech } from '../../platform/tts';

const TTS_STORAGE_KEY = 'pemmo_tts_on';

/** The longest text that is read aloud. */
const MAX_SPEECH_CHARS = 300;

/** What is written for the eye alone, and what stands in its place, in this order. */
const UNSPOKEN: readonly (readonly [RegExp, string])[] = [
  [/```[\s\S]*?```/g, ' '],
  [/`[^`]*`/g, ' '],
  [/!\[[^\]]*\]\([^)]*\)/g, ' '],
  [/\[([^\]]*)\]\([^)]*\)/g, '$1'],
  [/https?:\/\/\S+/g, ' '],
  [/[*_#>~|]/g, ' '],
  [/\u{fe0f}|[\u{2600}-\u{27bf}\u{1f300}-\u{1faff}]/gu, ' '],
  [/[ \t]+/g, ' '],
  [/\n{2,}/g, '\n'],
  [/^[ \t]*[·•-]?[ \t]*|[ \t]+$/gm, ''],
];

/** A text as it can be spoken: without marks, links and pictures, and not too long. */
export function prepareSpeech(text: string | null | undefined, max = MAX_SPEECH_CHARS): string {
  const spoken = UNSPOKEN.reduce((rest, [what, by]) => rest.replace(what, by), text ?? '');
  return spoken.trim().slice(0, max).trim();
}

/** Reads a text aloud on the device itself; false when there was nothing to say or no voice. */
export async function speakNow(text: string): Promise<boolean> {
  const spoken = prepareSpeech(text);
  return spoken !== '' && speakText(spoken).catch(() => false);
}

/** Reads an answer aloud if the user wants all of them read. */
export const speakReply = async (text: string) => (await isTtsOn()) && speakNow(text);

/** Whether this device has a voice. Like the switch it never fails. */
export const ttsAvailable = () => canSpeak().catch(() => false);

/** Whether the mascot's answers are read aloud as they come. */
export const isTtsOn = () =>
  keyValue.getItem(TTS_STORAGE_KEY).then(
    (on) => on === '1',
    () => false,
  );

export const setTtsOn = (on: boolean) =>
  keyValue.setItem(TTS_STORAGE_KEY, on ? '1' : '0').catch(() => {});

export const stopSpeaking = () => stopSpeech().catch(() => {});
