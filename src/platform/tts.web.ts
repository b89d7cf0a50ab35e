/** Browsers read their list of voices only when it is first asked for. */
const VOICES_MS = 1000;

async function voices(): Promise<SpeechSynthesisVoice[]> {
  const known = speechSynthesis.getVoices();
  if (known.length > 0) return known;
  await new Promise((resolve) => {
    speechSynthesis.addEventListener('voiceschanged', resolve, { once: true });
    setTimeout(resolve, VOICES_MS);
  });
  return speechSynthesis.getVoices();
}

/** Whether the device has a voice of its own. */
export const canSpeak = async () =>
  typeof speechSynthesis !== 'undefined' &&
  (await voices()).some(({ localService }) => localService);

/**
 * Reads a text aloud with a voice of the device itself, as others send the text to their maker;
 * false where there is none that speaks its language.
 */
export async function speakText(text: string): Promise<boolean> {
  if (typeof speechSynthesis === 'undefined') return false;
  const language = /\p{Script=Han}/u.test(text) ? 'zh' : 'en';
  const voice = (await voices()).find(
    ({ lang, localService }) => localService && lang.toLowerCase().startsWith(language),
  );
  if (!voice) return false;
  speechSynthesis.cancel();
  const speech = new SpeechSynthesisUtterance(text);
  speech.voice = voice;
  speech.lang = voice.lang;
  speechSynthesis.speak(speech);
  return true;
}

/** Falls silent. */
export async function stopSpeech(): Promise<void> {
  if (typeof speechSynthesis !== 'undefined') speechSynthesis.cancel();
}
