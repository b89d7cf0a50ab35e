import type { ToldMoney } from '../../contract/intent.ts';

/** A person, who may be the speaker's mother but not the speaker, and what may follow a name. */
const WHO = '(我?[^\\s\\d，,。.！!？?¥￥$我还借欠款条了的]{1,8}?)';
const END = '(?=\\s|$|[\\d，,。.！!？?¥￥$的钱了两]|[一二三四五六七八九十]+[十百千万块])';
/** What doesn't belong to the name in front of a verb. */
const BEFORE =
  '(?:^|[\\s，,。])(?:今天|昨天|前天|刚才|刚刚|刚|上周|上个?月|已经|终于|记一笔|对了|那个)*';
const WHO_EN = "((?:(?:my|the) )?(?!the\\b)[a-z][a-z'’-]*)";
const END_EN = '(?=\\s*(?:$|[\\d¥￥$,.!?]|back\\b|for\\b|some\\b|money\\b))';

/**
 * How money changes hands, with where it went. The first form that fits counts; money that is paid back
 * names somebody with whom a debt is noted.
 */
const FORMS: readonly (readonly [form: RegExp, direction: 'in' | 'out', isBack: boolean])[] = [
  // 给弟弟的2000他还了500
  [
    new RegExp(
      `(?:借给?|给)了?${WHO}的[^，,。]*[，,]?\\s*[他她](?:今天|昨天|刚才?|已经|先)*还(?:了|给)*我?`,
    ),
    'in',
    true,
  ],
  [new RegExp(`${BEFORE}${WHO}(?:上次|之前|[找跟向]我)*借的.*还了`), 'in', true],
  [new RegExp(`${BEFORE}${WHO}欠我.*还了`), 'in', true],
  [new RegExp(`欠了?${WHO}的.*还了`), 'out', true],
  [
    new RegExp(`${BEFORE}${WHO}(?:把[^，,。我]{0,12})?(?:今天|昨天|都|已经|终于)*还(?:了|给)*我`),
    'in',
    true,
  ],
  // 老李把上次欠的120还了
  [
    new RegExp(`${BEFORE}(?!我)${WHO}把(?:上次|之前|上个?月)*[欠借赊][^，,。]{0,12}(?:还|结|清)了`),
    'in',
    true,
  ],
  [new RegExp(`${BEFORE}${WHO}还(?:款|钱|了?(?=\\s*[\\d¥￥]))`), 'in', true],
  [new RegExp(`还了?${WHO}的?钱`), 'out', true],
  [new RegExp(`还了?\\s*[¥￥]?[\\d,.]+(?:块钱?|元)?给${WHO}${END}`), 'out', true],
  [new RegExp(`还(?:款|钱|了|给)+\\s*${WHO}${END}`), 'out', true],
  [new RegExp(`${BEFORE}${WHO}借给?了?给?我(?:了|的)?(?:钱|\\s*[\\d¥￥])`), 'in', false],
  [new RegExp(`借了?给了?${WHO}${END}`), 'out', false],
  [new RegExp(`${BEFORE}${WHO}(?:还|总共|一共)?欠(?:了|着)?我`), 'out', false],
  // 在小卖部赊了50, 老李赊账120
  [
    new RegExp(
      `${BEFORE}(?:我?[在跟从向])?([^\\s\\d，,。我在跟从向]{0,6}(?:店|部|超市|铺子?|摊|行))里?赊(?:了|账|着)`,
    ),
    'in',
    false,
  ],
  [
    new RegExp(`${BEFORE}(?![我在跟从向找]|[^\\s\\d，,。]{0,4}[钱费])${WHO}[又先]?赊(?:了|账|着)`),
    'out',
    false,
  ],
  [new RegExp(`赊给了?${WHO}${END}`), 'out', false],
  [new RegExp(`${BEFORE}${WHO}[向跟找问从管]我(?:这儿?|这里)?借`), 'out', false],
  [new RegExp(`[向跟找问从管]${WHO}(?:那儿?|那里)?借`), 'in', false],
  // 欠批发市场老刘货款1800
  [
    /欠(?:了|着)?([^\s\d，,。我还借欠款条了的]{1,10}?)的?(?:货款|尾款|房租|工钱|工资|[饭菜酒]钱|车费)/,
    'in',
    false,
  ],
  [new RegExp(`(?:欠(?!费)(?:了|着)?|借了)${WHO}${END}`), 'in', false],
  [
    new RegExp(`${WHO_EN} (?:just )?(?:paid me(?=.*\\bback\\b)|repaid me|paid back)`, 'i'),
    'in',
    true,
  ],
  [new RegExp(`(?:repaid|paid back|pay back|repay) ${WHO_EN}${END_EN}`, 'i'), 'out', true],
  [new RegExp(`\\bpa(?:id|y) ${WHO_EN} back`, 'i'), 'out', true],
  [new RegExp(`${WHO_EN} (?:just )?(?:lent|loaned) me`, 'i'), 'in', false],
  [new RegExp(`\\b(?:lent|lend|loaned|loan) ${WHO_EN}${END_EN}`, 'i'), 'out', false],
  [new RegExp(`\\b(?:lent|loaned) .*\\bto ${WHO_EN}`, 'i'), 'out', false],
  [new RegExp(`${WHO_EN} (?:still )?owes? me`, 'i'), 'out', false],
  [new RegExp(`${WHO_EN} borrowed .*from me`, 'i'), 'out', false],
  [
    /\bborrow(?:ed)? .*\bfrom ([a-z][a-z'’-]* (?!today|yesterday|again|last|this|for\b)[a-z][a-z'’-]*)[.!]*$/i,
    'in',
    false,
  ],
  [new RegExp(`\\bborrow(?:ed)? .*\\bfrom ${WHO_EN}`, 'i'), 'in', false],
  [new RegExp(`\\bowe ${WHO_EN}${END_EN}`, 'i'), 'in', false],
];

/** What is paid back like a person, or asked for. */
const NOBODY =
  /^谁|卡[这本上]期|信用卡|花呗|白条|借呗|^我钱|(?:卡|贷款?|呗|白条|月供|按揭)$|^i$|\b(?:cards?|loans?|mortgage)$/i;

/** Who lent or paid back money, and which way it went; null when a sentence doesn't say. */
export function readLoan(line: string): Pick<ToldMoney, 'name' | 'hint' | 'direction'> | null {
  for (const [form, direction, isBack] of FORMS) {
    const who = form.exec(line)?.[1]?.trim();
    if (who && !NOBODY.test(who)) return { [isBack ? 'hint' : 'name']: who, direction };
  }
  return null;
}
