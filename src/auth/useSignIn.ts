import { useRef, useState } from 'react';
import type { AuthResult } from '../../contract/people';
import { ApiError } from '../core/net/apiError';
import { prepareEnvelope } from '../core/net/envelope';
import { saveUid, setToken } from '../core/net/session';
import { textOf } from '../i18n/i18n';
import { bindPushAlias } from '../platform/push';
import { cancelWxAuth, sendWxAuth } from '../platform/wxAuth';
import { loginByWechat } from './service';

const NO_ACCOUNT = 1001;

/** Keeps the session of a login, so that every later start finds it. */
export async function keepSession({ token, user }: AuthResult): Promise<void> {
  const stored = setToken(token);
  void prepareEnvelope();
  await stored;
  await saveUid(user.id);
  bindPushAlias(user.id);
}

/** What the login screen tells about signing in; `ticket` is there when WeChat's user has no account. */
interface Outcome {
  error?: string;
  /** WeChat's user has no account, and the server gave nothing to make one with. */
  deadEnd?: boolean;
  ticket?: string;
}

/** Signing in, one attempt at a time; calls `onSignedIn` once the session is kept. */
export function useSignIn(onSignedIn: () => void) {
  const [busy, setBusy] = useState(false);
  const [outcome, setOutcome] = useState<Outcome>({});
  const attempts = useRef(0);

  async function attempt(
    getSession: (abandoned: () => boolean) => Promise<AuthResult | null>,
    outcomeOf: (failure: Error) => Outcome,
  ) {
    attempts.current += 1;
    const mine = attempts.current;
    const abandoned = () => mine !== attempts.current;
    setOutcome({});
    setBusy(true);
    try {
      const session = await getSession(abandoned);
      if (!session || abandoned()) return;
      await keepSession(session);
      onSignedIn();
    } catch (failure) {
      if (!abandoned()) setOutcome(outcomeOf(failure as Error));
    } finally {
      if (!abandoned()) setBusy(false);
    }
  }

  return {
    busy,
    ...outcome,
    clearOutcome: () => setOutcome({}),
    /** Signs in with what the account form gives. */
    withAccount(getSession: () => Promise<AuthResult>) {
      return attempt(getSession, ({ message }) => ({
        error: message || textOf(['登录失败，请重试', 'Login failed. Please try again']),
      }));
    },
    withWechat() {
      return attempt(async (abandoned) => {
        const code = await sendWxAuth();
        return abandoned() ? null : loginByWechat(code);
      }, wechatOutcome);
    },
    /** Lets the user walk away from a WeChat that doesn't answer; what it still answers is dropped. */
    abandonWechat() {
      attempts.current += 1;
      cancelWxAuth();
      setBusy(false);
    },
  };
}

function wechatOutcome(failure: Error & { code?: unknown }): Outcome {
  if (failure instanceof ApiError && failure.code === NO_ACCOUNT) {
    const { ticket } = Object(failure.data) as { ticket?: unknown };
    return ticket && typeof ticket === 'string' ? { ticket } : { deadEnd: true };
  }
  if (failure.code === 'E_WX_CANCEL') return {};
  return { error: failure.message || textOf(['微信登录失败', 'WeChat login failed']) };
}
