import { speaksOfPlan } from './plans.ts';

const MAX_LENGTH = 30;

const SPENDING_QUESTION =
  /(?:花[了费]|支出|消费|账单)[^，。]{0,8}(?:多少|几笔)|(?:多少|几笔)[^，。]{0,8}(?:花|支出|消费)/;
const CREDIT =
  /额度上限|授信额度|总额度|最高额度|额度是多少|上限是多少|账单日|还款日|最低还款|利息/;
/** What is to be repaid, and when, is worked out from cards, plans and debts: 信用卡还要还多少. */
const TO_REPAY =
  /[要该得]还(?!有|剩)|还[欠差]|欠了?多少|(?:几号|哪天|什么时候)(?:[要该得])?[还到]|分期/;
const ACCOUNT =
  /账户|帐户|银行卡|信用卡|信用额度|花呗|白条|借呗|余额宝|零钱通|钱包|资产|钱放|哪张卡|哪张银行卡/;
const LOOK = /看|查|多少|剩|还有|余额|报告|汇总|在哪|哪里|额度/;
const ACTION = /加|建|创建|新建|添加|开通|管理|打开|去/;
const LOOK_DESPITE_ACTION = /看|查|多少|余额|报告|汇总/;
/** An amount was told, unless the line asks for another one: 利息12.5, 花呗付了35还有水果, 银行卡余额1200. */
const SUM = /\d|[一二三四五六七八九十百千万两][元毛角]|[二三四五六七八九十百千万两]块/;
const ASKS = /多少|余额(?!宝|[^，。]{0,4}\d)|额度|[?？]/;

/** How the accounts stand, or what credit they give. */
export type AccountAsk = 'accounts' | 'credit';

/** What a line wants to know of the user's accounts, or null. */
export function parseAccountAsk(text: string | null | undefined): AccountAsk | null {
  const line = (text ?? '').replace(/\s/g, '');
  if (line.length > MAX_LENGTH || speaksOfPlan(line)) return null;
  if (SUM.test(line) && !ASKS.test(line)) return null;
  if (SPENDING_QUESTION.test(line) && !line.includes('额度')) return null;
  if (TO_REPAY.test(line)) return null;
  if (CREDIT.test(line)) return 'credit';
  if (!ACCOUNT.test(line) || !LOOK.test(line)) return null;
  return ACTION.test(line) && !LOOK_DESPITE_ACTION.test(line) ? null : 'accounts';
}
