import { textOf } from '../i18n/i18n';

/** WeChat hands its codes to apps on the phone alone; the refusal is fit to be shown. */
export async function sendWxAuth(): Promise<string> {
  throw new Error(
    textOf([
      '浏览器里用不了微信登录，请用账号密码登录',
      "WeChat login doesn't work in a browser. Use your password",
    ]),
  );
}

export function cancelWxAuth() {}
