import { createECDH, hkdfSync, randomUUID } from 'node:crypto';
import type { User } from '../auth/sessions.ts';
import { Refusal } from '../http/refusal.ts';
import { NONCE_BYTES, seal, unseal } from '../values/seal.ts';

const AGE_MS = 24 * 60 * 60 * 1000;
/** A phone whose session was given up makes a new one without its user noticing. */
const LIMITS = { sessions: 2000, sessionsOfLogin: 10, messages: 1000 };

interface Session {
  loginId: number;
  userId: number;
  key: Buffer;
  since: number;
  /** The nonces of all messages opened so far. */
  seen: Set<string>;
}

/** Keeps the keys that phones have agreed on with this server, in memory only. */
export function createSealing() {
  /** In the order in which they were made. */
  const sessions = new Map<string, Session>();

  function makeRoom(loginId: number) {
    const ofLogin = [...sessions].filter(([, session]) => session.loginId === loginId);
    const [oldest] = ofLogin;
    if (oldest && ofLogin.length >= LIMITS.sessionsOfLogin) sessions.delete(oldest[0]);
    for (const [kid, { since }] of sessions) {
      if (sessions.size < LIMITS.sessions && Date.now() - since < AGE_MS) return;
      sessions.delete(kid);
    }
  }

  return {
    /** Begins a session with the owner of a public key. */
    begin(user: User, theirPublicKey: string): { kid: string; pub: string } {
      const ours = createECDH('prime256v1');
      const ourPoint = ours.generateKeys();
      const theirPoint = Buffer.from(theirPublicKey, 'base64');
      let secret: Buffer;
      try {
        secret = ours.computeSecret(theirPoint);
      } catch {
        throw new Refusal(400, '安全连接没有建立');
      }
      makeRoom(user.sessionId);
      const salt = Buffer.concat([theirPoint, ourPoint]);
      const kid = randomUUID();
      sessions.set(kid, {
        loginId: user.sessionId,
        userId: user.id,
        key: Buffer.from(hkdfSync('sha256', secret, salt, 'envelope-v1', 32)),
        since: Date.now(),
        seen: new Set(),
      });
      return { kid, pub: ourPoint.toString('base64') };
    },

    /**
     * Opens a message of the user's own session and gives its text and the means to seal the reply.
     * Refuses with 428 what doesn't open and what was opened before.
     */
    open(user: User, kid: string, sealed: string) {
      const session = sessions.get(kid);
      const text = session && isOf(session, user) ? openOnce(session, sealed) : undefined;
      if (!session || text === undefined) throw new Refusal(428, '安全连接断开了，请再试一次');
      return { text, seal: (reply: Buffer) => seal(session.key, reply).toString('base64') };
    },
  };
}

const isOf = ({ userId, loginId, since }: Session, user: User) =>
  userId === user.id && loginId === user.sessionId && Date.now() - since < AGE_MS;

function openOnce({ key, seen }: Session, sealed: string): string | undefined {
  const bytes = Buffer.from(sealed, 'base64');
  const nonce = bytes.subarray(0, NONCE_BYTES).toString('base64');
  if (seen.has(nonce) || seen.size >= LIMITS.messages) return undefined;
  try {
    const opened = unseal(key, bytes).toString();
    seen.add(nonce);
    return opened;
  } catch {
    return undefined;
  }
}
