import { expect, test } from 'vitest';
import { refusalInEnglish } from './refusals';

const server = import.meta.glob<string>(['/server/**/*.ts', '!/server/**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
});

test('every finished sentence with which the server refuses has its English', () => {
  const refusals = Object.values(server).flatMap((source) =>
    [...source.matchAll(/new Refusal\(\s*\w+,\s*'([^']+)'/g)].map(([, text = '']) => text),
  );
  expect(refusals).toContain('名字不能空着');
  expect(refusals.filter((text) => refusalInEnglish(text) === text)).toEqual([]);
});

test.each([
  ['一笔账最多放 9 张照片', 'An entry holds up to 9 photos'],
  ['存钱计划还没开', 'Savings plans: not open yet'],
  [
    '这笔账刚被改过，现在是 ¥30.00、「面、饭」、没有备注。再存一次就按你的来',
    'This entry was just changed, now ¥30.00, “面、饭”, without a note. Save again to keep yours',
  ],
  ['这笔账刚被改过。再存一次就按你的来', 'This entry was just changed. Save again to keep yours'],
  [
    '这条周期记账刚被改过，现在是 ¥3,200.00、每月 10 号。再存一次就按你的来',
    'This recurring entry was just changed, now ¥3,200.00, day 10 of each month. Save again to keep yours',
  ],
  [
    '分装刚被改过，现在是「没有预算」 ¥400.00。再存一次就按你的来',
    'The envelopes were just changed, now “没有预算” ¥400.00. Save again to keep yours',
  ],
  [
    '这笔 ¥20.00 对方已经记过了，不用再记。要是又给了一次，再点一下就记上',
    'The other one has already entered these ¥20.00, so there is nothing left to do. If it was paid again, tap once more',
  ],
  ['谁也没见过的一句', '谁也没见过的一句'],
])('%s becomes %s', (refusal, english) => {
  expect(refusalInEnglish(refusal)).toBe(english);
});
