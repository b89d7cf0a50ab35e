import type { AccountDict } from '../../contract/ledger';
import { request } from '../core/net/client';
import { serverText } from '../i18n/serverText';

export const fetchDict = () => request('GET /dict');

/** The name of an account's type; its code as long as the dictionary isn't there or doesn't know it. */
export function typeLabel(type: string | null | undefined, dict: AccountDict | undefined): string {
  const code = String(type ?? '').trim();
  return serverText(dict?.account_types?.find(({ value }) => value === code)?.label || code);
}
