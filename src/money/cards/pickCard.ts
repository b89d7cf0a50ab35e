import type { CreditCard } from '../../../contract/money';

type Named = Pick<CreditCard, 'name' | 'bank'>;

export type Picked<Card> =
  { kind: 'one'; card: Card } | { kind: 'many'; cards: Card[] } | { kind: 'none' };

const closed = (text: string | null | undefined) => (text ?? '').replace(/\s/g, '');

/** The cards whose name or bank is part of what was said, or the other way round. */
export function matchCards<Card extends Named>(
  cards: readonly Card[] | null | undefined,
  hint: string | null | undefined,
): Card[] {
  const said = closed(hint);
  if (!said) return [];
  const isMeant = (text: string) => text !== '' && (text.includes(said) || said.includes(text));
  return (cards ?? []).filter(({ name, bank }) => isMeant(closed(name)) || isMeant(closed(bank)));
}

/** Which card was meant. Without a hint it can only be the one there is. */
export function pickCard<Card extends Named>(
  cards: readonly Card[] | null | undefined,
  hint: string | null | undefined,
): Picked<Card> {
  const found = matchCards(cards, hint);
  const [card] = closed(hint) ? found : (cards ?? []);
  const count = closed(hint) ? found.length : (cards?.length ?? 0);
  if (card && count === 1) return { kind: 'one', card };
  return found.length > 1 ? { kind: 'many', cards: found } : { kind: 'none' };
}
