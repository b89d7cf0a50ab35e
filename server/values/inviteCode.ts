import { randomInt } from 'node:crypto';

/** Without the characters that are mistaken for one another when read aloud or copied by hand. */
const LETTERS = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';

/** A random code by which people join a family or a group; it is compared without case. */
export function newInviteCode(): string {
  return Array.from({ length: 8 }, () => LETTERS[randomInt(LETTERS.length)]).join('');
}

/** A code as it was typed or copied: JA9Y 7ZY5 is JA9Y7ZY5. */
export const readInviteCode = (typed: string) => typed.replace(/[\s-]/g, '');
