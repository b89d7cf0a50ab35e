import type { IntentResult } from '../../src/understand/intent.ts';
import { lineOf } from './line.ts';
import { nothingToRecord } from './readers/help.ts';
import { anyOf, PARTNER } from './readers/people.ts';

/**
 * Money that one of the family gave another is none that came to them all, though it may be meant as
 * that: the user says it. `others` are the names of the other members.
 */
export function askOfMembersMoney(
  result: IntentResult,
  others: readonly string[],
  now: string,
): IntentResult {
  const { text, record, records } = result;
  if (others.length === 0 || records || record?.type !== 'income') return result;
  const who = `(?:${anyOf(others, PARTNER)})`;
  const isFromMember = new RegExp(
    `${who}[^，,。\\d]{0,4}(?:[给转发打]了?)+(?:我|的)|(?:收到|收了)${who}|` +
      `\\b${who} (?:just |has |already )*(?:gave|given|sent|transferred|paid|handed|wired|slipped) (?:me|us)\\b|\\bfrom (?:my )?${who}\\b`,
    'i',
  ).test(text);
  if (!isFromMember) return result;
  const { help } = nothingToRecord(lineOf(text, { now, people: [] })) ?? {};
  return { ...result, record: { ...record, asks: true }, help };
}
