import type { ChatCiteCard, ChatQuestion, ProposedAction } from '../../contract/assistant';
import { requestStream } from '../core/net/client';
import { readEnvelope } from '../core/net/http';

/** One frame of a streamed reply. */
export interface StreamEvent {
  event: string;
  data: unknown;
}

export type StreamResult =
  | { mode: 'stream'; full: string; cards?: ChatCiteCard[]; psyche?: { on: 1 } }
  /** The server answered in one piece. */
  | { mode: 'final'; reply: string }
  | { mode: 'action'; action: ProposedAction; say: string }
  /** The server wants to be asked for the whole reply at once. */
  | { mode: 'json' }
  | { mode: 'error'; error: Error };

interface StreamHandlers {
  onDelta: (piece: string) => void;
  /** A remark that corrects what was said; it may come after the result. */
  onCorrection: (text: string) => void;
}

/** Counted from the opening of the call. */
const LIMIT_MS = 40_000;

/** Cuts the whole frames off a text that is still arriving. */
export function readFrames(buffer: string): { frames: StreamEvent[]; rest: string } {
  const blocks = buffer.split('\n\n');
  const rest = blocks.pop() ?? '';
  return { frames: blocks.flatMap(readFrame), rest };
}

function readFrame(block: string): StreamEvent[] {
  let event = 'message';
  const data: string[] = [];
  for (const line of block.split('\n').map((text) => text.trim())) {
    if (line.startsWith('event:')) event = line.slice('event:'.length).trim();
    else if (line.startsWith('data:')) data.push(line.slice('data:'.length).trim());
  }
  try {
    return [{ event, data: JSON.parse(data.join('\n')) }];
  } catch {
    // Also a frame without data: a comment that keeps the connection open.
    return [];
  }
}

const textIn = (value: unknown) => (typeof value === 'string' ? value : '');

/** Asks for her reply and hands it over while she is still at it. Never rejects. */
export function chatStream(
  question: ChatQuestion,
  { onDelta, onCorrection }: StreamHandlers,
): Promise<StreamResult> {
  return new Promise((settle) => {
    let received = '';
    let rest = '';
    let mode: 'stream' | 'json' | undefined;
    let full = '';

    /** The first result counts; what comes after it is still handed over. */
    function take({ event, data }: StreamEvent) {
      const fields: Record<string, unknown> = Object(data);
      switch (event) {
        case 'start':
          mode = fields.mode === 'stream' ? 'stream' : 'json';
          break;
        case 'delta': {
          const piece = textIn(fields.t);
          full += piece;
          if (piece) onDelta(piece);
          break;
        }
        case 'done':
          settle({ mode: 'stream', full: textIn(fields.full) || full, ...foundation(fields) });
          break;
        case 'replace':
          settle({ mode: 'stream', full: textIn(fields.safe), ...foundation(fields) });
          break;
        case 'correction': {
          const text = textIn(fields.safe).trim();
          if (text) onCorrection(text);
          break;
        }
        case 'action':
          settle({ mode: 'action', action: data as ProposedAction, say: textIn(fields.say) });
          break;
        case 'error':
          settle({ mode: 'error', error: new Error(textIn(fields.msg) || 'stream error') });
      }
    }

    function onText(piece: string) {
      received += piece;
      const cut = readFrames(rest + piece);
      rest = cut.rest;
      cut.frames.forEach(take);
    }

    function end(status: number): StreamResult {
      if (mode === 'stream') return { mode, full };
      if (mode === 'json') return { mode };
      const reply = textIn(Object(readEnvelope(received)?.data).reply);
      return reply
        ? { mode: 'final', reply }
        : { mode: 'error', error: new Error(`http ${status}`) };
    }

    requestStream('POST /ai/chat/stream', { body: question, onText, timeoutMs: LIMIT_MS }).then(
      (status) => settle(end(status)),
      (error) => settle({ mode: 'error', error }),
    );
  });
}

/** What a finished reply says that it is founded on. */
function foundation({ cards, psyche }: Record<string, unknown>) {
  return {
    ...(Array.isArray(cards) && { cards: cards as ChatCiteCard[] }),
    ...(Object(psyche).on === 1 && { psyche: { on: 1 as const } }),
  };
}
