import { createHmac, randomBytes } from 'node:crypto';
import { keepLatest } from '../db/keepLatest.ts';
import { insertRow } from '../db/rows.ts';
import type { Services } from '../services.ts';
import { wallTime } from '../values/clock.ts';

/** The signed-in user of a call. Rows of a family are reached through this family id only. */
export interface User {
  id: number;
  familyId: number;
  sessionId: number;
}

type Keeper = Pick<Services, 'db' | 'secrets'>;

/** What is kept of a token: useless to whoever reads the database without the key. */
export function hashOf({ secrets }: Pick<Keeper, 'secrets'>, token: string): Buffer {
  return createHmac('sha256', secrets.tokenKey).update(token).digest();
}

/** Signs a user in and gives the new token; only its hash is kept. */
export function openSession(services: Keeper, userId: number): string {
  const token = randomBytes(32).toString('base64url');
  insertRow(services.db, 'sessions', {
    token_hash: hashOf(services, token),
    user_id: userId,
    created_at: wallTime(),
  });
  keepLatest(services.db, 'sessions', userId);
  return token;
}

/** Signs a user out on the phone that the call came from. */
export function closeSession({ db }: Pick<Keeper, 'db'>, user: User) {
  db.run('DELETE FROM sessions WHERE id = ?', user.sessionId);
}

/** The token of an `Authorization` header. */
export const tokenOf = (authorization = '') => /^Bearer (\S+)$/.exec(authorization)?.[1];

/** The user of an `Authorization` header, or undefined without a living session. */
export function findUser(services: Keeper, authorization: string | undefined): User | undefined {
  const token = tokenOf(authorization);
  if (!token) return undefined;
  return services.db.get<User>(
    `SELECT users.id, users.family_id AS familyId, sessions.id AS sessionId
       FROM sessions JOIN users ON users.id = sessions.user_id
      WHERE sessions.token_hash = ?`,
    hashOf(services, token),
  );
}

/** The user as of now, or undefined when the session has ended since. */
export function sameUser({ db }: Pick<Keeper, 'db'>, user: User): User | undefined {
  return db.get<User>(
    `SELECT users.id, users.family_id AS familyId, sessions.id AS sessionId
       FROM sessions JOIN users ON users.id = sessions.user_id
      WHERE sessions.id = ? AND users.id = ?`,
    user.sessionId,
    user.id,
  );
}
