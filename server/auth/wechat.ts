import { randomBytes } from 'node:crypto';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import type { Services } from '../services.ts';
import type { Settings } from '../settings.ts';
import { wallTime } from '../values/clock.ts';
import { hashOf } from './sessions.ts';

const EXCHANGE = 'https://api.weixin.qq.com/sns/oauth2/access_token';
/** The provider's numbers for a code that is wrong, used or too old. */
const BAD_CODES = [40029, 40163, 42003];
const TICKET_MS = 30 * 60 * 1000;

/** The id of the WeChat account behind a one-time code of the phone's authorisation. */
export async function wechatIdOf(settings: Settings['wechat'], code: string): Promise<string> {
  if (!settings) throw new Refusal(400, '这里还没开通微信登录，请用手机号登录');
  if (settings === 'stand-in') return `stand-in:${code}`;
  const query = new URLSearchParams({
    appid: settings.appId,
    secret: settings.secret,
    code,
    grant_type: 'authorization_code',
  });
  const reply = await fetch(`${EXCHANGE}?${query}`, { signal: AbortSignal.timeout(10_000) });
  const answer = (await reply.json()) as { openid?: string; errcode?: number; errmsg?: string };
  if (answer.openid) return answer.openid;
  if (BAD_CODES.includes(answer.errcode ?? 0)) {
    throw new Refusal(400, '微信授权已经失效，请重新点微信登录');
  }
  throw new Error(`WeChat refused the exchange: ${answer.errcode} ${answer.errmsg}`);
}

/** A ticket with which an unknown WeChat account can be given an account here within half an hour. */
export function openTicket(services: Services, wechatId: string): string {
  const ticket = randomBytes(32).toString('base64url');
  services.db.run('DELETE FROM wechat_tickets WHERE created_at < ?', oldestTicket());
  insertRow(services.db, 'wechat_tickets', {
    ticket_hash: hashOf(services, ticket),
    wechat_id: wechatId,
    created_at: wallTime(),
  });
  return ticket;
}

/** The WeChat account of a ticket; refuses one that is unknown, used or too old. */
export function wechatIdOfTicket(services: Services, ticket: string): string {
  const row = services.db.get<{ wechat_id: string }>(
    'SELECT wechat_id FROM wechat_tickets WHERE ticket_hash = ? AND created_at >= ?',
    hashOf(services, ticket),
    oldestTicket(),
  );
  if (!row) throw new Refusal(400, '这一步等得太久了，请回去重新点微信登录');
  return row.wechat_id;
}

/** Ends all tickets of a WeChat account that has an account here now. */
export function closeTickets({ db }: Services, wechatId: string) {
  db.run('DELETE FROM wechat_tickets WHERE wechat_id = ?', wechatId);
}

function oldestTicket() {
  return wallTime(new Date(Date.now() - TICKET_MS));
}
