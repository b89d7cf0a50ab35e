/** WeChat hands its codes to apps on the phone alone; the refusal is fit to be shown. */
export async function sendWxAuth(): Promise<string> {
  throw new Error('浏览器里用不了微信登录，请用账号密码登录');
}

export function cancelWxAuth() {}
