import { dayStr, daysInMonth, fmtDate } from '../../core/dates.ts';
import { headOver } from './cells.ts';
import { type WrittenDay, writtenDays } from './writtenDays.ts';

/** What the words beside a day say about it. */
const TELLS = {
  /** When the money itself went, which can be days after an order or a reading. */
  went: /收款日期|支付|付款|缴[费款纳]|买单|结算|扣款|扣费|收费|转账|还款|消费|交易|结[账帐]|购买|充值|支出|已缴|缴清|发出|销售|[出售]票|paid|pay(?:ment)? ?date|payment|purchase|transaction|billed|charged|visa|mastercard/i,
  /** When it came. */
  came: /退[款回票]|到账|入账|打款|派奖|发放|发薪|收款|收入|存入|领取|结算|付款日期|(?:pay|check) ?date|paid|refund|issued|credited|received|deposit/i,
  /** When something was ordered that came back later. */
  ordered: /支付|付款|缴费|下单|订单|消费|购买|order|purchase|payment/i,
  /** Days of what was bought or asked for, and until when something holds. */
  other:
    /有效|期限|最[晚迟]|到期|截止|保质|生产|[账帐]期|周期|月份|场次|入住|入场|入口|预计|期望|预约|预订|出发|起飞|航班|至|抵达|送达|签收|到店|取[件货镜]|复诊|[发送]货|成交|(?<!支付|付款|退款)完成|生日|上期|下期|上次|本次|下次|抄表|读数|示数|申请|制表|审[批核]|入职|原(?:支付|付款|订单|交易)|出险|出账|开奖|打印|valid|ready|expir|until|due|check-?in|depart|arriv|deliver|shipped(?!.*charged)|dispatch|print|period|next|reading|(?:bill|statement|hire) ?date|return ?re|return ?by/i,
} as const;

/** How phones date their messages of the day before. */
const YESTERDAY = /(?:昨天|yesterday)(?=\W{0,3}\d{1,2}:)/i;
/** Who hands in a bill after so many days rather has one with a day to come. */
const MOST_DAYS = 270;
const UNTIL = /^\s*(?:[-–—~至到]|to)\s*$/i;

/** The day on which the money of a bill moved; null when it names none that has come. */
export function dateOn(rows: readonly string[], today: string, cameIn = false): string | null {
  const longAgo = dayStr(MOST_DAYS, new Date(today));
  const dated = rows.map((row) => row.replace(YESTERDAY, dayStr(1, new Date(today))));
  const named = dated.flatMap((row, i) => {
    const days = writtenDays(row);
    return days.map((written, at) => {
      const day = dayOf(written, today);
      // With a year it is surely a day, and no share or part of a number; without one, it may be yet to come.
      const hasYear = written.readings[0]?.year !== undefined;
      const sure = hasYear ? 0.5 : day < longAgo ? -2 : 0;
      return { day, weight: weightOf(wordsAt(dated, i, days, at), cameIn) + sure };
    });
  });
  const [best] = named
    .filter(({ day }) => day)
    .sort((a, b) => b.weight - a.weight || b.day.localeCompare(a.day));
  return best?.day ?? null;
}

/** What stands before a day, or else behind it or above it. */
function wordsAt(rows: readonly string[], i: number, days: readonly WrittenDay[], at: number) {
  const row = rows[i] ?? '';
  const { start = 0, end = 0 } = days[at] ?? {};
  const before = row.slice(days[at - 1]?.end ?? 0, start);
  const behind = row.slice(end, days[at + 1]?.start);
  const head = headOver(row, rows[i - 1] ?? '', start);
  // 18 Dec - 17 Jan: the words before the first day are about both.
  if (at > 0 && !head && UNTIL.test(before)) return wordsAt(rows, i, days, at - 1);
  // Words above that have a day of their own tell of that.
  const above = [rows[i - 1] ?? '', rows[i - 2] ?? ''].filter((each) => !writtenDays(each).length);
  return [before, head, behind, ...above].find(hasWords) ?? '';
}

const hasWords = (text: string) => /\p{L}{2}/u.test(text.replace(/^\s*(?:on\b|[您你]?于)/i, ''));

function weightOf(words: string, cameIn: boolean): number {
  if (TELLS.other.test(words)) return 0;
  if (TELLS[cameIn ? 'came' : 'went'].test(words)) return 2;
  return TELLS[cameIn ? 'ordered' : 'came'].test(words) ? 0 : 1;
}

/** The last day that can be meant and has come, as bills are photographed soon; empty when there is none. */
function dayOf({ readings }: WrittenDay, today: string): string {
  const now = Number(today.slice(0, 4));
  const days = readings
    .flatMap(({ year, month, day }) =>
      (year ? [year] : [now, now - 1]).flatMap((each) => dateIn(each, month, day)),
    )
    .filter((date) => date <= today)
    .sort();
  return days.at(-1) ?? '';
}

const dateIn = (year: number, month: number, day: number) =>
  month >= 1 && month <= 12 && day >= 1 && day <= daysInMonth(year, month)
    ? [fmtDate(year, month, day)]
    : [];
