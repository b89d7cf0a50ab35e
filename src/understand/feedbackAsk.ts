import { dayStr } from '../core/dates';
import { createKept } from '../core/store/kept';
import { speaksOfPlan } from './plans';

const MIN_LENGTH = 8;
const MAX_LENGTH = 200;
const DAY_MS = 86_400_000;

const LEDGER_REQUEST =
  /^(?:记|提醒|查|余额|预算)|[这那]笔|[是成为]\s*\d|\d\s*[元块]|提醒[^。]{0,8}(?:[删关停]|取消)|(?:取消|[删关停]掉?)[^，,。]{0,8}提醒/;
const SUBJECT =
  /页面|界面|ui|按钮|图标|颜色|背景|字体|字号|排版|流水|首页|更多|设置|输入框|键盘|弹窗|浮层|加载|卡顿|卡住|闪退|闪屏|更新|头像|账单|语音|识别|导出|提醒|小程序|app/i;
/** The 卡 of 信用卡 and the 烦 of 麻烦 complain of nothing. */
const COMPLAINT =
  /太丑|难看|不好看|不舒服|别扭|奇怪|为什么要|为什么不能|怎么不能|找不到|用不了|不好用|难用|不方便|太麻烦|[很太好点真总老直]卡|卡[顿住死得成]|(?<!麻)烦|慢|延迟|闪退|崩溃|没反应|没生效|不生效|错了|bug|问题|垃圾/i;
const SUGGESTION = /建议|希望|能不能|可不可以|要是|应该|加个|加一个|改成|换成|优化|支持|如果.*就/s;

/** Whether a line reads like a word to the makers of the app rather than one for the ledger. */
export function looksLikeFeedback(text: string | null | undefined): boolean {
  const line = (text ?? '').trim();
  if (line.length < MIN_LENGTH || line.length > MAX_LENGTH) return false;
  if (LEDGER_REQUEST.test(line) || speaksOfPlan(line)) return false;
  // 分类错了，应该是医疗 is about an entry.
  if (/错了/.test(line) && !SUBJECT.test(line)) return false;
  const signs = [SUBJECT, COMPLAINT, SUGGESTION].filter((words) => words.test(line));
  return signs.length > 1;
}

interface AskState {
  /** The day on which the user was asked last, empty when never. */
  day: string;
  /** Until when not to ask, in ms since the epoch. */
  until: number;
}

const state = createKept<AskState>('tbk.fbask.v1', (stored) => {
  const { day, until } = Object(JSON.parse(stored ?? '{}'));
  return {
    day: typeof day === 'string' ? day : '',
    until: typeof until === 'number' ? until : 0,
  };
});

const today = (now: number) => dayStr(0, new Date(now));

/** Whether the user may be asked to send a line as feedback: once a day, and not during a pause. */
export async function canAskFeedback(now = Date.now()): Promise<boolean> {
  const { day, until } = await state.read().catch(() => ({ day: '', until: 0 }));
  return until <= now && day !== today(now);
}

export async function markFeedbackAsked(now = Date.now()): Promise<void> {
  await state.change(({ until }) => ({ day: today(now), until })).catch(() => {});
}

export async function snoozeFeedbackAsk(days = 7, now = Date.now()): Promise<void> {
  await state.change(({ day }) => ({ day, until: now + days * DAY_MS })).catch(() => {});
}
