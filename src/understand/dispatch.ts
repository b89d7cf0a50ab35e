import type {
  Intent,
  IntentResult,
  ParsedAsset,
  ParsedCorrection,
  ParsedGoal,
  ParsedHelp,
  ParsedInfo,
  ParsedQuery,
  ParsedQuote,
  ParsedRecord,
  ParsedRelay,
  ParsedReminder,
} from './intent.ts';

/** The kind of card that an answer is shown on, with what the card is made from. */
export type DispatchResult =
  | { kind: 'record'; record: ParsedRecord | null; memoryHit: boolean }
  | { kind: 'reminder'; reminder: ParsedReminder | null }
  | { kind: 'query'; query: ParsedQuery | null }
  | { kind: 'asset'; asset: ParsedAsset | null }
  | { kind: 'relay'; relay: ParsedRelay | null }
  | { kind: 'goal'; goal: ParsedGoal | null }
  | { kind: 'correct'; correct: ParsedCorrection | null }
  | { kind: 'help'; help: ParsedHelp | null }
  | { kind: 'info'; info: ParsedInfo | null }
  | { kind: 'quote'; quote: ParsedQuote | null }
  | { kind: 'budget' | 'balance' | 'unknown' };

export function dispatchIntent(result: IntentResult): DispatchResult {
  switch (result.intent) {
    case 'record':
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
      return { kind: 'asset', asset: result.asset ?? null };
    case 'relay':
      return { kind: 'relay', relay: result.relay ?? null };
    case 'goal':
      return { kind: 'goal', goal: result.goal ?? null };
    case 'correct':
      return { kind: 'correct', correct: result.correct ?? null };
    case 'help':
      return { kind: 'help', help: result.help ?? null };
    case 'info':
      return { kind: 'info', info: result.info ?? null };
    case 'quote':
      return { kind: 'quote', quote: result.quote ?? null };
    case 'budget':
    case 'balance':
      return { kind: result.intent };
    // The server may know intents that this version doesn't.
    default:
      return { kind: 'unknown' };
  }
}

/** Whether an answer is a fact to show on a card or a line for the mascot to reply to. */
export function routeIntent(intent: Intent): 'fact' | 'persona' {
  return intent === 'unknown' || intent === 'refuse' ? 'persona' : 'fact';
}
