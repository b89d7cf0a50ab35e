import type { ParsedHelp } from '../../../contract/intent.ts';
import { letterMonthIn } from '../../../src/understand/letterMonth.ts';
import { parseOpenCommand } from '../../../src/understand/navEntries.ts';
import { parsePageCommand } from '../../../src/understand/pageCommand.ts';
import { speaksChinese } from '../../../src/understand/traditional.ts';
import type { Answer, Line, Reader } from '../line.ts';
import { repaysCard } from './cardRepayments.ts';
import { entriesIn } from './entries.ts';
import { HELP_TOPICS, type HelpTopic } from './helpTopics.ts';
import { isLoanAlone, toldOfGoal, toldTo } from './told.ts';

function answer(
  { text }: Pick<Line, 'text'>,
  topic: HelpTopic,
  more?: Pick<ParsedHelp, 'todo' | 'told'>,
): Answer {
  const { id, go } = topic;
  const guide = topic[speaksChinese(text) ? 'zh' : 'en'];
  return { intent: 'help', help: { id, ...guide, ...(go && { go }), ...more } };
}

const ASKS = /怎|哪|吗|能.*[不么]$|能不能|可以|如何|[?？]|\b(?:how|where|can|could|is|what)\b/i;

/** How to do something in the app, or what was told to be done there: 加一个招行账户. */
export const help: Reader = (line) => {
  const task = ASKS.test(line.said) ? null : keepElsewhere(line);
  const topic = HELP_TOPICS.find(({ about }) => about.test(line.text) || about.test(line.said));
  return task ?? (topic ? answer(line, topic) : null);
};

