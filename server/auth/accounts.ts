import { insertRow } from '../db/rows.ts';
import { createFamily, familyOfCode } from '../family/families.ts';
import { Refusal } from '../http/refusal.ts';
import { recordConsent } from '../legal/consents.ts';
import { currentEdition, LEGAL_DOCS, type LegalDoc } from '../legal/documents.ts';
import type { Services } from '../services.ts';
import { wallTime } from '../values/clock.ts';
import { openSession } from './sessions.ts';

export interface NewAccount {
  phone: string;
  passwordHash: string | null;
  nickname?: string;
  /** Of the family to join; without one the user gets a family of their own. */
  inviteCode?: string;
  wechatId?: string;
  /** The versions agreed to; those in force when left out. */
  agreed?: Record<LegalDoc, string>;
}

/** Makes a user with everything that belongs to one, signed in. Refuses a phone number that is taken. */
export function createAccount(services: Services, account: NewAccount) {
  const { db } = services;
  const { phone } = account;
  return db.transaction(() => {
    if (db.get('SELECT 1 FROM users WHERE username = ?', phone)) {
      throw new Refusal(400, '这个手机号已经注册过了，请直接登录');
    }
    const joined = account.inviteCode ? familyOfCode(db, account.inviteCode) : undefined;
    const familyId = joined ?? createFamily(db);
    const now = wallTime();
    const id = insertRow(db, 'users', {
      family_id: familyId,
      role: joined ? 'member' : 'owner',
      joined_family_at: now,
      username: phone,
      nickname: account.nickname || `用户${phone.slice(-4)}`,
      password_hash: account.passwordHash,
      wechat_id: account.wechatId ?? null,
      created_at: now,
    });
    for (const doc of LEGAL_DOCS) {
      recordConsent(db, id, doc, account.agreed?.[doc] ?? currentEdition(doc).version, 'signup');
    }
    return { id, familyId, token: openSession(services, id) };
  });
}
