/*
 * Finds which book a sentence addresses and cuts that phrase out, leaving the rest to be read on
 * its own. The patterns of each book are joined into one case-insensitive expression when the
 * module loads. bookNamed tries the books in order, so a sentence that fits both goes to shop.
 */
import type { Book } from '../../contract/ledger';

const PUT = '(?:(?:帮我|给我|请|麻烦)*[记写算入放归](?:一笔)?[到在进入作]{0,2})';
const REST = '(?:上面?|里面?|中|去|吧)*[：:，,\\s]*';
const BOOKS = (
  [
    ['shop', '店铺|小店|商铺|铺子|店里', '店', 'shop|store|business'],
    ['home', '家庭|家里|家用', '家', 'household|home|family'],
  ] as const
).map(([book, chinese, short, english]) => {
  // The one-character short name counts only with 账 behind it. A 账 that begins 账单, 账号 or 账户 is
  // another word, so 店铺账单 names no book.
  const forms = [
    // 记到店铺账：, 胶带12，算店里的, 店铺：
    `${PUT}?(?:${chinese}|${short})的?账(?![单号户期目])本?${REST}`,
    `${PUT}(?:${chinese})的?(?:吧|$|[：:，,\\s]+)`,
    `^(?:${chinese}|${english})\\s*[：:]\\s*`,
    `\\b(?:(?:put|record|log|add|note)(?: (?:it|this))? )?(?:in|into|to|under) (?:the|my|our) (?:${english})(?:['’]s)? (?:book|ledger)s?\\b[:,]?\\s*`,
    `^(?:(?:the|my|our) )?(?:${english})(?:['’]s)? (?:book|ledger)\\s*[:,]\\s*`,
  ];
  return { book, name: new RegExp(forms.join('|'), 'i') };
});

export interface BookNamed {
  book: Book;
  /** The sentence without the name. */
  rest: string;
}

/** The book that a sentence calls by its name, wherever it is to be noted: 记到店铺账：维修 80. */
export function bookNamed(text: string): BookNamed | null {
  for (const { book, name } of BOOKS) {
    const found = name.exec(text);
    if (!found) continue;
    // 把维修80记到店铺账
    const before = text.slice(0, found.index).replace(/^(?:请|帮我|给我|麻烦)*把/, '');
    const after = text.slice(found.index + found[0].length);
    return { book, rest: `${before.replace(/[，,\s]+$/, '')} ${after}`.trim() };
  }
  return null;
}
