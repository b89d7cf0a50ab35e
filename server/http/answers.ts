import type { Readable } from 'node:stream';

/** A success whose reply object carries further keys beside `data`. */
export class Answer<Data = unknown> {
  readonly data: Data;
  readonly meta: Record<string, unknown>;

  constructor(data: Data, meta: Record<string, unknown>) {
    this.data = data;
    this.meta = meta;
  }
}

/** A success that is sent as it is, without the reply object: an image, a file, a stream. */
export class RawAnswer {
  readonly content: Buffer | Readable | string;
  readonly headers: Record<string, string>;

  constructor(content: Buffer | Readable | string, headers: Record<string, string>) {
    this.content = content;
    this.headers = headers;
  }
}

/** What a handler returned as it goes over the line: the reply object in JSON, or what is sent as it is. */
export function replyOf(result: unknown): string | RawAnswer {
  if (result instanceof RawAnswer) return result;
  const { data, meta } = result instanceof Answer ? result : { data: result, meta: {} };
  return JSON.stringify({ ...meta, code: 0, msg: '', data: data ?? null });
}
