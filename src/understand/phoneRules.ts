import type { IntentResult } from '../../contract/intent.ts';
import { matchLocal } from './localRules.ts';
import { matchSchedule } from './schedule.ts';

const QUESTION = /[?？]|什么|怎么|吗|呢|哪|几|多少|有没有|是不是/;

/** What a sentence plainly means, so that the phone asks nobody; null for all others. */
export const readByRules = (sentence: string, now = new Date()): IntentResult | null =>
  matchLocal(sentence) ?? (QUESTION.test(sentence) ? null : matchSchedule(sentence, now));
