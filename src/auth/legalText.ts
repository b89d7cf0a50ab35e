import type { LegalKey, LegalNode } from '../../contract/people';

/** Wherever both documents are listed, they come in this order. */
export const LEGAL_DOCS: readonly LegalKey[] = ['privacy_app', 'terms_app'];

/** The texts' keys of a document's name. */
export const LEGAL_NAMES: Record<LegalKey, string> = {
  privacy_app: 'ms.legal.privacy',
  terms_app: 'ms.legal.terms',
};

/** How a version is shown everywhere. */
export function versionLabel(version: string | null | undefined): string {
  if (!version) return '—';
  return /^v/i.test(version) ? version : `v${version}`;
}

export interface LegalParagraph {
  text: string;
  heading: boolean;
}

const BLOCKS = ['p', 'h1', 'h2', 'h3', 'li'];
const HEADING_STYLE = /font-weight\s*:\s*(600|700|bold)|font-size\s*:\s*34rpx/;

/** The paragraphs of a rich text; what stands outside of blocks is dropped. */
export function paragraphsOf(nodes: readonly LegalNode[] | undefined): LegalParagraph[] {
  return (nodes ?? []).flatMap((node) => {
    const { name = '', attrs, children } = node;
    if (!BLOCKS.includes(name)) return paragraphsOf(children);
    const text = wordsOf(node).replace(/\s*\n/g, '\n').trim();
    if (!text) return [];
    const heading = name.startsWith('h') || HEADING_STYLE.test(attrs?.style ?? '');
    return [{ text: name === 'li' ? `· ${text}` : text, heading }];
  });
}

function wordsOf({ type, text, name, children }: LegalNode): string {
  if (type === 'text') return text ?? '';
  return name === 'br' ? '\n' : (children ?? []).map(wordsOf).join('');
}
