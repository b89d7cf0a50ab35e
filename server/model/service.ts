import { limited } from '../http/limited.ts';

/** A language model that whoever hosts the server attached; any service that speaks chat completions. */
export interface ModelService {
  /** Where its calls begin, such as http://localhost:8000/v1 */
  url: string;
  model: string;
  /** Undefined for services that ask for none. */
  key: string | undefined;
}

export interface Message {
  role: 'system' | 'user' | 'assistant';
  content: string;
}

/** A picture to talk about, under an address that may hold all of it. */
interface Picture {
  role: 'user';
  content: readonly [{ type: 'image_url'; image_url: { url: string } }];
}

/** Far more than the longest answer that is asked for. */
const MOST_BYTES = 4 * 1024 * 1024;
/** Somebody waits for what they have just said. */
const TRANSCRIBE_MS = 20_000;

interface Question {
  messages: readonly (Message | Picture)[];
  /** The longest answer, in the tokens that models count in. */
  maxTokens: number;
  /** After that long the call fails, also in the middle of an answer. */
  timeoutMs: number;
  /** From 0 for the likeliest words to 1 for livelier ones. */
  temperature?: number;
  /** Ends the call when nobody waits for it any more. */
  signal?: AbortSignal;
}

/** What the service answers. Fails when it is late, refuses, or answers with nothing. */
export async function complete(service: ModelService, question: Question): Promise<string> {
  const reply = await ask(service, question, false);
  const text = contentOf(await reply.json(), 'message');
  if (!text.trim()) throw new Error('The model service gave an empty answer');
  return text;
}

/** The same answer piece by piece, while the service still writes it. */
export async function* completeInPieces(
  service: ModelService,
  question: Question,
): AsyncGenerator<string> {
  const reply = await ask(service, question, true);
  let isEmpty = true;
  for await (const line of linesOf(reply)) {
    const data = /^data:\s*(.+)$/.exec(line)?.[1]?.trim();
    if (data === '[DONE]') break;
    const piece = data ? contentOf(JSON.parse(data), 'delta') : '';
    if (!piece) continue;
    isEmpty = false;
    yield piece;
  }
  if (isEmpty) throw new Error('The model service gave an empty answer');
}

/** The words of a recording. Fails when the service is late, refuses, or answers something else. */
export async function transcribe(service: ModelService, sound: Blob): Promise<string> {
  const { url, model, key } = service;
  const body = new FormData();
  body.set('model', model);
  // Services tell the format by the name.
  body.set('file', sound, `speech.${sound.type.split('/')[1]}`);
  const reply = await fetch(`${url}/audio/transcriptions`, {
    method: 'POST',
    headers: { ...(key && { authorization: `Bearer ${key}` }) },
    body,
    signal: AbortSignal.timeout(TRANSCRIBE_MS),
  });
  const { text } = (await answered(reply).then((good) => good.json())) as { text?: unknown };
  if (typeof text !== 'string') throw new Error('The model service gave no text for a recording');
  return text.trim();
}

async function ask(
  { url, model, key }: ModelService,
  { messages, maxTokens, timeoutMs, temperature = 0, signal }: Question,
  stream: boolean,
): Promise<Response> {
  const timeout = AbortSignal.timeout(timeoutMs);
  const reply = await fetch(`${url}/chat/completions`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', ...(key && { authorization: `Bearer ${key}` }) },
    body: JSON.stringify({ model, messages, max_tokens: maxTokens, temperature, stream }),
    signal: signal ? AbortSignal.any([signal, timeout]) : timeout,
  });
  return answered(reply);
}

/** The reply, if it is a good one. */
async function answered(reply: Response): Promise<Response> {
  if (reply.ok) return limited(reply, MOST_BYTES);
  await reply.body?.cancel();
  // The answer itself may repeat what the user said, which no log may hold.
  throw new Error(`The model service answered with status ${reply.status}`);
}

function contentOf(answer: unknown, part: 'message' | 'delta'): string {
  const { choices } = (answer ?? {}) as {
    choices?: Partial<Record<typeof part, { content?: unknown } | null>>[];
  };
  const content = choices?.[0]?.[part]?.content;
  return typeof content === 'string' ? content : '';
}

async function* linesOf({ body }: Response): AsyncGenerator<string> {
  if (!body) return;
  let begun = '';
  for await (const text of body.pipeThrough(new TextDecoderStream())) {
    const lines = text.split('\n');
    lines[0] = begun + lines[0];
    begun = lines.pop() ?? '';
    yield* lines;
  }
  yield begun;
}
