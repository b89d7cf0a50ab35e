import { complete, completeInPieces, type ModelService } from '../../model/service.ts';
import type { ChatAction } from './actions.ts';
import { type ChatAnswer, type ChatQuestion, ownWords, saidByHer } from './answer.ts';
import { asksBack, type Closeness, inTheirWay, type Told, withMemories } from './closeness.ts';
import { asPemmo } from './persona.ts';
import { fitToSay } from './wording.ts';

/** The app waits that long for a whole answer, and a little longer for a streamed one. */
const PATIENCE_MS = 25_000;

const asked = ({ text, history, lang }: ChatQuestion, close: Closeness) => ({
  messages: asPemmo(lang, close, [...history, { role: 'user', content: text }]),
  maxTokens: 200,
  temperature: 0.8,
  timeoutMs: PATIENCE_MS,
});

interface ChatReply {
  reply: string;
  action?: ChatAction;
  cards?: ReturnType<typeof citationsOf>;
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
      const { close } = answer;
      const written = model && (await complete(model, asked(question, close)).catch(() => null));
      const said = written && fitToSay(written);
      const told = said ? mentioning(said, close) : inOwnWords(question, close);
      return { reply: told.text, ...cited(told) };
    }
  }
}

/** What she says without a language model. */
function inOwnWords(question: ChatQuestion, close: Closeness): Told {
  const { text: line, lang } = question;
  const own = ownWords(question, close);
  if (own.isGrave && !asksBack(line)) return { text: own.text, memories: [] };
  const lately = saidByHer(question);
  const { text, memories } = withMemories(own.text, line, close, lately, lang);
  return { text: inTheirWay(text, close.relation, lately, lang), memories };
}

/** What a language model has written, with the memories that it speaks of. */
const mentioning = (text: string, { memories }: Closeness): Told => ({
  text,
  memories: memories.filter(({ thing, fragments }) =>
    [thing, ...fragments].some((words) => text.includes(words)),
  ),
});

const citationsOf = ({ memories }: Told) =>
  memories.map(({ id, day, title }) => ({ memory_card_id: id, date: day, title }));

const cited = (told: Told) => told.memories.length > 0 && { cards: citationsOf(told) };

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
  if (answer.kind === 'words') return yield* ownReply({ text: answer.text, memories: [] });
  if (model) return yield* writtenReply(question, answer.close, model);
  yield* ownReply(inOwnWords(question, answer.close));
}

async function* writtenReply(
  question: ChatQuestion,
  close: Closeness,
  model: ModelService,
): AsyncGenerator<string> {
  let full = '';
  try {
    for await (const t of completeInPieces(model, asked(question, close))) {
      full += t;
      yield frame('delta', { t });
    }
  } catch {
    // Half an answer is none.
    if (!full) return yield* ownReply(inOwnWords(question, close));
    full = '';
  }
  const said = fitToSay(full);
  if (said) return yield frame('done', { full: said, ...cited(mentioning(said, close)) });
  const own = inOwnWords(question, close);
  yield frame('replace', { safe: own.text, ...cited(own) });
}

function* ownReply(told: Told) {
  for (const [t] of told.text.matchAll(/.{1,12}/gsu)) yield frame('delta', { t });
  yield frame('done', { full: told.text, ...cited(told) });
}
