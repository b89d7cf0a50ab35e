import type { AuthResult, SignUp } from '../../contract/people.ts';
import { Refusal } from '../http/refusal.ts';
import { type LegalDoc, wasPublished } from '../legal/documents.ts';
import type { Services } from '../services.ts';
import { createAccount } from './accounts.ts';
import { hashPassword, passwordFits } from './passwords.ts';
import { openSession, type User } from './sessions.ts';
import { closeTickets, openTicket, wechatIdOf, wechatIdOfTicket } from './wechat.ts';

function signedIn(id: number, token: string): AuthResult {
  return { token, user: { id } };
}

function accountOf(form: SignUp) {
  const phone = form.phone.trim();
  if (!/^1\d{10}$/.test(phone)) throw new Refusal(400, '手机号应该是 1 开头的 11 位数字');
  return { phone, nickname: form.nickname?.trim(), inviteCode: form.invite_code?.trim() };
}

/** Signs in with a phone number or account name; refuses a wrong name and a wrong password alike. */
export async function signIn(
  services: Services,
  username: string,
  password: string,
): Promise<AuthResult> {
  const find = () =>
    services.db.get<{ id: number; password_hash: string | null }>(
      'SELECT id, password_hash FROM users WHERE username = ?',
      username,
    );
  const user = find();
  const fits = await passwordFits(password, user?.password_hash);
  // A password that was replaced while it was checked opens nothing any more.
  const isCurrent = user?.password_hash === find()?.password_hash;
  if (!user || !fits || !isCurrent) throw new Refusal(400, '账号或密码不对');
  const token = await services.db.whenFree(() => openSession(services, user.id));
  return signedIn(user.id, token);
}

/** Makes an account with a phone number that has none yet. */
export async function registerByPhone(services: Services, form: SignUp): Promise<AuthResult> {
  const account = accountOf(form);
  const passwordHash = await hashPassword(form.password);
  const { id, token } = await services.db.whenFree(() =>
    createAccount(services, { ...account, passwordHash }),
  );
  return signedIn(id, token);
}

/** Signs in a known WeChat account; an unknown one is refused with a ticket for signing up. */
export async function signInByWechat(services: Services, code: string): Promise<AuthResult> {
  const { db, settings } = services;
  const wechatId = await wechatIdOf(settings.wechat, code);
  return db.whenFree(() => {
    const user = db.get<{ id: number }>('SELECT id FROM users WHERE wechat_id = ?', wechatId);
    if (user) return signedIn(user.id, openSession(services, user.id));
    const ticket = openTicket(services, wechatId);
    throw new Refusal(400, '这个微信还没注册，接着填一步就好', { ticket }, 1001);
  });
}

/** Makes the account of a WeChat user. A refusal leaves the ticket good for another try. */
export async function signUpByWechat(
  services: Services,
  ticket: string,
  form: SignUp,
  agreed: Record<LegalDoc, string>,
): Promise<AuthResult> {
  if (
    !wasPublished('privacy_app', agreed.privacy_app) ||
    !wasPublished('terms_app', agreed.terms_app)
  ) {
    throw new Refusal(400, '协议版本对不上，请重新打开这一页');
  }
  const account = accountOf(form);
  wechatIdOfTicket(services, ticket);
  const passwordHash = await hashPassword(form.password);
  const { db } = services;
  const signUp = () => {
    // Looked up again: the ticket may have been used while the password was hashed.
    const wechatId = wechatIdOfTicket(services, ticket);
    const { id, token } = createAccount(services, { ...account, passwordHash, wechatId, agreed });
    closeTickets(services, wechatId);
    return signedIn(id, token);
  };
  return db.whenFree(() => db.transaction(signUp));
}

/** Sets a new password and signs the user out everywhere. */
export async function changePassword(services: Services, user: User, old: string, next: string) {
  const { db } = services;
  const kept = db.get<{ hash: string | null }>(
    'SELECT password_hash AS hash FROM users WHERE id = ?',
    user.id,
  );
  const oldHash = kept?.hash ?? null;
  if (!(await passwordFits(old, oldHash))) throw new Refusal(400, '原来的密码不对');
  const newHash = await hashPassword(next);
  const replace = () => {
    const { changes } = db.run(
      `UPDATE users SET password_hash = :new_hash
        WHERE id = :user_id AND password_hash = :old_hash`,
      { new_hash: newHash, user_id: user.id, old_hash: oldHash },
    );
    if (changes === 0) throw new Refusal(400, '密码刚刚已经改过了');
    db.run('DELETE FROM sessions WHERE user_id = ?', user.id);
  };
  await db.whenFree(() => db.transaction(replace));
}
