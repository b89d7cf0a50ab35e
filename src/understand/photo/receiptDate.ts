import { daysInMonth, fmtDate } from '../../core/dates.ts';

/** A day that a row names; several where it can be read in more than one way. */
interface Named {
  days: string[];
  /** How likely a row of these words tells when the money went. */
  weight: number;
}

/** When the money itself went or came, which can be days after an order or a reading. */
const MOVED =
  /(?:支付|付款|缴费|扣款|退款|到账|打款|发放|收款)(?:时间|日期|日)|pay(?:ment)? ?date|paid on|date paid/i;
const PAID =
  /支付|付款|交易|结[账帐]|消费|下单|购买|缴费|创建|打印|出场|离店|开票|加油|销售|paid|payment|printed/i;
/** Days of what was bought, and until when something holds. */
const OTHER =
  /有效|到期|截止|保质|生产|[账帐]期|周期|场次|入住|入场|预计|期望|预约|预订|出发|起飞|至|抵达|生日|上期|下期|valid|expir|until|due date|check-?in|depart|arriv/i;

/** Behind the day often stands the time, without a gap once it was read: 2026-12-1110:26. */
const DAY = String.raw`(\d{1,2})(?=\d{1,2}:\d\d|[^\d:]|$)`;
const YEAR_FIRST = new RegExp(String.raw`(20\d\d)\s*[-/年.]\s*(\d{1,2})\s*[-/月.:]\s*${DAY}`);
const YEAR_LAST = /(?<!\d)(\d{1,2})\s*[-/.]\s*(\d{1,2})\s*[-/.]\s*(20\d\d|\d\d(?!\d))/;
const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];
const MONTH = `(${MONTHS.join('|')})[a-z]*`;
const MONTH_FIRST = new RegExp(
  String.raw`\b${MONTH}\.?\s*(\d{1,2})(?:st|nd|rd|th)?\s*[,.]?\s*(20\d\d)`,
  'i',
);
const DAY_FIRST = new RegExp(
  String.raw`(\d{1,2})(?:st|nd|rd|th)?\s*${MONTH}\.?\s*[,.]?\s*(20\d\d)`,
  'i',
);
const NO_YEAR = /(\d{1,2})\s*[-/月]\s*(\d{1,2})/;

/** The day on which a bill was paid; null when it names none that exists. */
export function dateOn(rows: readonly string[], today: string): string | null {
  const full = latest(
    rows.map((row) => ({ days: fullDays(row), weight: weightOf(row) })),
    today,
  );
  if (full) return full;
  for (const row of rows) {
    const [day] = shortDays(row, today);
    if (day) return day;
  }
  return null;
}

const weightOf = (row: string) =>
  MOVED.test(row) ? 3 : OTHER.test(row) ? 0 : PAID.test(row) ? 2 : 1;

/** Of the days that tell best when it was paid the first that has come. */
function latest(named: readonly Named[], today: string): string | null {
  const known = named
    .filter(({ days }) => days.length > 0)
    .sort((a, b) => b.weight - a.weight)
    // 03/12 is the day nearest to today that isn't to come: bills are photographed soon.
    .map(
      ({ days }) =>
        days
          .filter((day) => day <= today)
          .sort()
          .at(-1) ??
        days[0] ??
        null,
    );
  return known.find((day) => day !== null && day <= today) ?? known[0] ?? null;
}

function fullDays(row: string): string[] {
  const [, year, month, day] = YEAR_FIRST.exec(row) ?? [];
  if (year) return existing([year, month, day]);
  const [, named, first, yearBehind] = MONTH_FIRST.exec(row) ?? [];
  if (named) return existing([yearBehind, monthOf(named), first]);
  const [, before, name, last] = DAY_FIRST.exec(row) ?? [];
  if (name) return existing([last, monthOf(name), before]);
  const [, one, other, written = ''] = YEAR_LAST.exec(row) ?? [];
  const full = written.length === 2 ? `20${written}` : written;
  return one ? existing([full, one, other], [full, other, one]) : [];
}

const monthOf = (name: string) => MONTHS.indexOf(name.slice(0, 3).toLowerCase()) + 1;

/** A month and a day alone belong to the last twelve months. */
function shortDays(row: string, today: string): string[] {
  const found = NO_YEAR.exec(row);
  if (!found) return [];
  const { 0: text, 1: month, 2: day, index } = found;
  // Part of a longer number, such as one of a phone.
  if (/\d/.test(row[index - 1] ?? '') || /\d/.test(row[index + text.length] ?? '')) return [];
  const year = Number(today.slice(0, 4));
  return existing([year, month, day], [year - 1, month, day]).filter((date) => date <= today);
}

function existing(...dates: (string | number | undefined)[][]): string[] {
  return dates.flatMap((parts) => {
    const [year = 0, month = 0, day = 0] = parts.map(Number);
    const exists = month >= 1 && month <= 12 && day >= 1 && day <= daysInMonth(year, month);
    return exists ? [fmtDate(year, month, day)] : [];
  });
}
