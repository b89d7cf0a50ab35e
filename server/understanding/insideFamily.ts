import type { IntentResult } from '../../src/understand/intent.ts';
import { lineOf } from './line.ts';
import { nothingToRecord } from './readers/help.ts';
import { anyOf, PARTNER } from './readers/people.ts';

const GAVE = '(?:gave|given|sent|transferred|paid|handed|wired|slipped)';

/**
 * Money that went from one of the family to another was neither earned nor spent by them all, though it
 * may be meant as that: the user says it. `others` are the names of the other members.
 */
export function askOfMembersMoney(
  result: IntentResult,
  others: readonly string[],
  now: string,
): IntentResult {
  const { text, record, records } = result;
  if (others.length === 0 || records || !record) return result;
  const who = `(?:${anyOf(others, PARTNER)})`;
  const forms = {
    income:
      `${who}[^，,。\\d]{0,4}(?:[给转发打]了?)+(?:我|的)|(?:收到|收了)${who}|` +
      `\\b${who} (?:just |has |already )*${GAVE} (?:me|us)\\b|\\bfrom (?:my )?${who}\\b`,
    // 给老婆转了2000生活费, gave Tom 200 for petrol
    expense: `[给向]${who}(?:的?[微支银][^，,。\\d]{1,3})?[转打]|转给?了?${who}|\\b${GAVE} (?:my )?${who} [¥￥$€£]?\\d`,
  };
  if (!new RegExp(forms[record.type ?? 'expense'], 'i').test(text)) return result;
  const { help } = nothingToRecord(lineOf(text, { now, people: [] })) ?? {};
  return { ...result, record: { ...record, asks: true }, help };
}
