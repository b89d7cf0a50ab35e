import { request } from '../core/net/client';
import { serverText } from '../i18n/serverText';

/** What the server says of the kinds of accounts. */
export interface AccountDict {
  account_types?: readonly { value: string; label?: string }[];
}

export const fetchDict = () => request<AccountDict>('/dict');

/** The name of an account's type; its code as long as the dictionary isn't there or doesn't know it. */
export function typeLabel(type: string | null | undefined, dict: AccountDict | undefined): string {
  const code = String(type ?? '').trim();
  return serverText(dict?.account_types?.find(({ value }) => value === code)?.label || code);
}