/** Costs are to be shared with people of other households from now on: 建个搭子, 开个青岛团. */
const SHARES_COSTS =
  /^(?:我?[想要]|帮我|我们?)*(?:新?建|创建|开|组)(?:一?个|新)*[^，,。]{0,6}?(?:搭子|团)[吧了。！!]*$|^(?:[跟和]朋友)?AA(?:制|一下|吧)*$|^(?:(?:please|i want to|let's) )?(?:start|create|open|set up) (?:a|an|another|new)(?: \S+){0,2} group[.!]*$|^split \D*\bwith friends[.!]*$/i;
export const shareCosts: Reader = (line) => {
  const topic = HELP_TOPICS.find(({ id }) => id === 'groups');
  return topic && line.sums.length === 0 && SHARES_COSTS.test(line.said.trim())
    ? answer(line, topic)
    : null;
};

/** A code by which people join a family or a group. */
const CODE = '(?=[A-Z]*\\d)(?=\\d*[A-Z])[A-Z\\d]{8}';

/** What leaves no doubt, though it looks like something to record or to pass on, and where it is done. */
const PLAIN: readonly (readonly [RegExp, string])[] = [
  // 以后别主动找我说话
  [
    /(?:别|不要|不用|不许|少)(?:再|老是?|总是?)*(?:主动(?:来?找我|跟我|给我|说话|开口|发)|(?:来)?找我(?:说话|聊天?)|(?:每天|天天)都?(?:来)?(?:找|烦)我|先(?:开口|说话))|\b(?:don'?t|do not|stop|never) (?:writ(?:e|ing)|messag(?:e|ing)|text(?:ing)?|contact(?:ing)?|talk(?:ing)?)(?: to)? me (?:first|on your own|by yourself)|\b(?:don'?t|stop) (?:speak|start|talk)(?:ing)? first\b/i,
    'firstWords',
  ],
  // 忘了阿兰面馆吧, not 忘了带钥匙
  [
    /^(?:请|你|就)*忘[了掉记](?!带|拿|买|记|交|关|吃|打|说|写|还|付|发|锁|喂|我|它吧|这)[^，,。]{2,12}吧[。！!]*$|^(?:请|你)*把[^，,。]{1,12}(?:给我)?忘[了掉]吧?[。！!]*$|^(?:请|你)*忘[了掉]我(?:刚才|之前)?(?:跟你)?说过?的(?:话|事)?吧?[。！!]*$|^(?:please )?forget (?:about )?(?:the (?=[A-Z])|that )?(?!It\b|Me\b|I\b)[A-Z][\w'’]+(?: [\w'’]+){0,3}[.!]*$/,
    'forget',
  ],
  // 别叫我林姐了, not 别叫我起床
  [
    /^(?:以后|请|你|今后)*(?:别|不要|不用|不许)再?[叫喊称]呼?我(?!起|吃|喝|去|做|上|来|看|了?$|的)[^，,。]{1,8}[。！!]*$|^(?:please )?(?:don'?t|do not|stop) call(?:ing)? me (?!at|in|on|back|before|after|later|if|a\b|now|tomorrow|tonight|every|when|again)[a-z]+(?: anymore| any more| again)?[.!]*$/i,
    'myName',
  ],
  // 不要再提我前夫
  [
    /^(?:以后|请|你|今后|千万)*(?:别|不要|不许|不准)再?(?:跟我|和我|在我面前)?(?:提(?!醒|前|交|款|现|到[^，]{0,4}点)|说起|聊起?|谈起?)[^，,。\d]{1,12}[。！!]*$|^(?:please )?(?:don'?t|do not|never|stop) (?:ever )?(?:mention(?:ing)?|bring(?:ing)? up|talk(?:ing)? about)\b[^,.\d]{2,40}[.!]*$/i,
    'taboos',
  ],
  [
    /(?:^|[想要我把])[改换]一?[下个]?(?:我的?)?(?:名字|昵称)$|我的?(?:名字|昵称)[改换]?[成为]/,
    'family',
  ],
  // 叫我起床 is a reminder.
  [/^(?:以后)?(?:你?可以)?叫我[小阿老大][一-龥]{1,2}(?:就[行好])?[吧。！!]*$/, 'family'],
  [/^(?:我[想要])?[改换]一?[下个]?(?:登录)?密码$/, 'password'],
  [
    /^(?:我[想要]?|帮我|给我|请|麻烦|怎么|如何|在哪里?)*(?:把?[账帐]号)?(?:退(?:出|一?下)来?(?:登录|登陆|[账帐]?[号户])?|登出|注销登录)(?:来|一下)?[吧了啊]?$|(?:[账帐][号户].*|切换.*)登[录陆]|^(?:please )?(?:get me )?(?:log|sign)(?:ged)? ?(?:me |us )?(?:out|off)(?: now| please| pls| of this \w+)*[.!]*$/i,
    'settings',
  ],
  [/^(?:add|create|set up|open) (?:an? |my |another )?(?:new )?(?:[a-z]+ )?account\b/i, 'accounts'],
  [
    /^(?:给|把)?(?:app|应用|软件|账本)(?:上?个?锁|锁)|^锁一?下?(?:app|应用|软件|账本)|^(?:set|add|turn on|enable|put)(?: up)?(?: an?| the)? (?:passcode|pin|app lock)\b|^lock (?:the|this|my) app\b/i,
    'pin',
  ],
  [
    /^(?:把|让|叫|拉|请)[^，,。]{1,6}(?:[拉加]进来|进来|加入).{0,6}$|^(?:拉|邀请?)[^，,。]{1,5}一起记账?[吧。]*$/,
    'invite',
  ],
  [
    /^(?!.*(?:点|那个)).*别再?(?:吵|打扰)我|免打扰|\bdo(?: not|n't) disturb\b|\bquiet hours\b/i,
    'family',
  ],
  [/^(?:帮我|请)?撤[销回](?:一下)?[吧。]*$|^undo(?: that| it)?(?: please| pls)?[.!]*$/i, 'void'],
  [/^(?:i|we)(?:'ve| have)? (?:logged|entered|recorded|typed) [^,\d]{2,30} twice[.!]*$/i, 'void'],
  [/^(?:把|我)?(?:这个)?[账帐]号退[了出掉]/, 'settings'],
  [
    /^我?的?(?:登[录陆])?密码[我都又]?忘[了记]*(?:怎么办|[咋怎]么?[办弄整])?[了吗呢啊?？。]*$|^我?[又都]?忘[了记]*(?:我的|登[录陆]|的)*密码[^，,。\d]{0,5}$/,
    'password',
  ],
  [
    /^(?:账本|这个)?能不?能?给[^，,。]{1,6}看[吗么]?$|^账本?[^，,。]{0,3}能不?能?给[^，,。]{1,6}看|^how (?:do|can) (?:i|we) add (?:my|our) (?:wife|husband|partner|son|daughter|m[uo]m|dad|brother|sister|girlfriend|boyfriend)\b/i,
    'invite',
  ],
  // 改个名字叫小海 is no new name for an entry.
  [
    /^(?:我[想要]?|帮我|给我)*[改换]一?个?(?:名字?|昵称)[叫成为]|^(?:please )?(?:rename me|(?:change|update) my (?:nick)?name)\b|^call me (?!at|in|on|when|back|later|if|a\b|now|tomorrow|tonight|every)[a-z]+(?: from now on)?[.!]*$/i,
    'family',
  ],
  [/^you(?:'re| are) (?:now )?called (?!to\b)[a-z]+(?: now| from now on)?[.!]*$/i, 'herName'],
  [
    /^(?:please )?(?:switch|change)(?: it| the app)? (?:in)?to (?:english|chinese)[.!]*$/i,
    'settings',
  ],
  [
    /\b(?:text|font|letters|writing)(?:'s| is| are)? (?:way |far |a bit )*(?:too )?(?:small|tiny|big|large)\b/i,
    'textSize',
  ],
  [/^(?:怎么|如何|怎样)(?:才能)?(?:把|让|叫|拉|加)[^，,。]{1,8}(?:[拉加]进来|加入)/, 'invite'],
  [
    /^(?:请|帮我|把)*(?:(?:关|打?开|调[大小高低])[掉了闭]?(?:声音|提示音|音效|震动)|(?:声音|提示音|音效|震动)(?:给我)?[关开调][^，,。]{0,3}|(?:主题|背景|界面)(?:换|切|改|调)[成到换]*[^，,。]{1,4}|(?:换|切|改|调)[成到个换一下]*(?:深色|浅色|夜间|暗黑?色?|黑色|白色)的?(?:主题|模式|背景|外观))[吧。！!]*$|^(?:please )?(?:(?:turn|switch) (?:off|on|down|up) (?:the |all )*(?:sounds?|vibrations?)|mute (?:the )?(?:app|sounds?))[.!]*$/i,
    'settings',
  ],
  [
    /^(?:please )?(?:export|download) (?:all )?(?:my|our|the|this year's) (?:data|entries|ledger|records|expenses|accounts)\b/i,
    'export',
  ],
  [
    /^你(?:以后|今后|往后|从今)[^，,。]{0,3}叫(?![我他她什啥])|\b(?:call|rename|name) yourself\b/i,
    'herName',
  ],
  // 以后你就叫豆豆, but not 以后叫我阿强, nor "I'll call you back".
  [
    /(?:以后|往后|今后|从今|从现在)[^，,。]{0,6}(?:你(?:就|的|新|大名|名字|昵称)*(?:叫(?![我他她什啥])|是)|[叫喊]你(?!起床|一?[声下]))[^，,。\d]{1,6}$|[给帮]你[改换起取]一?个?(?:叫|[新小]?名字?|昵称|外号)|(?:可以|能不能|可不可以|我想)[叫喊]你(?!起床|一?[声下])|^你(?:能不能|可不可以|可以|能)?[改换]个?新?名/,
    'herName',
  ],
  [/^(?:把|将)?你的?(?:新?名字|昵称)(?:[改换]?[成为叫]|就?是)(?!什么|啥)/, 'herName'],
  [
    /(?:哪些|哪几个|几个|什么|所有|全部)的?(?:家庭)?成员|成员(?:管理|有哪些|有谁|列表|名单)|谁(?:加入|在)了?[^，,。]{0,4}家里?$|\bwho(?:'s| has)? (?:all )?joined (?:the|our) (?:household|family)\b|^(?:who(?:'s| is| are| all is)|list who is) (?:all )?in (?:our|the|my|this) (?:family|household|home group)\b/i,
    'family',
  ],
  [
    /\b(?:call(?:ing)?|name|naming|renam(?:e|ing)) you (?!back|at|in|on|later|when|to|tomorrow|tonight|a |an |the |from\b|now\b)[a-z]+(?: [a-z]+)?(?: from now on| now)?[.!]*$|\byour (?:new )?name (?:is|will be|shall be|should be) (?!not\b)[a-z]+|\b(?:can|could|may) i (?:rename|call) you\b|\bcould your name be\b/i,
    'herName',
  ],
  [
    /^(?:[我你他她]们?|家里)?(?:[跟和].{1,8})?(?:结算|算算?账|结(?=一下)|结[个清]账?)(?:一下)?[吧呗]?$|谁(?:该|要)给谁|谁欠谁|^settle up\b|^who (?:owes|pays) who/i,
    'settlement',
  ],
  [/^who (?:owes me|do i owe)\b/i, 'debts'],
  [new RegExp(`(?:团|搭子)[^A-Z\\d]*${CODE}$`), 'groups'],
  [new RegExp(`(?:^|加入|家|邀请码)[^A-Z\\d]*${CODE}$`), 'invite'],
];

/** What is done with one's own name and login, or with a code: 叫我小满, 加入家庭 7J9N26GX. */
export const leadToOwn: Reader = (line) => {
  const id = PLAIN.find(([words]) => words.test(line.text.trim()))?.[1];
  const topic = HELP_TOPICS.find((known) => known.id === id);
  return topic ? answer(line, topic) : null;
};

const OPENS =
  /打开|进入|[去到]|切到|调出|瞅|(?:页面?|界面)$|\b(?:open|go to|(?:take|bring) me to|bring up|where(?:'s| is| are))\b|\b(?:page|screen)\b/i;
/** The guides to pages; a sheet has the one that leads there. */
const GUIDES: Readonly<Record<string, string>> = {
  records: 'find',
  remind: 'reminders',
  family: 'family',
  stats: 'reports',
  mine: 'settings',
};

/** A page or a sheet that is to be opened by its name: 打开统计, take me to my accounts. */
export const openPage: Reader = (line) => {
  const target = OPENS.test(line.text) ? parseOpenCommand(line.text)?.target : null;
  if (!target) return null;
  const topic = HELP_TOPICS.find(({ id, go }) =>
    target.kind === 'tab' ? id === GUIDES[target.page] : go === target.sheet,
  );
  const isStats = target.kind === 'tab' && target.page === 'stats';
  return topic ? answer(line, isStats ? { ...topic, go: 'stats' } : topic) : null;
};

/** The letter of a month: 看2021年5月的月报. */
export const openLetter: Reader = (line) => {
  const month = letterMonthIn(line.text, line.today);
  const topic = month && HELP_TOPICS.find(({ id }) => id === 'reports');
  return topic ? answer(line, topic, { told: { hint: month } }) : null;
};

/** Told of money that only went from one place to another: there is nothing to record. */
export const nothingToRecord: Reader = (line) => {
  const topic = HELP_TOPICS.find(({ id }) => id === 'moved');
  return topic ? answer(line, topic) : null;
};

/** Where to begin, for those who ask for help with nothing that has a guide of its own: 不会用，教教我. */
export const begin: Reader = (line) => {
  const topic = HELP_TOPICS.find(({ id }) => id === 'start');
  return topic ? answer(line, topic) : null;
};

/** The guide to the page that knows what a question asks for. */
export const guideTo =
  (id: string): Reader =>
  (line) => {
    const topic = HELP_TOPICS.find((known) => known.id === id);
    return topic ? answer(line, topic) : null;
  };

/** Opens a new note with words in it. */
export function writeNote(line: Pick<Line, 'text'>, words: string): Answer | null {
  const topic = HELP_TOPICS.find(({ id }) => id === 'notes');
  return topic ? answer(line, topic, { todo: true, told: { name: words } }) : null;
}

/** More money for a goal that the family has. */
export const saveForGoal: Reader = (line) => {
  const told = toldOfGoal(line);
  const topic = told && HELP_TOPICS.find(({ id }) => id === 'goals');
  return topic ? answer(line, topic, { todo: true, told }) : null;
};

const ASKS_OF_BUDGET =
  /多少|[吗?？剩]|来着|会不会|会超|还[有能]|够|能不能|行不行|^(?:can|could|may) (?:i|we)\b|\b(?:left|remaining|how|what|over|does|if|still|fit|take another|afford|would|too much)\b/i;
/** As much as may be spent on something from now on: 这个月吃饭最多花1200, raise the food budget to 2500. */
export const setBudget: Reader = (line) => {
  const topic = HELP_TOPICS.find(({ id }) => id === 'budget');
  return topic && line.sums.length > 0 && !ASKS_OF_BUDGET.test(line.text)
    ? answer(line, topic, { todo: true, told: toldTo(topic.id, line) })
    : null;
};

/** The most that may be spent in some time, which is no entry: 外卖这月封顶四百, toys, 50 a month tops. */
const CEILING =
  /[月周][^，,。]*(?:封顶|上限|只[准能许]花|不[许准得]超)|(?:封顶|上限|只[准能许]花|不[许准得]超)[^，,。]*[月周]|\b(?:week|month)\b.*\b(?:tops|max|at most|limit|ceiling)\b|\b(?:tops|max|at most|no more than|limit|ceiling|cap)\b.*\b(?:week|month)\b|\b(?:allowance|budget)\b.* (?:up |down )?to [¥￥$£€]?\d/i;
export const setCeiling: Reader = (line) => (CEILING.test(line.text) ? setBudget(line) : null);

/** Sums that are neither spent nor earned, and the topic that tells where they go. */
const NOT_AN_ENTRY: readonly (readonly [Pick<RegExp, 'test'>, string])[] = [
  [{ test: repaysCard }, 'cards'],
  [
    /借(?:给|了|出|钱)|(?:银行|网)贷了?(?=\d)|还[给了](?:[小老阿]|同事|朋友|[他她])|欠(?:了|我|他|她|小)|\b(?:lent|lend|loaned|borrow(?:ed)?|owes?)\b/i,
    'debts',
  ],
  [
    /(?:设|定|改|调|提|降|砍)[^，,。]{0,8}预算|预算[^，,。]{0,6}(?:设|定|改|调|提|降|砍|成|到)|预算\s*[是为]?\s*\d(?!.*花了)|\bset\b.*(?:budget|预算)/i,
    'budget',
  ],
];

/** Leads to the user's debts with what was told of one. */
export function leadToDebts(line: Line): Answer | null {
  const topic = HELP_TOPICS.find(({ id }) => id === 'debts');
  return topic ? answer(line, topic, { todo: true, told: toldTo(topic.id, line) }) : null;
}

/** Money that was lent, borrowed or paid back, and nothing else. */
export const keepLoan: Reader = (line) => (isLoanAlone(line) ? leadToDebts(line) : null);

/** A repayment, a loan, a budget or a move between one's own accounts: the sheet that keeps it, not an entry. */
export const keepElsewhere: Reader = (line) => {
  const loan = keepLoan(line);
  if (loan) return loan;
  const told =
    line.sums.length > 0 &&
    NOT_AN_ENTRY.find(([form]) => form.test(line.said) || form.test(line.text))?.[1];
  const id = told || parsePageCommand(line.text)?.page;
  const topic = HELP_TOPICS.find((known) => known.id === id);
  // 朋友还钱200 came in, and no sheet has to be opened for it.
  const cameIn = () => !told && entriesIn(line)[0]?.type === 'income';
  return topic && !cameIn()
    ? answer(line, topic, { todo: true, told: toldTo(topic.id, line) })
    : null;
};
