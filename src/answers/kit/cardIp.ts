import { useState } from 'react';
import { keyValue } from '../../core/store/keyValue';
import type { PemmoState } from '../../ui/mascot/PemmoFace';

/** What the mascot says at the foot of an answer card, with the face it makes. */
export interface CardIp {
  state: PemmoState;
  line: string;
}

const lines = (...pairs: [state: PemmoState, line: string][]): CardIp[] =>
  pairs.map(([state, line]) => ({ state, line }));

/** By kind of card. */
export const CARD_IP = {
  month: lines(
    ['normal', '账都在，慢慢看。'],
    ['attend', '这个月的数，我给你收着。'],
    ['normal', '数字是一笔笔来的，不急。'],
    ['happy', '想先看哪块都行，我在。'],
  ),
  budget_ok: lines(
    ['normal', '照这样走，够用。'],
    ['attend', '预算还在，账清楚。'],
    ['happy', '这个月还宽裕。'],
    ['normal', '按你的节奏来，我在看。'],
  ),
  budget_over: lines(
    ['normal', '用过了，我如实记着。'],
    ['attend', '这个月到头了，账是清楚的。'],
    ['normal', '先看见它，别的以后再说。'],
    ['attend', '超了。数字在这，不评判。'],
  ),
  balance: lines(
    ['normal', '每个账户都在这。'],
    ['attend', '钱分布在哪，一眼能看见。'],
    ['normal', '账户我都替你收着。'],
    ['happy', '数字对得上，你放心看。'],
  ),
  spend_sum: lines(
    ['normal', '花在哪，我分好了。'],
    ['attend', '这些是最近的去处。'],
    ['normal', '账清楚，先看着。'],
    ['happy', '钱的去向，都在这儿。'],
  ),
  spend_list: lines(
    ['normal', '每一笔都在。'],
    ['attend', '流水按时间排着。'],
    ['happy', '想找哪笔，往下翻。'],
    ['normal', '账没漏。'],
  ),
  category_share: lines(
    ['normal', '大概花在哪，看得出来。'],
    ['attend', '这一块占比最大，我标着。'],
    ['normal', '分得清，不猜。'],
    ['happy', '看个大概就好。'],
  ),
  event: lines(
    ['attend', '这几天的事，我排好了。'],
    ['happy', '有事就来，我记着。'],
    ['normal', '时间都在上面。'],
    ['attend', '到点我喊你。'],
  ),
  asset: lines(
    ['normal', '家里的东西，都收在这儿。'],
    ['attend', '添了什么，我记着。'],
    ['happy', '想找哪件，我帮你翻。'],
    ['normal', '东西不多，都是日子。'],
  ),
  quote: lines(
    ['attend', '这是刚刚的价，涨跌我不猜。'],
    ['normal', '价在这儿，看看就好。'],
    ['attend', '数字来自公开行情，我不带节奏。'],
    ['normal', '要买要卖，你自己定。'],
  ),
  info: lines(
    ['attend', '这几条我替你收好了。'],
    ['normal', '只念事实，不替你解读。'],
    ['happy', '想细看就点开原文。'],
  ),
};

export type CardKind = keyof typeof CARD_IP;

const KINDS = Object.keys(CARD_IP) as CardKind[];
const keyOf = (kind: CardKind) => `tbk.cardip.${kind}`;

/** How many cards of each kind have been shown. */
const shown = new Map<CardKind, number>();
let hydrated = false;

/** Goes on where the last run of the app ended, so that people don't always read the same line. */
export async function hydrateCardIp(): Promise<void> {
  if (hydrated) return;
  hydrated = true;
  try {
    const stored = await Promise.all(KINDS.map((kind) => keyValue.getItem(keyOf(kind))));
    for (const [index, kind] of KINDS.entries()) {
      const count = Number(stored[index] ?? Number.NaN);
      if (Number.isInteger(count) && count >= 0) shown.set(kind, count);
    }
  } catch {
    // The lines start over.
  }
}

/** The next line of a kind. */
export function nextCardIp(kind: CardKind): CardIp {
  const count = (shown.get(kind) ?? 0) + 1;
  shown.set(kind, count);
  keyValue.setItem(keyOf(kind), String(count)).catch(() => {});
  const all = CARD_IP[kind];
  return all[count % all.length] as CardIp;
}

/** The line of one card, which keeps it as long as it shows. */
export function useCardIp(kind: CardKind): CardIp {
  return useState(() => nextCardIp(kind))[0];
}
