import type {
  IntentResult,
  ParsedAsset,
  ParsedCorrection,
  ParsedGoal,
  ParsedHelp,
  ParsedInfo,
  ParsedPlace,
  ParsedQuery,
  ParsedQuote,
  ParsedRecord,
  ParsedRefund,
  ParsedRelay,
  ParsedReminder,
  ParsedRepayment,
} from '../../contract/intent.ts';
import { dangerIn } from './danger/danger.ts';

/** The kind of card that an answer is shown on, with what the card is made from. */
export type DispatchResult =
  | { kind: 'record'; record: ParsedRecord | null; memoryHit: boolean }
  | { kind: 'repayment'; repayment: ParsedRepayment }
  | { kind: 'refund'; refund: ParsedRefund }
  | { kind: 'reminder'; reminder: ParsedReminder | null }
  | { kind: 'query'; query: ParsedQuery | null }
  | { kind: 'asset'; asset: ParsedAsset }
  | { kind: 'relay'; relay: ParsedRelay }
  | { kind: 'goal'; goal: ParsedGoal }
  | { kind: 'place'; place: ParsedPlace }
  | { kind: 'correct'; correct: ParsedCorrection }
  | { kind: 'help'; help: ParsedHelp }
  | { kind: 'info'; info: ParsedInfo | null }
  | { kind: 'quote'; quote: ParsedQuote | null }
  | { kind: 'budget' | 'balance' | 'unknown' };

/**
 * What becomes of an answer that the user leaves alone: it waits, and its sentence is kept, as it comes
 * to nothing until it is confirmed; it stays, to be read; or it leaves by itself.
 */
const LEFT_ALONE: Readonly<Record<DispatchResult['kind'], 'waits' | 'stays' | 'leaves'>> = {
  record: 'waits',
  repayment: 'waits',
  refund: 'waits',
  reminder: 'waits',
  asset: 'waits',
  relay: 'waits',
  goal: 'waits',
  place: 'waits',
  correct: 'waits',
  help: 'stays',
  info: 'stays',
  quote: 'stays',
  query: 'leaves',
  budget: 'leaves',
  balance: 'leaves',
  unknown: 'leaves',
};

/** Also of an answer that lacks what its card is made from. */
const UNKNOWN: DispatchResult = { kind: 'unknown' };

export function dispatchIntent(result: IntentResult): DispatchResult {
  switch (result.intent) {
    case 'record':
      if (result.repayment) return { kind: 'repayment', repayment: result.repayment };
      if (result.refund) return { kind: 'refund', refund: result.refund };
      return {
        kind: 'record',
        record: result.record ?? null,
        memoryHit: result.memory_hit === true,
      };
    case 'reminder':
      return { kind: 'reminder', reminder: result.reminder ?? null };
    case 'query':
      return { kind: 'query', query: result.query ?? null };
    case 'asset':
      return result.asset ? { kind: 'asset', asset: result.asset } : UNKNOWN;
    case 'relay':
      return result.relay ? { kind: 'relay', relay: result.relay } : UNKNOWN;
    case 'goal':
      return result.goal ? { kind: 'goal', goal: result.goal } : UNKNOWN;
    case 'place':
      return result.place ? { kind: 'place', place: result.place } : UNKNOWN;
    case 'correct':
      return result.correct ? { kind: 'correct', correct: result.correct } : UNKNOWN;
    case 'help':
      return result.help ? { kind: 'help', help: result.help } : UNKNOWN;
    case 'info':
      return { kind: 'info', info: result.info ?? null };
    case 'quote':
      return { kind: 'quote', quote: result.quote ?? null };
    case 'budget':
    case 'balance':
      return { kind: result.intent };
    // The server may know intents that this version doesn't.
    default:
      return UNKNOWN;
  }
}

export function leftAlone(result: IntentResult): 'waits' | 'stays' | 'leaves' {
  const { kind } = dispatchIntent(result);
  // Who is in danger may look back at what to do.
  if (kind === 'unknown' && dangerIn(result.text)) return 'stays';
  // What is told as still to be done waits as well.
  return result.help?.todo ? 'waits' : LEFT_ALONE[kind];
}
