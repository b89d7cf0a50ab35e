/*
 * Holds the mascot's lines for each kind of card and hands them out in turn. One counter per kind
 * lives in memory and is copied to the key-value store; hydrateCardIp loads the counters,
 * nextCardIp raises one and picks the line by remainder, and useCardIp fixes that line for a
 * mounted card. Hydration should finish before the first card is drawn, since a stored count
 * replaces the one in memory. Storage failures are swallowed, so at worst the lines start over.
 */
import { useState } from 'react';
import { keyValue } from '../../core/store/keyValue';
import { useLocale } from '../../i18n/i18n';
import type { PemmoState } from '../../ui/mascot/PemmoFace';

/** What the mascot says at the foot of an answer card, with the face it makes. */
export interface CardIp {
  state: PemmoState;
  line: string;
}

/**
 * Carries both languages, so that the choice between them can wait until the card is drawn.
 */
interface Line extends CardIp {
  english: string;
}

const lines = (...all: [state: PemmoState, line: string, english: string][]): Line[] =>
  all.map(([state, line, english]) => ({ state, line, english }));

/** By kind of card. */
export const CARD_IP = {
  month: lines(
    ['normal', '账都在，慢慢看。', "It's all here. Take your time."],
    ['attend', '这个月的数，我给你收着。', "I'm keeping this month's figures for you."],
    ['normal', '数字是一笔笔来的，不急。', 'Figures come one entry at a time. No hurry.'],
    ['happy', '想先看哪块都行，我在。', "Start wherever you like. I'm here."],
  ),
  budget_ok: lines(
    ['normal', '照这样走，够用。', 'At this pace, it will last.'],
    ['attend', '预算还在，账清楚。', 'Budget still there, books in order.'],
    ['happy', '这个月还宽裕。', 'Still some room this month.'],
    ['normal', '按你的节奏来，我在看。', "Go at your own pace. I'm watching."],
  ),
  budget_over: lines(
    ['normal', '用过了，我如实记着。', 'Used up. I note it as it is.'],
    ['attend', '这个月到头了，账是清楚的。', "This month's is spent, and the books are clear."],
    ['normal', '先看见它，别的以后再说。', 'Seeing it comes first. The rest can wait.'],
    ['attend', '超了。数字在这，不评判。', 'Over. Here are the figures, no verdict.'],
  ),
  balance: lines(
    ['normal', '每个账户都在这。', 'Every account is here.'],
    ['attend', '钱分布在哪，一眼能看见。', 'Where the money lies, at a glance.'],
    ['normal', '账户我都替你收着。', "I'm keeping your accounts together."],
    ['happy', '数字对得上，你放心看。', 'The figures add up. Have a look.'],
  ),
  spend_sum: lines(
    ['normal', '花在哪，我分好了。', "I've sorted where it went."],
    ['attend', '这些是最近的去处。', 'This is where it went lately.'],
    ['normal', '账清楚，先看着。', 'The books are clear. Have a look.'],
    ['happy', '钱的去向，都在这儿。', 'Where the money went, all of it.'],
  ),
  spend_list: lines(
    ['normal', '每一笔都在。', 'Every entry is here.'],
    ['attend', '流水按时间排着。', 'In order of time.'],
    ['happy', '想找哪笔，往下翻。', 'Looking for one? Scroll down.'],
    ['normal', '账没漏。', 'Nothing left out.'],
  ),
  category_share: lines(
    ['normal', '大概花在哪，看得出来。', 'You can see roughly where it goes.'],
    ['attend', '这一块占比最大，我标着。', "I've marked the largest share."],
    ['normal', '分得清，不猜。', 'Sorted, not guessed.'],
    ['happy', '看个大概就好。', 'The rough picture will do.'],
  ),
  event: lines(
    ['attend', '这几天的事，我排好了。', "I've put these days in order."],
    ['happy', '有事就来，我记着。', "Tell me what comes up. I'll remember."],
    ['normal', '时间都在上面。', 'The times are all there.'],
    ['attend', '到点我喊你。', "I'll call you when it's time."],
  ),
  asset: lines(
    ['normal', '家里的东西，都收在这儿。', 'The things at home, all in one place.'],
    ['attend', '添了什么，我记着。', "I remember what's new."],
    ['happy', '想找哪件，我帮你翻。', "Looking for something? I'll help."],
    ['normal', '东西不多，都是日子。', 'Not many things, but a life.'],
  ),
  quote: lines(
    ['attend', '这是刚刚的价，涨跌我不猜。', "The latest price. I don't guess where it goes."],
    ['normal', '价在这儿，看看就好。', "Here's the price, just to know."],
    ['attend', '数字来自公开行情，我不带节奏。', 'Public figures, and no nudging from me.'],
    ['normal', '要买要卖，你自己定。', 'Buying or selling is up to you.'],
  ),
  info: lines(
    ['attend', '这几条我替你收好了。', "I've collected these for you."],
    ['normal', '只念事实，不替你解读。', 'Just the facts, no reading into them.'],
    ['happy', '想细看就点开原文。', 'Open the original to read more.'],
  ),
};

/**
 * Taken from the table, so a new kind needs only its lines there and gets its counter by itself.
 */
export type CardKind = keyof typeof CARD_IP;

const KINDS = Object.keys(CARD_IP) as CardKind[];
/**
 * The name of the kind is part of the stored key; renaming a kind starts its count afresh.
 */
const keyOf = (kind: CardKind) => `tbk.cardip.${kind}`;

/** How many cards of each kind have been shown. */
const shown = new Map<CardKind, number>();
let hydrated = false;

/** Goes on where the last run of the app ended, so that people don't always read the same line. */
export async function hydrateCardIp(): Promise<void> {
  if (hydrated) return;
  // Set before the first await, so a second call made meanwhile does not read again. That call
  // returns at once, without waiting for the counts.
  hydrated = true;
  try {
    // All or nothing: one failed read rejects the whole batch, and no count is taken over. The
    // results keep the order of KINDS, which the index below relies on.
    const stored = await Promise.all(KINDS.map((kind) => keyValue.getItem(keyOf(kind))));
    for (const [index, kind] of KINDS.entries()) {
      // A missing entry becomes NaN and fails the check; Number(null) would be 0 and pass as a
      // real count.
      const count = Number(stored[index] ?? Number.NaN);
      if (Number.isInteger(count) && count >= 0) shown.set(kind, count);
    }
  } catch {
    // The lines start over.
  }
}

/** The next line of a kind. */
export function nextCardIp(kind: CardKind): Line {
  // Raised before it is used, so a kind with no stored count begins with its second line: 1 % 4 is
  // 1, and the first line comes at 4.
  const count = (shown.get(kind) ?? 0) + 1;
  shown.set(kind, count);
  // Not awaited, so the card needn't wait for storage; if writing fails, the count still holds in
  // memory for this run.
  keyValue.setItem(keyOf(kind), String(count)).catch(() => {});
  const all = CARD_IP[kind];
  // The remainder stays in range as long as each kind has at least one line, which is what the
  // cast relies on.
  return all[count % all.length] as Line;
}

/** The line of one card, which keeps it as long as it shows. */
export function useCardIp(kind: CardKind): CardIp {
  // The initializer runs on mount and not on later renders; otherwise each redraw would use up a
  // line. A kind that changes on a mounted card does not change its line.
  const [{ state, line, english }] = useState(() => nextCardIp(kind));
  // The locale is read on every render, so switching the language translates the same line and
  // does not move on to the next.
  return { state, line: useLocale() === 'en' ? english : line };
}
