import { NativeModules } from 'react-native';
import { textOf } from '../i18n/i18n';

/** The bridge to WeChat on the phone; older versions of the app lack it. */
interface WxAuth {
  sendAuth?: () => Promise<string>;
  cancelAuth?: () => unknown;
}

const wxAuth = (): WxAuth | undefined => NativeModules.WxAuth;

/**
 * Lets the user agree in WeChat and gives the one-time code for the server. Rejects with an error fit
 * to be shown; its `code` is "E_WX_CANCEL" when the user backed out and "E_WX_TIMEOUT" when WeChat
 * gave no answer in time.
 */
export async function sendWxAuth(timeoutMs = 15_000): Promise<string> {
  const bridge = wxAuth();
  if (!bridge?.sendAuth)
    throw new Error(
      textOf([
        '这个版本还没有"微信登录"能力，请升级到最新版',
        'This version has no WeChat login yet. Please update the app',
      ]),
    );
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeUp = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      cancelWxAuth();
      const error = new Error(
        textOf([
          '微信没有返回结果，请重试或改用账号密码登录',
          "WeChat didn't answer. Try again or use your password",
        ]),
      );
      reject(Object.assign(error, { code: 'E_WX_TIMEOUT' }));
    }, timeoutMs);
  });
  try {
    return await Promise.race([bridge.sendAuth(), timeUp]);
  } finally {
    clearTimeout(timer);
  }
}

/** Has WeChat abandon what `sendWxAuth` waits for. */
export function cancelWxAuth(): void {
  new Promise((resolve) => resolve(wxAuth()?.cancelAuth?.())).catch(() => {
    // Nothing waits for WeChat any more.
  });
}
