import { localIsoNow } from '../../core/dates';
import { download } from '../../core/net/client';
import { queryOf } from '../../core/net/query';
import { getLocale } from '../../i18n/i18n';

/** A long ledger takes its time over a slow line. */
const LIMIT_MS = 5 * 60_000;

const MARK = '\uFEFF';

/** The whole ledger as a text for spreadsheets, with the name that its file should have. */
export const fetchLedgerCsv = (): Promise<{ name: string; text: string }> =>
  download(
    `/export/all${queryOf({ format: 'ledger', lang: getLocale() })}`,
    async (response) => {
      const text = await response.text();
      return {
        name: fileNameIn(response.headers.get('Content-Disposition')),
        // Reading the reply takes away the mark without which spreadsheets garble Chinese.
        text: text.startsWith(MARK) ? text : MARK + text,
      };
    },
    LIMIT_MS,
  );

/** The name that the server gives to a file, or one of our own. */
export function fileNameIn(disposition: string | null, now = new Date()): string {
  const [, encoded = ''] = /filename\*\s*=\s*utf-8''([^;]*)/i.exec(disposition ?? '') ?? [];
  const [, plain = ''] = /filename\s*=\s*"?([^";]*)/i.exec(disposition ?? '') ?? [];
  return decoded(encoded.trim()) || plain.trim() || `我家青禾簿-账本-${stampOf(now)}.csv`;
}

function decoded(name: string): string {
  try {
    return decodeURIComponent(name);
  } catch {
    return '';
  }
}

const stampOf = (now: Date) => localIsoNow(now).slice(0, 16).replace(/[-:]/g, '').replace('T', '-');
