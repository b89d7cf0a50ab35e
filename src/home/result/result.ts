import type { ParsedQuery, RecognizeResult } from '../../understand/intent';
import type { NavEntry } from '../../understand/navigation';
import type { RecognitionStage } from '../../understand/recognize';
import type { Shell } from '../shell/shell';

/**
 * One answered sentence with everything that belongs to it, so that two sentences in quick
 * succession never share a key or a pending sentence.
 */
export interface ShownResult extends RecognizeResult {
  /** Tells this showing from every other; cards are mounted under it. */
  id: number;
  /** Idempotency key of the user action that asked. */
  clientKey: string | null;
  /** The stored sentence that waits until its card is saved or cancelled. */
  pendingSayId: string | null;
  navSuggestion: NavEntry | null;
  peekEntry: NavEntry | null;
  interestTopic: 'tech' | 'finance' | null;
  accountAsk: 'accounts' | 'credit' | null;
  replyText: string | null;
  replyThinking: boolean;
  rangePick: { query: ParsedQuery; from: string; to: string } | null;
}

export interface ResultState {
  resultOpen: boolean;
  shown: ShownResult | null;
  generating: boolean;
  layerLabel: RecognitionStage | null;
  /** Shown in the layer while it is open, else in the hint area. */
  statusLine: string | null;
}

export const resultAtStart: ResultState = {
  resultOpen: false,
  shown: null,
  generating: false,
  layerLabel: null,
  statusLine: null,
};

interface ResultOrigin {
  clientKey?: string | null;
  pendingSayId?: string | null;
  /** The line from which a page may be suggested. */
  suggestFor?: string | null;
}

export interface Result {
  showResult: (result: RecognizeResult, of?: ResultOrigin) => void;
  /** Shows what is to be found behind an entry instead of going there. */
  showPeek: (entry: NavEntry) => void;
  /** Shows the digest of a topic. */
  showInterest: (topic: 'tech' | 'finance') => void;
  /** Fades the layer out, then clears it. */
  close: () => void;
  /** Closes at once and clears all of its state, the status line included. */
  closeNow: () => void;
}

const NOTHING_MORE: Omit<ShownResult, keyof RecognizeResult | 'id'> = {
  clientKey: null,
  pendingSayId: null,
  navSuggestion: null,
  peekEntry: null,
  interestTopic: null,
  accountAsk: null,
  replyText: null,
  replyThinking: false,
  rangePick: null,
};

let lastId = 0;

export function createResult(shell: Shell): Result {
  const { setState } = shell.store;

  function open(result: RecognizeResult, more: Partial<ShownResult>) {
    lastId += 1;
    setState({
      ...resultAtStart,
      resultOpen: true,
      shown: { ...NOTHING_MORE, ...more, ...result, id: lastId },
    });
  }

  const result: Result = {
    showResult: (answer, { clientKey = null, pendingSayId = null } = {}) =>
      open(answer, { clientKey, pendingSayId }),
    showPeek: (peekEntry) =>
      open(
        {
          result: { text: peekEntry.title, intent: 'unknown', reason: 'chat' },
          layer: 'rules',
          ms: 0,
        },
        { peekEntry },
      ),
    showInterest: (interestTopic) =>
      open(
        { result: { text: '', intent: 'query', reason: 'interest' }, layer: 'cloud', ms: 0 },
        { interestTopic },
      ),
    close: () => result.closeNow(),
    closeNow: () => setState(resultAtStart),
  };
  return result;
}
