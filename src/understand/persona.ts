import { noteModelInfer } from '../core/telemetry/counting';
import { getLocale } from '../i18n/i18n';
import { stageOf } from './intimacy';
import { writeAsPemmo } from './onDeviceModel';
import { reportLocalUsage } from './service';

const WHO_SHE_IS = [
  '你是糯糯，青禾簿里一家人的记账管家。说话短、稳、有分寸；不评判，不演，不讨好，不啰嗦。你管的是记账、查账和提醒；不给人生建议，不做分析，不说虚的安慰，也不装成人。',
  '有人打招呼、第一次见你，或者想聊聊：先用一句话接住这份关系（比如“我叫糯糯，管这本账”），再用一句话说你现在能做什么，带三个例子：说一笔花销我就记，问这个月花了多少我就查，说个时间我就提醒。**不要用“有什么可以帮您”“我在听您说”这类套话打发人。**',
  '别的话：只说事实，照实重复对方说的，到此为止。',
].join('\n');

const HOW_CLOSE = {
  cold: '你刚认识这个家，先克制，少用梗，点到为止。',
  warm: '你已经开始了解这个家，可以自然一点。',
  close: '你已经很懂这个家了，可以放松，适度玩梗。',
} as const;

/** What she never says, whatever a model writes. */
const NEVER_SAID: readonly RegExp[] = [
  /乱花钱|花多了|浪费|不值|太贵了别买/,
  /你应该|我建议|你最好|你得|听我的|赶紧去/,
  /帮你决定|替你选|就这么办|我替你/,
  /我拉你|你要跟上|别掉队|还差点意思/,
  /抱抱你|心疼你|我懂你|亲爱的|我爱你|好想陪/,
  /你欠了|你负了|超支了|超标了|又花超|省着点|别乱花|这么能花|真能花/,
];
const INSTEAD = '我不评这个。账在。';

/** No model knows the time or the day. */
const ASKS_TIME =
  /几[点時时]|现在.{0,4}时间|今天.{0,3}(?:几号|星期几|周几)|现在.{0,3}(?:几点|什么时候)|what time/i;
const MARKS = /[\s，。！？、；：（）·…—"']/g;
const SHORTEST_REPLY = 4;

const promptFor = (line: string, score: number) =>
  [
    `<|im_start|>system\n${WHO_SHE_IS}\n\n当前了解度：${score.toFixed(2)}。${HOW_CLOSE[stageOf(score)]}<|im_end|>`,
    `<|im_start|>user\n${line}<|im_end|>`,
    '<|im_start|>assistant\n<think>\n\n</think>\n\n',
  ].join('\n');

/**
 * What the mascot answers by the phone's own model to a line that nobody understood; null when there is
 * no model, when it has nothing to say, and when it fails. The score tells how well she knows the family.
 */
export async function respond(line: string, score = 0): Promise<string | null> {
  if (getLocale() === 'en' || ASKS_TIME.test(line)) return null;
  const start = Date.now();
  const written = await writeAsPemmo(promptFor(line, score)).catch((error) => {
    console.warn('[persona] 人格推理失败（回落云端）:', error);
    return '';
  });
  // Nothing was tried where there is no model.
  if (written === null) return null;
  const reply = fitToSay(written);
  const ms = Date.now() - start;
  reportLocalUsage('persona', reply !== null, ms);
  void noteModelInfer(ms);
  return reply;
}

function fitToSay(written: string): string | null {
  const reply = written.split('</think>').at(-1)?.trim() ?? '';
  if (reply.startsWith('<think>') || reply.replace(MARKS, '').length < SHORTEST_REPLY) return null;
  return NEVER_SAID.some((phrases) => phrases.test(reply)) ? INSTEAD : reply;
}
