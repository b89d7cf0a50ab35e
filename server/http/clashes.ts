import { joined } from '../../src/core/joined.ts';
import { Refusal } from './refusal.ts';

/**
 * Refuses a change of what somebody else has changed since its user saw it. `facts` say how that is now,
 * and `now` is the whole thing, so that the form can take it over around what was typed.
 */
export function clash(thing: string, facts: (string | null)[], now: unknown) {
  const known = facts.filter(Boolean);
  const text = known.length > 0 ? `，现在是${known.join('、')}` : '';
  return new Refusal(409, `${thing}刚被改过${text}。再存一次就按你的来`, now);
}

/**
 * What a form makes of a thing that somebody else may have changed since its user saw it: what only one
 * of them has changed is kept from both. `seen` is how it was then; older apps tell less or nothing of
 * it, and there the form holds. `refusalOf` gets the fields that both have changed.
 */
export function joinedForm<Form extends object>(
  form: Form,
  seen: Partial<Form> | undefined,
  now: Form,
  refusalOf: (fields: (keyof Form)[]) => Refusal,
): Form {
  const before = { ...now, ...seen };
  const { thing, clashes } = joined(before, { ...before, ...form }, now);
  if (clashes.length > 0) throw refusalOf(clashes);
  return thing;
}
