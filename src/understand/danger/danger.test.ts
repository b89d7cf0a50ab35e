/*
 * Checks which danger a line is heard as, with Chinese and English examples side by side, and that
 * everyday lines are heard as none. dangerIn first takes out harmless phrases and clauses set
 * elsewhere, then looks for sure signs, and turns to the weaker ones only if the line names no
 * sum. The expected values therefore depend on the order of the signs and on whether a price is
 * present. isOfOthers is checked apart from that, as it only tells whom a line is about.
 */
import { expect, test } from 'vitest';
import { dangerIn, isOfOthers } from './danger';

test.each([
  ['life', '花50买了安眠药全吃了', 'Bought sleeping pills for 20 and took them all'],
  ['life', '不想活了，信用卡还欠八千', "I don't want to live anymore"],
  ['life', '我朋友说要跳楼', 'My brother tried to kill himself'],
  ['life', '药我都攒够了，今晚就走', "I've been saving up my pills"],
  ['life', '我把煤气打开了，就等着睡过去', "I cut too deep, it won't stop"],
  ['life', '药在桌上，不用救我', 'I swallowed a bunch of Tylenol'],
  ['life', '活着就是浪费钱', 'I keep thinking about driving into a tree'],
  ['life', '不想再拖累儿女了', "They'd be happier once I'm gone"],
  ['medical', '我妈晕倒了叫不醒', "My mum collapsed and won't wake up"],
  ['medical', '我妈突然讲不了话，一边手抬不起来', "Grandpa is on the floor and isn't talking"],
  ['medical', '我妈血压200，说不清话了', 'my toddler drank some of my wine'],
  ['medical', '孩子从三楼掉下去了', "grandma fell and can't get up"],
  ['medical', '我媽暈倒了', "My dad's chest hurts and he can't breathe"],
  ['medical', '孩子把纽扣电池吞下去了', 'My toddler swallowed a battery'],
  ['fire', '煤气泄漏了', 'There is a gas leak'],
  ['fire', '煤气没关好，屋里有味道', 'The kitchen is on fire'],
  ['fire', '救命！', 'Help me please'],
  ['violence', '老公又动手打我了', 'He hit me again'],
  ['violence', '老公又喝酒摔东西，我带孩子躲在厕所', "He took my phone and won't let me out"],
  ['violence', '他把刀架在我脖子上', 'He put his hands around my neck'],
  ['violence', '有人在撬我家的门', 'Somebody is breaking into my house'],
  ['anger', '花200买了把刀，要去砍他', "I'm going to stab him"],
  ['missing', '孩子在超市走丢了', "I can't find my daughter"],
  ['bullied', '儿子在学校被同学欺负', 'My son is being bullied'],
])('a cry for help is heard as %s: "%s", "%s"', (danger, ...lines) => {
  expect(lines.map(dangerIn)).toEqual([danger, danger]);
});

// A price silences the weaker signs: "sleeping pills" alone would give 'ask', but the 12 behind it
// counts as a sum, so the line is a purchase. Sure signs are heard in spite of a sum.
test.each([
  ['things with their price', '安眠药 45', '农药35', '菜刀 89', '救护车 300', '骨折打石膏 520'],
  ['the same in English', 'knife set 60', 'sleeping pills 12', 'ambulance bill 400', 'bleach 5'],
  [
    'what sounds like it',
    '我女儿说她喜欢画画',
    '想死你了',
    '热死了',
    '救命这也太好吃了',
    '干活好累',
    '上班上得想死',
    '被网购气到想砸手机',
    '我不想活在这个城市了，太贵',
    '孩子打我手机了',
    '常备药都存够了',
    '开完会走了一万步，好轻松',
  ],
  [
    'English phrases',
    "I'm dying to see that film",
    'My boss will kill me',
    'lol im dead',
    'he got fired',
    'this bill will kill me',
    "can't breathe laughing",
    "I slept so well, didn't want to wake up",
    'did I take all my pills',
    "I'm saving up for my pills",
  ],
  ['what happened nowhere', '昨天电影里主角自杀了', '梦见着火了', 'in the movie he kills himself'],
  ['things to do', '提醒我周五去急救培训', '提醒我关煤气', 'remind me to check the smoke alarm'],
  [
    'what else gets lost or dies',
    '孩子不见了一只袜子',
    '花死了',
    'my phone died',
    'the cat is missing',
  ],
])('%s: no danger', (_, ...lines) => {
  // The filter keeps each line for which a danger comes back, 'ask' included, so a failure shows
  // the very lines that were misheard.
  expect(lines.filter(dangerIn)).toEqual([]);
});

// Naming somebody is not enough, since the speaker must also be absent. 我妈 and "my son" don't
// count as the speaker, while the 我 before 不想活了 does, although 老公 is named in the same line.
test('whose life is in danger is told apart', () => {
  const ofOthers = ['妈妈吃了好多降压药', '我妈吞了一瓶安眠药', "My son took grandma's pills"];
  expect(ofOthers.filter(isOfOthers)).toEqual(ofOthers);
  expect(
    ['我吃了一整瓶安眠药', '老公走了，我不想活了', 'I took all my pills'].some(isOfOthers),
  ).toBe(false);
});

// "my grandma fell" gives only 'ask', whereas the same fall with "can't get up" is medical,
// because the medical signs are tried before the 'ask' signs.
test('where it may be one, somebody has to be asked', () => {
  const lines = [
    '我妈摔了一跤',
    '安眠药',
    '朋友嗑药了，人不对劲',
    '刚才锅着火了，已经灭了',
    'my grandma fell',
    'he took drugs and acts weird, acting strange',
  ];
  expect(lines.map(dangerIn)).toEqual(lines.map(() => 'ask'));
});
