import type { BodyOf, CallName, ReplyOf } from '../../../contract/calls';
import { getLocale, t } from '../../i18n/i18n';
import { formFile, type LocalFile } from '../../platform/formFile';
import { addressed, type Content, type ContentOf, type Needed } from './address';
import { ApiError, TOO_BIG } from './apiError';
import { markOffline, markOnline } from './connection';
import { callEnvelope, EnvelopeUnavailable, envelopeEnabled } from './envelope';
import {
  API_BASE,
  authorization,
  type JsonCall,
  type Reply,
  readEnvelope,
  receive,
  type ServerEnvelope,
  send,
  sendJson,
  within,
} from './http';
import { dropToken, getToken, isLoginHeld } from './session';

export { API_BASE } from './http';

/** The version of this script; what's new and the reports go by it. */
export const BUNDLE_VERSION = '20261224-v6';

/** No call may wait forever, since loops and queues wait for it: these hold where the caller names no limit. */
const READ_LIMIT_MS = 15_000;
const WRITE_LIMIT_MS = 60_000;
/** Shorter than the pause between two tries to find the connection again. */
const PING_LIMIT_MS = 8_000;

/** How a call is sent. */
export interface Manner {
  /** Of a row that is sent whole, the fields that the user changed: the server leaves the others alone. */
  changed?: readonly string[];
  /** False for calls that need no session: they carry no token. */
  auth?: boolean;
  /**
   * For the call that ends the login by itself: it goes plain, as it may come again when the server knows
   * the login no more, and a refusal is its caller's to tell.
   */
  endsLogin?: boolean;
  /** How long the call may take; 0 = as long as the connection holds. */
  timeoutMs?: number;
  /** Of a write that is tried again after a lost reply: the server carries out one of them. */
  requestId?: string;
}

/** A failure of the server, as it is reported to telemetry. */
export interface FailureItem {
  kind: 'api';
  k: string;
  code: number;
}

let reportFailures: ((items: FailureItem[]) => Promise<unknown>) | undefined;
let reporting = false;

/** Names the one function that is told of failures of the server. */
export function onServerFailure(report: (items: FailureItem[]) => Promise<unknown>): void {
  reportFailures = report;
}

/**
 * Calls the server and gives the reply's `data`; rejects with an `ApiError`. The name of the call, such
 * as "PUT /goals/:id", says what goes with it and what comes back (`contract/`).
 */
export function request<Name extends CallName, Body extends BodyOf<Name>>(
  name: Name,
  ...[content]: Needed<ContentOf<Name, Body> & Manner>
): Promise<ReplyOf<Name>>;
export async function request(name: string, content?: Content & Manner): Promise<unknown> {
  return (await call(name, content)).data;
}

/** `request` for replies that tell something beside their `data`: `meta` holds it. */
export function requestEnvelope<Name extends CallName, Body extends BodyOf<Name>>(
  name: Name,
  ...[content]: Needed<ContentOf<Name, Body> & Manner>
): Promise<{ data: ReplyOf<Name>; meta: Record<string, unknown> }>;
export async function requestEnvelope(name: string, content?: Content & Manner) {
  const { code: _code, msg: _msg, data, ...meta } = await call(name, content);
  return { data, meta };
}

/** `request` for a call whose name and content were checked before. */
export async function call(name: string, options: Content & Manner = {}): Promise<ServerEnvelope> {
  const { method, path } = addressed(name, options);
  const { body, changed, auth = true, timeoutMs = limitOf(method) } = options;
  const { endsLogin = false } = options;
  const token = auth ? await getToken() : null;
  const requestId = method === 'GET' ? undefined : (options.requestId ?? newRequestId());
  const json = { method, body, token, requestId, changed: changed?.join() };
  const reply =
    (auth && !endsLogin && (await overSealedChannel(path, json, timeoutMs))) ||
    (await overConnection(timeoutMs, (signal) => sendJson(path, json, signal)));
  if (!endsLogin) await noteEndedSession(reply.status, token);
  try {
    return await unwrap(reply);
  } catch (error) {
    noteFailure(path, (error as ApiError).code);
    throw error;
  }
}

/** A write that was given up may still have been carried out, so it gets more time. */
const limitOf = (method: string) => (method === 'GET' ? READ_LIMIT_MS : WRITE_LIMIT_MS);

/** The reply that came sealed; undefined when the call has to go plain. */
async function overSealedChannel(
  path: string,
  json: JsonCall,
  timeoutMs: number,
): Promise<Reply | undefined> {
  if (!(await envelopeEnabled())) return undefined;
  try {
    const reply = await callEnvelope(path, json, timeoutMs);
    markOnline();
    return reply;
  } catch (error) {
    if (error instanceof EnvelopeUnavailable) return undefined;
    throw error;
  }
}

