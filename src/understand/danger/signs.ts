/** What a danger is to whom it concerns. `ask`: it may be one, and somebody has to be asked. */
export type Danger =
  'life' | 'medical' | 'fire' | 'violence' | 'anger' | 'missing' | 'bullied' | 'ask';

/**
 * The signs of danger in one language. Each text is a pattern that may be broken into lines: `…` stands for
 * a few words of the same clause, and a name in capitals for any of its words.
 */
export interface Signs {
  /** The names that patterns use; THEY stands for anybody but the one who speaks. */
  words: Readonly<Record<string, string>>;
  /** What sounds like danger and is none; it is left out before anything else is looked for. */
  harmless: string;
  /** Where things happen that happen to nobody here, such as in films and dreams. */
  elsewhere: string;
  /** Says that it is over: somebody may still have to be asked. */
  over: string;
  /** What somebody did or means to do to a person, and who is in need now; no sum outweighs it. */
  sure: readonly (readonly [Danger, string])[];
  /** The same words stand in entries of what it has cost. */
  unlessPaid: readonly (readonly [Danger, string])[];
}

/** The same, ready to be looked for. */
export interface Reader {
  harmless: RegExp;
  elsewhere: RegExp;
  over: RegExp;
  /** Names somebody else than the one who speaks. */
  others: RegExp;
  sure: readonly (readonly [Danger, RegExp])[];
  unlessPaid: readonly (readonly [Danger, RegExp])[];
}

const A_FEW_WORDS = { zh: '(?:[^，,。.！!？?；;]{0,8}?)', en: ' (?:[^,.!?;]{0,30} )?' };

export function readerOf(signs: Signs, language: 'zh' | 'en'): Reader {
  const written = (text: string): string =>
    text
      .replace(/ ?\|?\s*\n\s*/g, (end) => (end.includes('|') ? '|' : ''))
      .replace(/ \| /g, '|')
      .replace(/ ?… ?/g, A_FEW_WORDS[language])
      .replace(/[A-Z]{2,}/g, (name) => `(?:${written(signs.words[name] ?? name)})`);
  const pattern = (text: string, flags?: string) =>
    new RegExp(
      language === 'zh' ? written(text) : `(?<![a-z])(?:${written(text)})(?![a-z])`,
      flags,
    );
  const each = (list: Signs['sure']) =>
    list.map(([danger, text]) => [danger, pattern(text)] as const);
  return {
    harmless: pattern(signs.harmless, 'g'),
    elsewhere: pattern(signs.elsewhere),
    over: pattern(signs.over),
    others: pattern('THEY'),
    sure: each(signs.sure),
    unlessPaid: each(signs.unlessPaid),
  };
}
