import type { Reader } from '../line.ts';

/** What is said around numbers that are to be worked out. */
const WORDS =
  "请|帮我|给我|算算?|一下|计算|等于|是|多少|几|[加减乘除以]|what's|what is|how much is|calculate|compute|work out|please|can you|divided by|times|plus|minus|of";
const CALCULATION = new RegExp(`^(?:${WORDS}|[\\d\\s.,:：+*/×÷x=%()（）?？-])+$`, 'i');
const OPERATOR = /\d%?\s*(?:[+*/×÷x-]|[加减乘除]|times|plus|minus|divided|of)/i;

/** Whether a text only asks what some numbers come to, which nobody paid: 帮我算一下 128+256. */
export const isCalculation = (text: string) => OPERATOR.test(text) && CALCULATION.test(text);
