import { complete, completeInPieces, type ModelService } from '../../model/service.ts';
import type { ChatAction } from './actions.ts';
import { type ChatAnswer, type ChatQuestion, ownWords } from './answer.ts';
import { asPemmo } from './persona.ts';
import { fitToSay } from './wording.ts';

/** The app waits that long for a whole answer, and a little longer for a streamed one. */
const PATIENCE_MS = 25_000;

const asked = ({ text, history, lang }: ChatQuestion) => ({
  messages: asPemmo(lang, [...history, { role: 'user', content: text }]),
  maxTokens: 200,
  temperature: 0.8,
  timeoutMs: PATIENCE_MS,
});

interface ChatReply {
  reply: string;
  action?: ChatAction;
  /** The figures in it come from the ledger. */
  facts?: true;
  /** The home page has a card for the line. */
  at_home?: true;
}

/** An answer in one piece. */
export async function wholeReply(
  answer: ChatAnswer,
  question: ChatQuestion,
  model: ModelService | undefined,
): Promise<ChatReply> {
  switch (answer.kind) {
    case 'action':
      return { reply: answer.action.say, action: answer.action };
    case 'figures':
      return { reply: answer.text, facts: true };
    case 'home':
      return { reply: answer.text, at_home: true };
    case 'words':
      return { reply: answer.text };
    case 'free': {
      const written = model && (await complete(model, asked(question)).catch(() => null));
      return { reply: (written && fitToSay(written)) || ownWords(question) };
    }
  }
}

const frame = (event: string, data: object) => `event: ${event}\ndata: ${JSON.stringify(data)}\n\n`;

/** An answer as server-sent events, each as soon as it is known. */
export async function* streamedReply(
  answer: ChatAnswer,
  question: ChatQuestion,
  model: ModelService | undefined,
): AsyncGenerator<string> {
  // The stream tells nothing but words, so what goes with them is asked for in one piece.
  if (answer.kind === 'figures' || answer.kind === 'home') {
    return yield frame('start', { mode: 'json' });
  }
  yield frame('start', { mode: 'stream' });
  if (answer.kind === 'action') return yield frame('action', answer.action);
  if (answer.kind === 'free' && model) return yield* writtenReply(question, model);
  yield* ownReply(answer.kind === 'words' ? answer.text : ownWords(question));
}

async function* writtenReply(question: ChatQuestion, model: ModelService) {
  let full = '';
  try {
    for await (const t of completeInPieces(model, asked(question))) {
      full += t;
      yield frame('delta', { t });
    }
  } catch {
    // Half an answer is none.
    if (!full) return yield* ownReply(ownWords(question));
    full = '';
  }
  const said = fitToSay(full);
  if (said) yield frame('done', { full: said });
  else yield frame('replace', { safe: ownWords(question) });
}

function* ownReply(full: string) {
  for (const [t] of full.matchAll(/.{1,12}/gsu)) yield frame('delta', { t });
  yield frame('done', { full });
}
