import { readFileSync } from 'node:fs';
import path from 'node:path';

export type LegalDoc = 'privacy_app' | 'terms_app';

interface Edition {
  version: string;
  effective_date: string;
}

/**
 * Every edition that was ever in force, the current one last; its text is `texts/<doc>-<version>.md`,
 * the English translation stands beside it.
 * A published text is never edited, since people agreed to its words. A new first number asks
 * everybody to agree again.
 */
const EDITIONS: Record<LegalDoc, [Edition, ...Edition[]]> = {
  privacy_app: [
    { version: '1.0', effective_date: '2026-12-23' },
    { version: '2.0', effective_date: '2026-12-23' },
    { version: '3.0', effective_date: '2026-12-24' },
  ],
  terms_app: [
    { version: '1.0', effective_date: '2026-12-23' },
    { version: '1.1', effective_date: '2026-12-24' },
  ],
};

export const LEGAL_DOCS = Object.keys(EDITIONS) as LegalDoc[];

export function isLegalDoc(key: string): key is LegalDoc {
  return Object.hasOwn(EDITIONS, key);
}

export function currentEdition(doc: LegalDoc): Edition {
  return EDITIONS[doc].at(-1) ?? EDITIONS[doc][0];
}

export function wasPublished(doc: LegalDoc, version: string): boolean {
  return EDITIONS[doc].some((edition) => edition.version === version);
}

/** The current text, or its translation, as the rich-text nodes that the app shows. */
export function currentText(doc: LegalDoc, language: 'zh' | 'en' = 'zh') {
  const name = `${doc}-${currentEdition(doc).version}${language === 'en' ? '.en' : ''}.md`;
  return nodesOf(readFileSync(path.join(import.meta.dirname, 'texts', name), 'utf8'));
}

const BLOCKS: Record<string, string> = { '## ': 'h2', '- ': 'li', '': 'p' };

/** Each line of a text is one heading, list entry or paragraph. */
function nodesOf(text: string) {
  return text.split('\n').flatMap((line) => {
    const [, mark = '', words] = /^(## |- )?(.*)$/.exec(line) ?? [];
    return words ? [{ name: BLOCKS[mark], children: [{ type: 'text', text: words }] }] : [];
  });
}
