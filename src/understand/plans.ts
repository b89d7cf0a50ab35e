const PLAN =
  /提醒(?:[我他她]|TA)|[明后]天|[今明]晚|周[一二三四五六日天]|[\d二三四五六七八九十两]点|\d[号日]|[一二三四五六七八九十]号(?!线|楼)/;

/**
 * Whether a line speaks of something to come at a time. It then asks for a reminder, also where it
 * names a screen or an account: 明天晚上8点还信用卡.
 */
export const speaksOfPlan = (line: string): boolean => PLAN.test(line);
