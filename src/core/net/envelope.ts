/**
 * The sealed channel: a second road for signed-in JSON calls. Method, path and content travel
 * under a key that only this app and the server know; what can't take this road goes plain.
 */
import { type EnvelopeCrypto, envelopeCrypto } from '../../platform/envelopeCrypto';
import { textFromBase64, textToBase64 } from '../base64';
import { type JsonCall, type Reply, readEnvelope, sendJson, within } from './http';
import { getToken } from './session';

const CONFIG_MS = 600_000;
/** Of what many calls wait for, so that one hanging connection can't hold them all. */
const SETUP_LIMIT_MS = 8_000;

/** Tells the server client to send the call in plain; it gets no further than there. */
export class EnvelopeUnavailable extends Error {
  override readonly name = 'EnvelopeUnavailable';
}

/** The server's id of the session, also while it is being set up. */
type Session = Promise<string>;

let config = { at: Number.NEGATIVE_INFINITY, on: Promise.resolve(false) };
let session: Session | undefined;

export const hasEnvelopeNative = (): boolean => envelopeCrypto !== undefined;

/** Whether calls may be sealed: the app is able to, and the server wants it. */
export async function envelopeEnabled(): Promise<boolean> {
  if (!hasEnvelopeNative()) return false;
  if (Date.now() - config.at >= CONFIG_MS) config = { at: Date.now(), on: askServer() };
  return config.on;
}

/**
 * Opens the channel before the first call needs it: the server answers while the phone still draws. A
 * signed-in user doesn't wait to hear first whether the server wants it: far from the next mast each
 * question takes its time. Never fails.
 */
export async function prepareEnvelope(): Promise<void> {
  if (!envelopeCrypto) return;
  void envelopeEnabled();
  const token = await getToken();
  // The first call tries again what fails here.
  if (token) currentSession(envelopeCrypto, token).catch(() => {});
}

async function askServer(): Promise<boolean> {
  try {
    const token = await getToken();
    const { envelope } = await within(SETUP_LIMIT_MS, (signal) =>
      sendJson('/e/config', { method: 'GET', token }, signal),
    );
    return envelope?.code === 0 && Object(envelope.data).enabled === true;
  } catch {
    return false;
  }
}

/**
 * Makes one call over the channel and gives its reply as if it had come in plain. Rejects with
 * `EnvelopeUnavailable` when the call has to go plain, else only because its time was up.
 */
export async function callEnvelope(
  path: string,
  { method, body, token, requestId, changed }: JsonCall,
  timeoutMs: number,
): Promise<Reply> {
  if (!envelopeCrypto) throw new EnvelopeUnavailable('no-native');
  if (!token) throw new EnvelopeUnavailable('no-token');
  const cipher = envelopeCrypto;
  const content = textToBase64(JSON.stringify({ m: method, p: `/api${path}`, b: body ?? null }));

  return within(timeoutMs, async (signal) => {
    const post = async () => {
      const used = currentSession(cipher, token);
      const kid = await used;
      const d = await orUnavailable('seal-failed', cipher.seal(content));
      const outer = { method: 'POST', body: { v: 1, kid, d }, token, requestId, changed };
      const reply = await orUnavailable('network', sendJson('/e', outer, signal));
      return { used, reply };
    };

    let posted = await post();
    if (isLost(posted.reply)) {
      await forget(posted.used);
      posted = await post();
    }
    return openReply(cipher, posted.reply, posted.used);
  });
}

async function openReply(cipher: EnvelopeCrypto, outer: Reply, used: Session): Promise<Reply> {
  if (!outer.envelope) throw new EnvelopeUnavailable('network');
  const { d, s } = Object(outer.envelope.data);
  if (!isSuccess(outer) || typeof d !== 'string') return outer;
  let text: string;
  try {
    text = textFromBase64(await cipher.open(d));
  } catch {
    await forget(used);
    throw new EnvelopeUnavailable('open-failed');
  }
  const envelope = readEnvelope(text);
  if (!envelope) throw new EnvelopeUnavailable('network');
  return { status: Number(s) || 200, envelope };
}

/** The session of all calls; the first that needs one sets it up, the others wait for it. */
function currentSession(cipher: EnvelopeCrypto, token: string): Session {
  if (session) return session;
  const made = setUp(cipher, token);
  session = made;
  made.catch(() => {
    if (session === made) session = undefined;
  });
  return made;
}

async function setUp(cipher: EnvelopeCrypto, token: string): Session {
  const pub = await orUnavailable('keypair-failed', cipher.newKeypair());
  const reply = await orUnavailable(
    'network',
    within(SETUP_LIMIT_MS, (signal) =>
      sendJson('/e/session', { method: 'POST', body: { pub, device_id: '' }, token }, signal),
    ),
  );
  const theirs = Object(reply.envelope?.data);
  if (!isSuccess(reply) || !theirs.kid || !theirs.pub) {
    throw new EnvelopeUnavailable('session-failed');
  }
  await orUnavailable('network', cipher.derive(theirs.pub));
  return theirs.kid;
}

/** Forgets the session; the next sealed call sets up a new one. Never fails. */
export async function resetEnvelopeSession(): Promise<void> {
  session = undefined;
  try {
    await envelopeCrypto?.reset();
  } catch {
    // The next session brings new keys anyway.
  }
}

/** Many calls may find out that their session is lost; the new one of the first must stay. */
async function forget(lost: Session) {
  if (session === lost) await resetEnvelopeSession();
}

const isSuccess = ({ status, envelope }: Reply) =>
  status >= 200 && status < 300 && envelope?.code === 0;

const isLost = ({ status, envelope }: Reply) =>
  status === 428 || (status === 400 && /信封解不开|E_NO_SESSION/.test(String(envelope?.msg)));

async function orUnavailable<T>(reason: string, step: Promise<T>): Promise<T> {
  try {
    return await step;
  } catch {
    throw new EnvelopeUnavailable(reason);
  }
}
