import { textOf } from '../../i18n/i18n';
import { SERVER_ADDRESS } from '../../platform/serverAddress';
import { ApiError, TIMEOUT_MSG } from './apiError';

/** Where every call goes, followed by its own path. */
export const API_BASE = `${SERVER_ADDRESS}/api`;

/** The object in which the server answers; `code` 0 is success. */
export interface ServerEnvelope {
  code?: number;
  msg?: string | null;
  data?: unknown;
  [meta: string]: unknown;
}

export interface Reply {
  status: number;
  /** Missing when the reply holds something else. */
  envelope: ServerEnvelope | undefined;
}

export interface JsonCall {
  method: string;
  body?: unknown;
  token: string | null;
  /** By this the server knows a write that reaches it a second time. */
  requestId?: string | undefined;
  changed?: string | undefined;
}

export const authorization = (token: string | null): Record<string, string> =>
  token ? { Authorization: `Bearer ${token}` } : {};

/** Sends one request and gives its whole reply, whatever its status; rejects when none came. */
export async function send(path: string, init: RequestInit): Promise<Reply> {
  const response = await fetch(API_BASE + path, init);
  return { status: response.status, envelope: readEnvelope(await response.text()) };
}

/** `send` for a call in JSON. */
export function sendJson(
  path: string,
  { method, body, token, requestId, changed }: JsonCall,
  signal: AbortSignal,
): Promise<Reply> {
  return send(path, {
    method,
    headers: {
      'Content-Type': 'application/json',
      ...authorization(token),
      ...(requestId && { 'X-Request-Id': requestId }),
      // An empty list counts too: the user changed nothing.
      ...(changed !== undefined && { 'X-Changed': changed }),
    },
    body: body === undefined ? null : JSON.stringify(body),
    signal,
  });
}

/**
 * Sends one request in JSON and hands over the text of its reply piece by piece, as it comes; gives
 * its status at the end. Rejects when the connection breaks.
 */
export function receive(
  path: string,
  { method, body, token }: JsonCall,
  onText: (piece: string) => void,
  signal: AbortSignal,
): Promise<{ status: number }> {
  return new Promise((resolve, reject) => {
    // `fetch` gives nothing before the end on the phone.
    const call = new XMLHttpRequest();
    let taken = 0;
    function take() {
      const piece = call.responseText.slice(taken);
      taken += piece.length;
      if (piece) onText(piece);
    }
    call.open(method, API_BASE + path);
    call.setRequestHeader('Content-Type', 'application/json');
    call.setRequestHeader('Accept', 'text/event-stream');
    for (const [name, value] of Object.entries(authorization(token))) {
      call.setRequestHeader(name, value);
    }
    call.onprogress = take;
    call.onload = () => {
      take();
      resolve({ status: call.status });
    };
    call.onerror = () => reject(new TypeError('The connection broke'));
    call.onabort = call.onerror;
    signal.addEventListener('abort', () => call.abort());
    call.send(JSON.stringify(body));
  });
}

export function readEnvelope(text: string): ServerEnvelope | undefined {
  try {
    const value = JSON.parse(text);
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Gives what the work gives. After `ms` (0 = no limit) it rejects with the time-out error instead
 * and aborts the signal that the work was given.
 */
export function within<T>(ms: number, work: (signal: AbortSignal) => Promise<T>): Promise<T> {
  const controller = new AbortController();
  if (ms <= 0) return work(controller.signal);
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new ApiError(-1, textOf([TIMEOUT_MSG, 'That took too long. Please try again'])));
      controller.abort();
    }, ms);
    work(controller.signal)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
}