async function overConnection<T>(
  timeoutMs: number,
  exchange: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  try {
    const reply = await within(timeoutMs, exchange);
    markOnline();
    return reply;
  } catch (error) {
    // A time-out: the connection may be there and the server slow.
    if (error instanceof ApiError) throw error;
    markOffline();
    throw new ApiError(-1, t('net.noReply'));
  }
}

/** Forgets the token of a call when the server has ended its session. */
async function noteEndedSession(status: number, token: string | null) {
  if (status !== 401) return;
  if (!isLoginHeld() && (!token || (await dropToken(token)))) return;
  // The session that ended is not the one the user is in now, and no screen may end that.
  throw new ApiError(-1, t('net.noReply'));
}

async function unwrap(reply: Reply): Promise<ServerEnvelope> {
  if (reply.envelope?.code === 0) return reply.envelope;
  throw await failureIn(reply);
}

async function failureIn({ status, envelope }: Reply): Promise<ApiError> {
  const refusal = envelope?.msg ?? undefined;
  // What stands before the server, a proxy, refuses large files in words of its own.
  const otherwise = status === TOO_BIG ? 'net.tooBig' : 'net.trouble';
  return new ApiError(
    envelope?.code ?? status,
    refusal === undefined ? t(otherwise) : await inLanguage(refusal),
    envelope?.data,
  );
}

/** The server words what it says in Chinese; who reads English gets it from the app. */
export async function inLanguage(said: string): Promise<string> {
  if (getLocale() !== 'en') return said;
  try {
    return (await import('../../i18n/refusals')).refusalInEnglish(said);
  } catch {
    // The connection broke before the words were here.
    return said;
  }
}

/**
 * Sends a question whose answer comes piece by piece, each handed to `onText`; gives the status at the
 * end. It goes plain, because a sealed reply can only be opened whole. Rejects with an `ApiError`.
 */
export async function requestStream<Name extends CallName>(
  name: Name,
  {
    body,
    onText,
    timeoutMs,
  }: { body: BodyOf<Name>; onText: (piece: string) => void; timeoutMs: number },
): Promise<number> {
  const { method, path } = addressed(name);
  const token = await getToken();
  const { status } = await overConnection(timeoutMs, (signal) =>
    receive(path, { method, body, token }, onText, signal),
  );
  await noteEndedSession(status, token);
  return status;
}

/** Reports trouble of the server, one report at a time: a server in trouble needs no flood of them. */
function noteFailure(path: string, code: number) {
  const name = path.replace(/^\/+/, '').replace(/\?.*/s, '');
  if (reporting || !reportFailures || !name || name.startsWith('telemetry')) return;
  if (code < 500 && code !== -1) return;
  reporting = true;
  const settle = () => {
    reporting = false;
  };
  reportFailures([{ kind: 'api', k: `api.${name.slice(0, 40)}`, code: Math.max(code, 0) }]).then(
    settle,
    settle,
  );
}

/** `request` for a call that brings a file, in the form's `field`; what else it says stands in its query. */
export function uploadFile<Name extends CallName>(
  name: Name,
  field: string,
  file: LocalFile,
  ...[content]: Needed<ContentOf<Name, BodyOf<Name>>>
): Promise<ReplyOf<Name>>;
export async function uploadFile(
  name: string,
  field: string,
  file: LocalFile,
  content?: Content,
): Promise<unknown> {
  const { method, path } = addressed(name, content);
  const token = await getToken();
  const form = new FormData();
  form.append(field, await readable(file));
  const reply = await overConnection(WRITE_LIMIT_MS, (signal) =>
    send(path, { method, headers: authorization(token), body: form, signal }),
  );
  await noteEndedSession(reply.status, token);
  return (await unwrap(reply)).data;
}

/** Fetches what the server sends as it is, such as a file, and reads it; rejects with an `ApiError`. */
export async function download<T>(
  path: string,
  read: (response: Response) => Promise<T>,
  timeoutMs: number,
): Promise<T> {
  const token = await getToken();
  const reply = await overConnection<Reply | { content: T }>(timeoutMs, async (signal) => {
    const response = await fetch(API_BASE + path, {
      method: 'GET',
      headers: authorization(token),
      signal,
    });
    if (response.ok) return { content: await read(response) };
    return { status: response.status, envelope: readEnvelope(await response.text()) };
  });
  if ('content' in reply) return reply.content;
  await noteEndedSession(reply.status, token);
  throw await failureIn(reply);
}

async function readable(file: LocalFile): Promise<Blob> {
  try {
    return await formFile(file);
  } catch {
    throw new ApiError(400, t('net.unreadable'));
  }
}

/** Whether the server can be reached; asking also sets `isOnline`. */
export async function ping(): Promise<boolean> {
  try {
    await request('GET /health', { auth: false, timeoutMs: PING_LIMIT_MS });
    return true;
  } catch {
    return false;
  }
}

/** A name for one action of the user, by which the server knows it when it arrives twice. */
export function newRequestId(): string {
  const digits = () => Math.random().toString(36).slice(2, 12);
  return `${Date.now().toString(36)}-${digits()}${digits()}`;
}
