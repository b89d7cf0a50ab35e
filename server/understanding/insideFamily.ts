import type { IntentResult, ParsedRecord } from '../../contract/intent.ts';
import { speaksChinese } from '../../src/understand/traditional.ts';
import { lineOf } from './line.ts';
import { nothingToRecord } from './readers/help.ts';
import { guideToOwed } from './readers/helpTopics.ts';
import { anyOf, PARTNER } from './words/people.ts';

/** Whom the user's words for them mean; nobody where it is somebody of another household. */
const isMember = (who: string, others: readonly string[]) =>
  others.some((name) => name.toLowerCase() === who.toLowerCase()) ||
  new RegExp(`^(?:${PARTNER})$`, 'i').test(who);

/**
 * What another member paid is spent at home, from an account of theirs. What anybody else paid is no
 * entry, though the user may owe it to them.
 */
export function askOfOthersPayment(
  result: IntentResult,
  { name, others }: { name: string; others: readonly string[] },
): IntentResult {
  const { text, record, records } = result;
  const { paid_by: who, ...entry } = record ?? {};
  if (!record || records || !who) return result;
  const isOwn = who.toLowerCase() === name.toLowerCase();
  if (isOwn || isMember(who, others)) {
    // Where nobody else keeps the book, what a partner paid is as good as one's own.
    return isOwn || others.length === 0 ? { ...result, record: entry as ParsedRecord } : result;
  }
  const guide = guideToOwed(who, speaksChinese(text));
  const told = { name: who, amount: record.amount, direction: 'in' } as const;
  return { text, intent: 'help', help: { ...guide, todo: true, asks: true, told } };
}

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
