/** The signs of a code, each worth its place: no I, L, O or U, which are mistaken for others. */
const SIGNS = '0123456789ABCDEFGHJKMNPQRSTVWXYZ';
const PREFIX = 'TBK';
const LENGTH = 20;

/** So many random numbers make a code; its last sign checks the others. */
export const RANDOM_SIGNS = LENGTH - 1;

/** Leads the password that a code becomes, and what each piece of a backup is sealed to. Fixed for ever. */
export const BACKUP_LABEL = 'tbk-backup-v1:';
/** What the key of a backup is sealed to. Fixed for ever. */
export const WRAP_LABEL = 'tbk-dek-wrap-v1';
/** So many rounds make a key of the password. */
export const ITERATIONS = 120_000;

/** A code as it is shown, "TBK-XXXX-XXXX-XXXX-XXXX-XXXX", from random bytes. */
export function buildCode(random: ArrayLike<number>): string {
  const signs = Array.from({ length: RANDOM_SIGNS }, (_, at) => SIGNS[Number(random[at]) & 31]);
  const body = signs.join('');
  return formatCode(body + checkSign(body));
}

const formatCode = (body: string) => [PREFIX, ...(body.match(/.{4}/g) ?? [])].join('-');

/** CRC-8 over the worth of the signs, of which one sign holds the lower five bits. */
function checkSign(signs: string): string {
  let crc = 0;
  for (const sign of signs) {
    crc ^= SIGNS.indexOf(sign);
    for (let bit = 0; bit < 8; bit += 1) crc = ((crc << 1) ^ (crc & 0x80 ? 0x07 : 0)) & 0xff;
  }
  return SIGNS[crc & 31] ?? '';
}

/** What somebody has typed as a code: the code itself, or what is wrong with it. */
export type ParsedCode =
  { body: string; code: string } | { wrong: 'length' | 'check'; found: number };

/** Reads a code in whatever case and spacing, with the signs that are easily mistaken. */
export function parseCode(text: string): ParsedCode {
  const typed = text.trim().toUpperCase();
  const signs = (typed.startsWith(PREFIX) ? typed.slice(PREFIX.length) : typed)
    .replace(/[^0-9A-Z]/g, '')
    .replace(/O/g, '0')
    .replace(/[IL]/g, '1')
    .replace(/U/g, 'V');
  if (signs.length !== LENGTH) return { wrong: 'length', found: signs.length };
  if (signs.at(-1) !== checkSign(signs.slice(0, -1))) return { wrong: 'check', found: LENGTH };
  return { body: signs, code: formatCode(signs) };
}

/** What the key for a backup is derived from. */
export const codeToPassword = (body: string) => BACKUP_LABEL + body;
