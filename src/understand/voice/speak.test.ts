import { expect, test } from 'vitest';
import { prepareSpeech } from './speak';

test.each([
  ['😀 ** https://a.example/b?c', ''],
  ['看[账单](https://a.example)，**很**好', '看账单， 很 好'],
  ['这样：\n\n- 买菜 `30`\n• 打车', '这样：\n买菜\n打车'],
  ['```\nrm\n```好了 ![猫](a.png)', '好了'],
  ['一'.repeat(500), '一'.repeat(300)],
  [null, ''],
])('%j is spoken as %j', (text, spoken) => {
  expect(prepareSpeech(text)).toBe(spoken);
});
