import type { Line } from '../line.ts';

/** Says that the rest is a note. */
const NOTE =
  /^(?:(?:请|麻烦你?|帮我|给我|我要)*(?:[加写记做]一?[个条下]?(?:笔记|记事|备忘录?)|(?:记事|备忘录?|笔记)(?=\s*[:：，,])|(?:记事|笔记)(?=\s)|记一?[个件](?:事儿?)(?=\s*[:：，,]))|(?:please |can you |could you )?(?:(?:take|make|save|add|write|keep|leave)(?: me| down)? a note(?: to self)?|note to self|note(?=\s*[:：]))(?: that| of)?)[\s:：，,。.—–-]*/i;
/** Asks to keep the rest, which may as well be an entry or something to do. */
const KEEP =
  /^(?:(?:请|麻烦你?|帮我|给我)*(?:记录?一?下来?|记住了?|记下来?|记着)|(?:please |can you |could you )?(?:note(?: down)?|(?:write|jot)(?: this| it)? down|remember(?! to\b))(?: that)?)[\s:：，,。.—–-]*/i;
/** What only a note is for, though it often has a number. */
const FACT =
  /密码(?![锁箱门本])|口令|门禁|验证码|(?:(?<![打回接]个?)电话|手机|座机)(?!费|卡|壳|充)|号码|[卡证单]号|车牌|车位|血型|尺码|鞋码|身份证|地址|\b(?:pass(?:word|code|phrase)|pin|(?:door|gate|alarm) code|(?:phone|licen[cs]e|serial|passport|account|locker) number|number is|phone:|locker|blood type|shoe size|address)\b/i;
/** A price is no payment. */
const PRICE = /\bcosts\b|单价|卖\d/i;
/** Money was paid, or somebody has to do something. */
const MORE = /[元块¥$€£]|提醒|[花付充交]了|\b(?:paid|pay|spent|remind|yuan|bucks|dollars)\b/i;

/** 密码 alone tells nothing that could be kept. */
const SHORTEST = 3;

interface SaidNote {
  words: string;
  /** It can't be anything else. */
  isSure: boolean;
  /** It was called a note: only an entry or a reminder is more than that. */
  isNamed: boolean;
}

/** What somebody asks to have noted; null for everything else. */
export function noteIn({ text }: Pick<Line, 'text'>): SaidNote | null {
  const isNamed = NOTE.test(text);
  const words = text.replace(isNamed ? NOTE : KEEP, '').trim();
  if (words.length < SHORTEST || words === text.trim() || /[?？吗]$/.test(words)) return null;
  return {
    words,
    isNamed,
    isSure: (FACT.test(words) && !MORE.test(words)) || (isNamed && PRICE.test(words)),
  };
}
