import type { Reader } from '../line.ts';

/** Numbers that are to be worked out, and what is said around them. */
const ASKED =
  /请|帮我|给我|算|一下|计算|等于|是|多少|几|[加减乘除以]|\b(?:what's|what is|how much is|calculate|compute|work out|please|can you|divided by|times|plus|minus|of)\b|[\d\s.,:：+*/×÷x=%()（）?？-]/gi;
const OPERATOR = /\d%?\s*(?:[+*/×÷x-]|[加减乘除]|times|plus|minus|divided|of)/i;

/** What some numbers come to, which nobody paid: 帮我算一下 128+256. */
export const leaveToTalk: Reader = ({ text }) =>
  OPERATOR.test(text) && text.replace(ASKED, '') === ''
    ? { intent: 'unknown', reason: 'chat' }
    : null;
