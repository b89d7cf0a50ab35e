/*
 * Keeps the mascot's sentences for each scene in Chinese and English, and picks one of them.
 * `enterScene` turns a time into one of the opening scenes; `pickLine` takes that or any other
 * scene and hashes it with a seed into an index. Nothing is stored: the same scene and seed lead
 * to the same entry as long as the scene's list keeps its length and order. The language is
 * applied only to the entry already chosen.
 */
import { dayStr, hourOf, todayParts } from '../../core/dates';
import type { Entry } from '../../i18n/dictionary';
import { textOf } from '../../i18n/i18n';

/** The situations in which the mascot speaks on her own. */
export type Scene =
  | 'enter_first'
  | 'enter_month_start'
  | 'enter_day'
  | 'enter_night'
  | 'unknown'
  | 'pending_todo'
  | 'home_warm'
  | 'home_close';

/**
 * What the mascot says. One or two short sentences, calm and a little dry; she never comments on how
 * much is spent. The partner is "TA". At most 28 Chinese or 93 English characters fit the header.
 */
export const LINES: Record<Scene, readonly Entry[]> = {
  enter_first: [
    ['我是糯糯，这个家的账归我管。', "I'm Pemmo. I keep the books of this home."],
    [
      '初次见面，我叫糯糯。往后家里的账，我来记。',
      "Nice to meet you, I'm Pemmo. From now on, the household books are my job.",
    ],
    [
      '我是糯糯，管账的。你管花，我管记。',
      "I'm Pemmo, the bookkeeper. You spend, I write it down.",
    ],
  ],
  enter_month_start: [
    ['新的一个月，新的一页。不急，慢慢写。', 'A new month, a new page. No hurry filling it.'],
    [
      '一号了。上个月翻过去了，这个月照你的步子来。',
      "It's the first. Last month is turned over; take this one at your own pace.",
    ],
    [
      '新月份开张。想记就记，没记也不欠我的。',
      'A new month is open. Record when you like; you owe me nothing.',
    ],
  ],
  enter_day: [
    ['你回来了。今天有要记的吗？', "You're back. Anything to record today?"],
    ['账本开着，笔在我手上。', 'The book is open, and I have the pen.'],
    ['今天花了什么，说一声就行。', 'Whatever you paid for today, just say it.'],
    ['你来了。上次那一页，我给你留着。', 'There you are. I kept the page where we left off.'],
    ['大的小的都能记，一根葱也算。', 'Big or small, it all goes in. A single spring onion counts.'],
    ['你说一句就好，剩下的我来写。', "One sentence will do. I'll write the rest."],
    ['今天过得怎么样？账可以晚点说。', 'How is your day going? The books can wait.'],
    ['欢迎回来。账本我一直看着呢。', "Welcome back. I've been minding the book."],
  ],
  enter_night: [
    [
      '不早了。账明天记也行，它不会跑。',
      "It's late. The books can wait till morning; they won't run off.",
    ],
    [
      '夜里我也在。想记就说，想睡就睡。',
      "I'm here at night too. Record if you like, sleep if you'd rather.",
    ],
    ['这么晚了。账先放着，有我守着。', "It's late. Leave the books for now; I'm watching them."],
  ],
  unknown: [
    ['这句我没接住，换个说法试试？', "I didn't catch that one. Could you put it another way?"],
    [
      '没太听懂。是要记账，还是想聊两句？',
      "I didn't quite get that. Something to record, or shall we chat?",
    ],
    [
      '是我没听明白。再说一遍，我慢慢听。',
      "That's on me, I missed it. Say it again and I'll take my time.",
    ],
    [
      '要记账的话，说清买了什么、花了多少就行。',
      'If it goes in the book, just tell me what it was and what it cost.',
    ],
    ['这句绕过我了。换几个字，也许就通了。', 'That one got past me. A few other words may do it.'],
    [
      '听见了，没听懂。要记的是哪一件？',
      "I heard you, but didn't follow. Which thing should I record?",
    ],
    [
      '没听出要记什么。只想聊天的话，也欢迎。',
      "I couldn't tell what to record. If you just feel like talking, you're welcome.",
    ],
  ],
  pending_todo: [
    [
      '手上还有几件事没办。不急，我记着呢。',
      "A few things are still open. No rush, I'm keeping track.",
    ],
    [
      '有几件还没打勾，得空再看就行。',
      'A few things are not ticked off yet. Look when it suits you.',
    ],
  ],
  home_warm: [
    [
      '账我管着，你们家的习惯，也摸到一点了。',
      "I keep the books, and I'm starting to learn how this home runs.",
    ],
    [
      '记了这些日子，慢慢认得你们的口味了。',
      "After all these entries, I'm getting to know your tastes.",
    ],
    ['你们常记的那几样，我快背下来了。', 'The things you record most, I nearly know by heart.'],
    ['家里的老样子，我学会了几样。', "I've picked up a few of this home's habits."],
  ],
  home_close: [
    ['这个家的账，我心里有数。', "I know this home's books inside out."],
    ['说一遍就够，我记得住。', "Once is enough. I'll remember."],
    ['你说半句，我多半就知道记哪儿了。', 'Half a sentence, and I mostly know where it goes.'],
    ['老规矩我都记着，不用再交代。', 'I know the house rules by now. No need to go over them.'],
    ['账归我，日子归你们。', "I'll keep the books. You get on with living."],
  ],
};

/** A line for the scene; the same one all day, in either language, unless another seed is given. */
export function pickLine(scene: Scene, seed = dayStr(0)): string {
  const lines = LINES[scene];
  // The scene is part of the text, so two scenes with equally many lines need not move through
  // them in step on the same days.
  const text = `${scene}|${seed}`;
  let hash = 0;
  // For "enter_day" the hash runs 101, 3241, 100587 and then 118289, where the remainder first
  // cuts it down. Staying below 1,000,003 keeps each product exact, however long the seed is.
  for (let i = 0; i < text.length; i++) hash = (hash * 31 + text.charCodeAt(i)) % 1_000_003;
  // With eight lines the remainder is 0 to 7. A changed number of lines therefore shifts which day
  // gets which line, and the test that pins some days has to follow. An empty list gives NaN as
  // the index and so no line.
  const line = lines[hash % lines.length];
  // The translation comes after the choice, so switching the language in the middle of a day shows
  // the same sentence in other words.
  return line ? textOf(line) : '';
}

/** The scene of opening the app at a time. */
export function enterScene(date = new Date()): Scene {
  // The first of the month goes before the hour: at 23:00 on that day it is still the month's
  // greeting, not the night's.
  if (todayParts(date).day === 1) return 'enter_month_start';
  // Night covers 22:00 until midnight only; 03:00 counts as day again. `enter_first` does not come
  // from here, so a caller has to choose it.
  return hourOf(date) >= 22 ? 'enter_night' : 'enter_day';
}
