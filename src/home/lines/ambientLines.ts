/*
 * Builds the list of examples shown at home. It starts from the list of the current language and
 * overwrites single slots by what waits for the user and by familiarity. The order and number of
 * slots never change, so whoever shows them can step through by index.
 */
import { getLocale } from '../../i18n/i18n';

/** An example of what the user can say, with the words that lead to it. */
interface AmbientLine {
  pre: string;
  bold: string;
}

export const AMBIENT_BASE: readonly AmbientLine[] = [
  { pre: '试着说：', bold: '和小满吃饭花了 35，一人一半' },
  { pre: '或者：', bold: '记一下，周五晚上去拿快递' },
  { pre: '或问：', bold: '这个月我们花了多少钱' },
  { pre: '也可以：', bold: '给我女朋友留句话' },
  { pre: '说：', bold: '帮我打开相机，也行' },
];

/**
 * Must match the Chinese list in length and order, since slots are replaced by index and counted
 * on that list alone.
 */
export const AMBIENT_BASE_EN: readonly AmbientLine[] = [
  { pre: 'Try saying:', bold: 'Dinner with Xiaoman, 35, half each' },
  { pre: 'Or:', bold: 'Note this — pick up a package Friday evening' },
  { pre: 'Or ask:', bold: 'How much did we spend this month' },
  { pre: 'You can also:', bold: 'Leave a message for my girlfriend' },
  { pre: 'Say:', bold: 'Open the camera for me, that works too' },
];

export const AMBIENT_SLOTS = AMBIENT_BASE.length;

interface HomeFacts {
  pending?: { confirms?: number; reminders?: number };
  /** From 0 to 1. */
  familiarity?: number;
}

/** The examples that suit what is open at home and how well the user knows the app. */
export function ambientLines({ pending = {}, familiarity = 0 }: HomeFacts): AmbientLine[] {
  const { confirms = 0, reminders = 0 } = pending;
  const en = getLocale() === 'en';
  // A copy, because the assignments below would otherwise change the shared list for good.
  const lines = [...(en ? AMBIENT_BASE_EN : AMBIENT_BASE)];
  if (confirms > 0) {
    lines[0] = en
      ? { pre: 'Ask:', bold: 'Any big amounts waiting for my confirmation?' }
      : { pre: '问：', bold: '有几笔大额还等我确认？' };
  }
  if (reminders > 0) {
    lines[1] = en
      ? { pre: 'Ask:', bold: 'Anything left to do today?' }
      : { pre: '问：', bold: '今天还有几件事没做？' };
  }
  // From 0.2 up to just below 0.6 neither example is replaced; an unknown familiarity counts as 0
  // and gets the simple one.
  if (familiarity < 0.2) {
    lines[3] = en
      ? { pre: 'Start simple:', bold: 'Record this — groceries 35' }
      : { pre: '先说最简单的：', bold: '记一笔，买菜 35' };
  } else if (familiarity >= 0.6) {
    lines[2] = en
      ? { pre: 'Or ask:', bold: 'How much did we spend on food this month' }
      : { pre: '或问：', bold: '这个月吃饭花了多少' };
  }
  return lines;
}
