import { appendChat } from '../../chat/log/chatLog';
import { noteFunnel } from '../../core/telemetry/counting';
import { textOf } from '../../i18n/i18n';
import { type AccountAsk, parseAccountAsk } from '../../understand/accountAsk';
import { helpWords } from '../../understand/danger/helpWords';
import { dispatchIntent, leftAlone } from '../../understand/dispatch';
import type { RecognizeResult } from '../../understand/intent';
import type { InterestTopic } from '../../understand/interestTopic';
import { type NavEntry, suggestNavFromChat } from '../../understand/navEntries';
import type { RecognitionStage } from '../../understand/recognize';
import { chosenMode } from '../shell/mode';
import type { Shell } from '../shell/shell';

/** Where an answer comes from. */
interface Origin {
  /** Idempotency key of the user action that asked. */
  clientKey: string | null;
  /** The stored sentence that waits until its card is saved or cancelled. */
  pendingSayId: string | null;
  /** So many of its entries are stored or given up already. */
  entriesDone: number;
  /** When it was said, in ms: an entry that names no day belongs to that one. */
  saidAt: number;
}

/**
 * One answer with everything that belongs to it, so that two sentences in quick succession never
 * share a key or a stored sentence.
 */
export interface ShownResult extends RecognizeResult, Origin {
  /** Tells this showing from every other; cards are mounted under it. */
  id: number;
  /** A place that the sentence seems to ask for. */
  navSuggestion: NavEntry | null;
  /** What is to be found there is shown instead of an answer. */
  peekEntry: NavEntry | null;
  /** What it wants to know of the user's accounts, which then show whatever else it was taken for. */
  accountAsk: AccountAsk | null;
  /** It reads like a word to the makers of the app, who can be sent it. */
  feedbackAsk: string | null;
  /** What the mascot says, where that is known already. */
  words: string | null;
}

export interface ResultState {
  resultOpen: boolean;
  /** The layer is on its way out. */
  resultFading: boolean;
  shown: ShownResult | null;
  /** Who is at work on a sentence; null while nobody is. */
  thinking: RecognitionStage | null;
  /** What went wrong, in place of an answer. */
  statusLine: string | null;
}

export const resultAtStart: ResultState = {
  resultOpen: false,
  resultFading: false,
  shown: null,
  thinking: null,
  statusLine: null,
};

export interface Result {
  /**
   * Says that an answer is on its way. The signal aborts as soon as the layer closes or turns to
   * something else: whatever comes then comes too late to be shown.
   */
  think: () => AbortSignal;
  /** Shows an answer; `line` is what the user said, from which a page may be suggested. */
  showResult: (answer: RecognizeResult, origin?: Partial<Origin> & { line?: string }) => void;
  /** Turns to the next of several entries in a sentence. */
  showNextEntry: (shown: ShownResult) => void;
  /** Says what went wrong, in place of an answer. */
  showFailure: (statusLine: string) => void;
  /** Has the mascot say something. */
  showWords: (words: string) => void;
  /** Shows what is to be found behind an entry instead of going there. */
  showPeek: (entry: NavEntry) => void;
  /** Shows the accounts. */
  showAccounts: (ask: AccountAsk, line: string) => void;
  /** Asks whether a line is to go to the makers of the app. */
  askForFeedback: (line: string) => void;
  /** Shows the digest of a topic. */
  showInterest: (topic: InterestTopic) => void;
  /** Fades the layer out, then clears it. */
  close: () => void;
  /** Closes at once and clears all of its state. */
  closeNow: () => void;
}

const FADE_MS = 180;
const AUTO_CLOSE_MS = 30_000;

/** The answer to a line that the app itself understood without recognising it. */
export const ownAnswer = (text: string, reason?: 'chat'): RecognizeResult => ({
  result: { text, intent: 'unknown', reason },
  layer: 'rules',
  ms: 0,
});

const NOTHING_MORE: Omit<ShownResult, keyof RecognizeResult | 'id' | 'saidAt'> = {
  clientKey: null,
  pendingSayId: null,
  entriesDone: 0,
  navSuggestion: null,
  peekEntry: null,
  accountAsk: null,
  feedbackAsk: null,
  words: null,
};

let lastId = 0;

export function createResult(shell: Shell): Result {
  const { getState, setState } = shell.store;
  let turn = new AbortController();

  /** Ends the waits and timers that belong to what the layer was about. */
  function nextTurn(): AbortSignal {
    turn.abort();
    turn = new AbortController();
    return turn.signal;
  }

  function turnTo(state: Partial<ResultState>): AbortSignal {
    if (state.resultOpen && !getState().resultOpen) void noteFunnel('result_shown');
    setState({ ...resultAtStart, ...state });
    return nextTurn();
  }

  function closeAfter(ms: number, signal: AbortSignal) {
    shell.later(ms, () => {
      if (signal.aborted) return;
      turnTo({});
      setState({ mode: chosenMode.get() });
    });
  }

  function show(answer: RecognizeResult, more: Partial<ShownResult>) {
    lastId += 1;
    const shown = { ...NOTHING_MORE, saidAt: Date.now(), ...answer, ...more, id: lastId };
    const signal = turnTo({ resultOpen: true, shown });
    if (leftAlone(answer.result) === 'leaves') closeAfter(AUTO_CLOSE_MS, signal);
  }

  return {
    think: () => turnTo({ resultOpen: true, thinking: 'local' }),
    showResult(answer, { line = '', ...origin } = {}) {
      const { result } = answer;
      const words = dispatchIntent(result).kind === 'unknown' ? helpWords(result.text) : null;
      if (words) {
        // In the chat she knows of it.
        void appendChat(result.text, words);
        return show(answer, { ...origin, words });
      }
      show(answer, {
        ...origin,
        navSuggestion: suggestNavFromChat(line),
        // What was said to be recorded is never taken for a question.
        accountAsk: leftAlone(result) === 'waits' ? null : parseAccountAsk(result.text),
      });
    },
    showNextEntry: (shown) => show(shown, { ...shown, entriesDone: shown.entriesDone + 1 }),
    showFailure: (statusLine) => turnTo({ resultOpen: true, statusLine }),
    showWords: (words) => show(ownAnswer(''), { words }),
    showPeek: (peekEntry) => show(ownAnswer(textOf(peekEntry.title)), { peekEntry }),
    showAccounts: (accountAsk, line) => show(ownAnswer(line), { accountAsk }),
    askForFeedback: (feedbackAsk) => show(ownAnswer(feedbackAsk), { feedbackAsk }),
    showInterest(topic) {
      show({ result: { text: '', intent: 'info', info: { topic } }, layer: 'rules', ms: 0 }, {});
      closeAfter(AUTO_CLOSE_MS, turn.signal);
    },
    close() {
      if (!getState().resultOpen || getState().resultFading) return;
      setState({ resultFading: true });
      closeAfter(FADE_MS, nextTurn());
    },
    closeNow: () => void turnTo({}),
  };
}
