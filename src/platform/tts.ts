import { NativeModules } from 'react-native';

interface PemmoTts {
  isAvailable: () => Promise<boolean>;
  speak: (text: string, rate: number) => Promise<boolean>;
  stop?: () => Promise<void>;
}

function engine(): PemmoTts | null {
  const { PemmoTts } = NativeModules;
  return PemmoTts?.isAvailable && PemmoTts.speak ? PemmoTts : null;
}

/** Whether the phone has a voice of its own. */
export const canSpeak = async () => (await engine()?.isAvailable()) === true;

/** Reads a text aloud with the phone's own voice; false where that can't be. */
export async function speakText(text: string): Promise<boolean> {
  const voice = engine();
  return voice !== null && (await voice.isAvailable()) && (await voice.speak(text, 1));
}

/** Falls silent. */
export async function stopSpeech(): Promise<void> {
  await engine()?.stop?.();
}
