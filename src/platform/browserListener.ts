/** Somebody who listens along while speech is recorded. */
export interface Listener {
  /** Ends the listening and gives what was heard; undefined when that is nothing. */
  finish: () => Promise<string | undefined>;
}

interface Heard extends Event {
  results: ArrayLike<{ 0?: { transcript: string } }>;
}

/** What browsers offer under two names, and what the types of this project don't know yet. */
interface Recognition extends EventTarget {
  lang: string;
  continuous: boolean;
  interimResults: boolean;
  processLocally?: boolean;
  start: () => void;
  stop: () => void;
}

interface RecognitionMaker {
  new (): Recognition;
  available?: (wanted: { langs: string[]; processLocally: true }) => Promise<string>;
}

/** The last words may take a moment; by then the recording is as quickly understood elsewhere. */
const LAST_WORDS_MS = 1500;

function recognitionMaker(): RecognitionMaker | undefined {
  const { SpeechRecognition, webkitSpeechRecognition } = globalThis as {
    SpeechRecognition?: RecognitionMaker;
    webkitSpeechRecognition?: RecognitionMaker;
  };
  return SpeechRecognition ?? webkitSpeechRecognition;
}

/** Whether the browser can listen for speech in a language without sending it anywhere. */
export async function listensHere(language: string): Promise<boolean> {
  const Maker = recognitionMaker();
  const state = await Maker?.available?.({ langs: [language], processLocally: true }).catch(
    () => '',
  );
  return state === 'available';
}

/**
 * Has the browser listen for speech in a language, on the device itself where it can, and with
 * `onlyHere` nowhere else. Null where a browser doesn't listen at all.
 */
export function listenAlong(language: string, onlyHere = false): Listener | null {
  const Maker = recognitionMaker();
  if (!Maker) return null;
  const recognition = new Maker();
  recognition.lang = language;
  recognition.continuous = true;
  recognition.interimResults = true;

  let text = '';
  recognition.addEventListener('result', (event) => {
    text = Array.from((event as Heard).results, (result) => result[0]?.transcript ?? '').join('');
  });
  const ended = new Promise((resolve) => {
    for (const end of ['end', 'error']) recognition.addEventListener(end, resolve);
  });
  const begun = begin(recognition, onlyHere);

  return {
    async finish() {
      await begun;
      recognition.stop();
      await Promise.race([ended, new Promise((resolve) => setTimeout(resolve, LAST_WORDS_MS))]);
      return text.trim() || undefined;
    },
  };
}

async function begin(recognition: Recognition, onlyHere: boolean) {
  const here = await listensHere(recognition.lang);
  if (here) recognition.processLocally = true;
  else if (onlyHere) return;
  try {
    recognition.start();
  } catch {
    // Then nothing is heard, and the recording itself is what counts.
  }
}
