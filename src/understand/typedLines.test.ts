/*
 * Checks what typed lines are taken for: a wish for the camera, a question about accounts, a wish
 * for news, feedback or small talk. The tables set lines that count beside close ones that don't,
 * so a pattern that grows too wide shows up here. The feedback ask depends on time, which is
 * passed in rather than read from the clock.
 */
import { beforeEach, expect, test } from 'vitest';
import { keyValue } from '../core/store/keyValue';
import { t } from '../i18n/i18n';
import { parseAccountAsk } from './accountAsk';
import { isCameraCommand } from './cameraCommand';
import {
  canAskFeedback,
  looksLikeFeedback,
  markFeedbackAsked,
  snoozeFeedbackAsk,
} from './feedbackAsk';
import { parseInterestTopic } from './interestTopic';
import { chatReply, matchChat } from './smallTalk';

beforeEach(() => keyValue.clear());

test.each([
  ['打开 相机', true],
  ['拍照', true],
  ['帮我开一下摄像头', true],
  ['用手机拍照', true],
  ['Open the camera for me, that works too', true],
  ['Take a photo', true],
  ["Don't open the camera", false],
  ['Bought a camera 300', false],
  ['拍个照', false],
  ['我要拍小票', false],
  ['一月拍照', false],
  ['不要打开相机', false],
  ['用手机拍照花了30块', false],
  ['打开相机好不好啊拜托拜托了', false],
])('%s asks for the camera: %s', (line, asked) => {
  expect(isCameraCommand(line)).toBe(asked);
});

test.each([
  ['我的账户余额', 'accounts'],
  ['银行卡还剩多少', 'accounts'],
  ['去看看我的账户', 'accounts'],
  ['尾号1234的银行卡余额', 'accounts'],
  ['信用卡额度是多少', 'credit'],
  ['信用卡还要还多少', null],
  ['下期分期多少钱', null],
  ['还款日是哪天', 'credit'],
  ['这个月花了多少', null],
  ['信用卡账单多少钱', null],
  ['打开账户', null],
  ['新建账户在哪', null],
  ['利息 12.5', null],
  ['收到利息三十块', null],
  ['花呗付了35还有水果', null],
  ['提醒我看信用卡账单', null],
])('%s asks about %s', (line, ask) => {
  expect(parseAccountAsk(line)).toBe(ask);
});

test.each([
  ['最近有什么科技大事', 'tech'],
  ['科技的新闻', 'tech'],
  ['给我来点财经新闻吧', 'finance'],
  ['来几条财经资讯', 'finance'],
  ['最近科技怎么样', null],
  ['科技消息', null],
])('%s asks for news of %s', (line, topic) => {
  expect(parseInterestTopic(line)).toBe(topic);
});

test.each([
  ['建议把流水页面改成按月显示', true],
  ['语音识别总是错了怎么办', true],
  ['希望能支持导出到邮箱里', true],
  ['这个app有点卡', true],
  ['这个APP老卡死了', true],
  ['打开账单卡得不行', true],
  ['app有点卡', false],
  ['记一下今天的页面太丑了', false],
  ['首页的按钮太小了看不清楚', false],
  ['用信用卡买了新键盘', false],
  ['麻烦提醒我明天交电费', false],
  ['把刚才那笔流水改成交通', false],
  ['昨天的账单应该是35', false],
  ['上一条分类错了应该是医疗', false],
  ['倒垃圾的提醒删了吧', false],
])('%s is feedback: %s', (line, is) => {
  expect(looksLikeFeedback(line)).toBe(is);
});

test('feedback is asked for once a day, and not during a pause', async () => {
  // The hour is counted at UTC+8, so at(1, 0) is 16:00 UTC on 30 November.
  const at = (day: number, hour: number) => Date.UTC(2026, 11, day, hour - 8);
  expect(await canAskFeedback(at(1, 0))).toBe(true);
  await markFeedbackAsked(at(1, 0));
  expect(await canAskFeedback(at(1, 23))).toBe(false);
  expect(await canAskFeedback(at(2, 0))).toBe(true);
  // Seven days from the start of day 2 end at the start of day 9, so 23:00 on day 8 still lies in
  // the pause.
  await snoozeFeedbackAsk(7, at(2, 0));
  expect(await canAskFeedback(at(8, 23))).toBe(false);
  expect(await canAskFeedback(at(9, 0))).toBe(true);
});

test('small talk holds nothing for the ledger', () => {
  const talk = ['你好', '在吗？', 'Hi~', '陪我聊会儿', '  嗨　'];
  expect(talk.filter(matchChat)).toEqual(talk);
  // 花 and 钱 keep the first line out although it says 好累, and the 烦 in 麻烦 is not that of being
  // upset.
  expect(['今天花了好多钱好累', '麻烦帮我约个体检', '午饭', ''].filter(matchChat)).toEqual([]);
});

test('a line always gets the same reply', () => {
  // The hash of 你好 goes 20320 % 997 = 380, then (380 * 31 + 22909) % 997 = 791, and 791 % 3 picks
  // reply 2.
  expect(chatReply('你好')).toBe(t('chat.greet.2'));
  // chatReply doesn't look for words of the ledger, so a line that matchChat turns down still gets
  // a reply to its topic.
  expect(t('chat.tired.0') + t('chat.tired.1')).toContain(chatReply('今天花了好多钱好累'));
  expect(chatReply('午饭')).toBe(t('chat.fallback'));
});
