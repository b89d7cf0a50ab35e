import type { ToldMoney } from '../../contract/intent.ts';
import { MEASURE_WORDS } from './chineseNumbers.ts';
import { readLoan } from './loans.ts';
import { withoutMarks } from './plainText.ts';
import { speaksOfPlan } from './plans.ts';

/** The sheets that can begin with what was said; also their keys. */
const PAGES = [
  'export',
  'accounts',
  'budget',
  'goals',
  'savings',
  'debts',
  'cards',
  'installments',
  'notes',
] as const;

/** What was said to a sheet, for it to begin a task with. */
export interface PageCommand extends ToldMoney {
  page: (typeof PAGES)[number];
  /** To be called once the task is stored: until then the sentence waits on the phone. */
  onStored?: () => void;
}

export const takesCommands = (sheet: string): sheet is PageCommand['page'] =>
  PAGES.some((page) => page === sheet);

const MAX_LENGTH = 16;

/** 退出账号 is about the login. */
const NO_COMMAND = /多少|几笔|查一下|看一下|看看|退出|登出|号退|登[录陆]/;
const EXPORT = /导出|备份/;
const ACCOUNT = /账户|帐号|账号/;
const CARD = /信用卡|还卡|刷卡|还款日/;
const DEBT = /欠款|欠条|借条|借了|借给|谁欠我|我欠谁|还款|还钱/;
/** An entry for the ledger, also of money that somebody gave back, or that a loan took. */
const ENTRY =
  /^记一笔|^(?!我|帮我|[要得该])[一-龥]{1,5}(?:还钱(?:给我)?|(?<=贷款?|花呗|白条)还款)了?(?:\d|[一二三四五六七八九两][十百千万块])/;
/** A sum beside one of these was paid, unless something is to be made: 游戏账号续费30. */
const BESIDE_SUM = /备份|账户|帐号|账号/;
const MAKES = /导出|[加建开]/;

/** A day, an instalment and the digits of a card are no amounts. */
const AMOUNT = new RegExp(
  `(?<!尾号\\d*)(\\d+(?:\\.\\d{1,2})?)\\d*(万|w|千|k)?(?!(?!支付)[\\d.期${MEASURE_WORDS}])`,
  'i',
);

const POLITE = /帮我|请|麻烦你?|给我|我要|我想|想要/g;
/** What is taken from a line, step by step, until the name of the account is left. */
const AROUND_NAME = [
  POLITE,
  // Only in front: the 建 of 建设银行 belongs to the name.
  /^(?:创建|新建|添加|增加|加(?!油)|建(?![设行])|打开|去)+/,
  /一个|个|一下/g,
  /账户|帐号|账号/g,
  /在哪里|在哪儿|在哪|哪里|哪儿|怎么/g,
  /(?:管理|列表|页面?)$/,
  /^(?:我们?|咱们?|家里|所有|全部)(?:的|$)/,
];
const AROUND_HINT = [
  POLITE,
  /还信用卡|还卡|信用卡|刷卡|还款日|还款|记一笔|一笔|还/g,
  /(?:第|尾号)?\d+(?:\.\d+)?[万w千k期]?/gi,
  /块钱|块|元/g,
];

/** Reads a line that asks for one of four money sheets. */
export function parsePageCommand(text: string | null | undefined): PageCommand | null {
  const line = withoutMarks(text);
  if (line.length > MAX_LENGTH || NO_COMMAND.test(line) || speaksOfPlan(line)) return null;
  const amount = amountIn(line);
  if (amount && BESIDE_SUM.test(line) && !MAKES.test(line)) return null;
  const command = { amount: null, name: null, hint: null };
  if (EXPORT.test(line)) return { ...command, page: 'export' };
  if (ACCOUNT.test(line)) {
    const name = restOf(line, AROUND_NAME, /^[一-龥a-zA-Z]{2,10}$/);
    return { ...command, page: 'accounts', name };
  }
  if (CARD.test(line)) {
    const hint = restOf(line, AROUND_HINT, /^[一-龥a-zA-Z0-9]{2,12}$/);
    const isPaidByCard = amount && hint && !line.includes('还');
    return isPaidByCard ? null : { ...command, page: 'cards', amount, hint };
  }
  if (DEBT.test(line) && !ENTRY.test(line)) {
    return { ...command, page: 'debts', amount, ...readLoan(line) };
  }
  return null;
}

/** What the steps leave of a line, null when that has not the expected form. */
function restOf(line: string, steps: readonly RegExp[], form: RegExp): string | null {
  const rest = steps.reduce((left, words) => left.replace(words, ''), line);
  return form.test(rest) ? rest : null;
}

function amountIn(line: string): number | null {
  const [, digits = '0', unit = ''] = AMOUNT.exec(line) ?? [];
  const factor = /[万w]/i.test(unit) ? 10_000 : unit ? 1000 : 1;
  return Math.round(Number(digits) * factor * 100) / 100 || null;
}

let pending: PageCommand | null = null;

/** Leaves a command for the sheet that it opens, in place of any other that still waits. */
export function setPendingPageCommand(command: PageCommand): void {
  pending = command;
}

/** The command that waits for a sheet, once. */
export function takePendingPageCommand(page: PageCommand['page']): PageCommand | null {
  if (pending?.page !== page) return null;
  const command = pending;
  pending = null;
  return command;
}
