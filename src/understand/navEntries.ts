import type { PageName, SheetKey } from '../core/places.ts';
import type { Entry } from '../i18n/dictionary.ts';
import { withoutMarks } from './plainText.ts';

/** A page or a sheet of the home shell that can be reached by its name. */
export interface NavEntry {
  /** "tab:" and the page, or "sheet:" and the key of the sheet. */
  key: string;
  /** In Chinese and in English. */
  title: Entry;
  /** What it is called; the title comes first. No two entries share a name. */
  aliases: readonly string[];
  english: readonly string[];
  target: { kind: 'tab'; page: PageName } | { kind: 'sheet'; sheet: SheetKey };
  /** A command first shows what is to be found there instead of opening it. */
  peek: boolean;
}

type Names = readonly [zh: string, en: string, peek?: boolean];

function entry(key: string, target: NavEntry['target'], [zh, en, peek = false]: Names): NavEntry {
  const [aliases, english] = [zh.split('|'), en.split('|')];
  return { key, title: [aliases[0] ?? '', english[0] ?? ''], aliases, english, target, peek };
}

const page = (name: PageName, ...names: Names) =>
  entry(`tab:${name}`, { kind: 'tab', page: name }, names);

const sheet = (name: SheetKey, ...names: Names) =>
  entry(`sheet:${name}`, { kind: 'sheet', sheet: name }, names);

/** Of two entries that fit a line equally well, the earlier wins. */
export const NAV_ENTRIES: readonly NavEntry[] = [
  page('home', '今天|首页|主页|今日', 'Today|Home page'),
  page('records', '流水|账单|明细|账本|收支|收支明细', 'Records|Transactions|Ledger', true),
  page('add', '记事|随手记|记点事|记件事', 'Notes to self|Quick note'),
  page(
    'remind',
    '提醒|待办|待办事项|提醒事项|提醒中心|我的提醒',
    'Reminders|To-dos|To-do list',
    true,
  ),
  page(
    'family',
    '我家|家庭|家里|家人|家庭空间|家庭成员|家里成员|成员',
    'Home|Family|Household|Family members|Members',
    true,
  ),
  page('group', '搭子|饭搭子|运动搭子|我的搭子', 'Companions'),
  page('stats', '统计|花在哪了|钱花哪了|消费统计|收支统计', 'Stats|Statistics', true),
  page('mine', '更多|我的|设置|全部功能', 'More|Settings|Me'),
  sheet('family', '家庭设置', 'Family settings'),
  sheet(
    'accounts',
    '账户|账号|银行卡|我的账户|账户管理|账户设置|卡包',
    'Accounts|Accounts & assets|Bank accounts',
  ),
  sheet('budget', '预算|本月预算|预算管理', 'Budget|Monthly budget'),
  sheet('reports', '财报|家庭财报|月报|财务报告|家庭月报', 'Monthly letter|Monthly report|Reports'),
  sheet('yearbook', '年报|记忆册|年度账本|年度报告|家庭年报', 'Yearbook|Annual report'),
  sheet('recurring', '周期记账|周期账|自动记账|定期记账', 'Recurring entries|Recurring'),
  sheet('goals', '目标|攒钱目标|存钱目标|攒钱计划', 'Goals|Savings goals', true),
  sheet('savings', '存钱|存钱计划|存钱罐|攒钱', 'Savings|Savings plan|Savings plans', true),
  sheet('settlement', '结算|分账|AA|AA制|平账', 'Settlement|Settle up'),
  sheet('debts', '欠款|借款|欠条|借条|谁欠我|我欠谁', 'Debts|Loans'),
  sheet('cards', '信用卡|还款日|我的信用卡|卡账单', 'Credit cards'),
  sheet('installments', '分期|分期付款|我的分期', 'Instalments|Installments'),
  sheet('assets', '家里的物|我的物品|资产|家底|物品|我的资产', 'Household items|Belongings|Assets'),
  sheet('groups', '团 · 朋友 AA|团账|搭子管理|朋友AA|团AA', 'Groups|Split with friends|Splits'),
  sheet('categories', '分类顺序|分类管理|分类|我的分类', 'Categories|Category order'),
  sheet('import', '导入账单|导入|导账单', 'Import bills|Import'),
  sheet('imphist', '导入记录', 'Import history'),
  sheet('export', '导出备份|导出|备份|导出账本|数据备份', 'Export|Export backup|Backup'),
  sheet('privacy', '数据与信任|隐私中心|隐私与数据|隐私|数据安全', 'Data & trust|Privacy'),
  sheet('models', '端侧模型|模型|本地模型', 'On-device models|On-device model|Models'),
  sheet('calendar', '日历|月历|日程|我的日程', 'Calendar|Schedule'),
  sheet('relay', '转述|留言|传话', 'Messages|Relay'),
  sheet(
    'memories',
    '她学会的说法|管家记忆|我的记忆|家庭记忆|记忆库',
    'What she has learned|Phrases she learned|Phrases',
  ),
  sheet(
    'pmem',
    '糯糯记住的事|糯糯的记忆|糯米记忆|糯糯记忆',
    "What Pemmo remembers|Pemmo remembers|Pemmo's memory",
  ),
  sheet(
    'pprof',
    '她了解我什么|她知道我什么|糯糯了解我什么|了解我|我的画像|画像',
    'What she knows about me|What she knows of me|What does she know about me|What Pemmo knows about me|My profile',
  ),
  sheet('relation', '她与我|我与她|我和她', 'She and me|Her and me|Me and her'),
  sheet('contract', '我们的约定|约定|契约', 'Our agreement|Agreement'),
  sheet('growth', '成长月报|成长报告|成长记录', 'Growth report'),
  sheet('inbox', '收件箱|待整理|待确认', 'Inbox'),
  sheet('timeline', '共同经历册|时间线|经历册|回忆日历', 'Our timeline|Timeline'),
  sheet('cases', '家里的事|事卡|家事', 'Things at home|Household tasks|Cases'),
  sheet('feedback', '意见反馈|反馈|提意见', 'Feedback'),
  sheet('whatsnew', '更新内容|更新|新功能|版本更新', "What's new|Changelog"),
  sheet('notes', '我的记事', 'My notes'),
  sheet('drec', '最近删除', 'Recently deleted'),
  sheet('chat', '和糯糯聊聊|聊天|闲聊|找糯糯聊天', 'Chat|Chat with Pemmo'),
  sheet('chatlog', '闲聊记录|聊天记录|聊天历史', 'Chat log|Chat history'),
  sheet('receipt', '打小票|小票|打印小票', 'Print a receipt|Receipt|Receipts'),
  sheet('pin', '密码锁|应用锁|锁屏密码', 'PIN lock|Passcode lock|App lock'),
];

const names = NAV_ENTRIES.flatMap((target) =>
  target.aliases.map((alias) => ({ alias: withoutMarks(alias), target })),
);
const entryByName = new Map(names.map(({ alias, target }) => [alias, target]));

const MAX_COMMAND = 20;
const MAX_CHAT_LINE = 24;
const MAX_HEAD = 4;

const MONEY = /\d|多少|几笔|查一下|记一笔|花了|付了|买了|收到|工资|交房租/;

const TYPOS = [
  ['帐', '账'],
  ['欠宽', '欠款'],
  ['统记', '统计'],
  ['信用卡片', '信用卡'],
] as const;

/** Words around a name; the first that fits is taken off. */
const LEAD = new RegExp(
  '^(?:麻烦你|麻烦|请你|请|帮我|给我|我要|我想|想要|想看|想看看|想听|让我|能不能|可以|带我去|带我去看看|带我到|' +
    '打开|去看看|看看|瞧一瞧|瞧瞧|瞅瞅|看一下|看下|看|进入|进去|进|去到|去|回到|回|到|这个月|本月|上个月|最近|的)',
);
const TAIL = new RegExp(
  '(?:吧|啊|呀|哦|嘛|呢|吗|页面|界面|那一?页|那边|那儿|那里|一趟|一下|看看|瞧瞧|在哪儿|在哪里|在哪|怎么进|怎么打开|' +
    '怎么去|从哪进|入口|页|的)$',
);

/**
 * A head that denies or asks, names a sum, wants something done with one of them, as 取消快递提醒 does, or
 * speaks of what is to happen on a day: 明天开会提醒.
 */
const NOT_A_HEAD =
  /取消|来个|[删关撤停建设订]|[新添]?[增加](?!密)|[不没别吗什怎为啥元块]|[号点日](?:[上下]午)?[还交付缴]|(?:[今明后]天|[今明]晚|周[一二三四五六日天])(?!的?$)/;

/** Days that are asked about, which an answer shows: 上周的流水. The pages themselves begin with this month. */
const OTHER_DAYS =
  /[今昨前]天|(?:上|这|本)个?(?:周|星期|礼拜)|上个?月|[一二三四五六七八九十]月|[今去前]年|(?:这个|本)月.*花/;
const SHOW_DAYS = ['tab:records', 'tab:stats'];
/** What was spent on what, which isn't the order of the categories: 这个月支出分类. */
const SPENT_BY_CATEGORY =
  /(?:支出|消费|花销|开销|开支|收入).*分类|分类.*(?:支出|消费|花销|开销|开支|收入)|月.*分类/;

const LOOK = /看|查|翻|找|打开|进|统计|账单|花了|还剩|账本|余额/;
const NAV_ASK =
  /打开|进入|进去|页面|界面|在哪|哪儿|怎么进|入口|切到|切换到|去看看|看一下|调出|看看|查|翻|找/;

const englishNames = new Map(
  NAV_ENTRIES.flatMap((target) => target.english.map((name) => [name.toLowerCase(), target])),
);
const ENGLISH_ASK =
  /^(?:(?:please|can you|could you|i want to|i'd like to|let me)\s+)*(?:(?:open|show(?: me)?|see|view|go to|(?:take|bring) me to|bring up|where(?:'s| is| are))\s+)?(?:up\s+)?(?:the\s+|my\s+|our\s+)?(.+?)(?:\s+(?:page|screen|sheet))?(?:\s+for me)?(?:,?\s+please)?$/;

function entryInEnglish(text: string | null | undefined): NavEntry | null {
  const line = (text ?? '')
    .trim()
    .toLowerCase()
    .replace(/[.!?]+$/, '')
    .replace(/[’‘]/g, "'");
  const name = ENGLISH_ASK.exec(line)?.[1] ?? '';
  return englishNames.get(line) ?? englishNames.get(name) ?? null;
}

/** 跟小雨结一下, 我和老婆算算账 */
const GETS_EVEN =
  /^(?:我们?|咱们?|我?[想要])?[跟和与][一-龥a-zA-Z]{1,8}(?:结算|结一下|结[个清]|算[一个算]?下?账)账?(?:一下)?[吧呗啊]?$/;

/**
 * The entry that a whole line asks to open, or null. A typed line may also name it behind a few other
 * words or with one slip; a spoken one must name it exactly.
 */
export function parseOpenCommand(
  text: string | null | undefined,
  mode: 'voice' | 'text' = 'voice',
): NavEntry | null {
  const line = withoutMarks(text);
  const entry =
    entryNamedIn(text, mode) ??
    entryInEnglish(text) ??
    (GETS_EVEN.test(line) ? (entryByName.get('结算') ?? null) : null);
  const asksForDays = SHOW_DAYS.includes(entry?.key ?? '') && OTHER_DAYS.test(line);
  const asksForShares = entry?.key === 'sheet:categories' && SPENT_BY_CATEGORY.test(line);
  return asksForDays || asksForShares ? null : entry;
}

function entryNamedIn(text: string | null | undefined, mode: 'voice' | 'text'): NavEntry | null {
  let line = withoutMarks(text);
  if (line.length > MAX_COMMAND || MONEY.test(line)) return null;
  for (const [typo, meant] of TYPOS) line = line.replaceAll(typo, meant);
  // Looked up after each cut, because some names begin or end like a word around them: 首页, 我的.
  const rests = cuts(line, LEAD).flatMap((rest) => cuts(rest, TAIL));
  const name = rests.find((rest) => entryByName.has(rest));
  if (name) return entryByName.get(name) ?? null;
  const core = rests.at(-1) ?? '';
  return mode === 'text' ? (matchBySuffix(core) ?? matchNear(core)) : null;
}

/** A text and what is left of it each time one more word is taken off. */
function cuts(text: string, word: RegExp): string[] {
  const rest = text.replace(word, '');
  return rest === text ? [text] : [text, ...cuts(rest, word)];
}

/** The entry whose name ends a text behind at most a few characters: 我家的账单. */
export function matchBySuffix(core: string): NavEntry | null {
  const [longest] = names
    .filter(({ alias }) => {
      const head = core.slice(0, -alias.length);
      return (
        alias.length > 1 &&
        core.endsWith(alias) &&
        head.length <= MAX_HEAD &&
        !NOT_A_HEAD.test(head)
      );
    })
    .sort((a, b) => b.alias.length - a.alias.length);
  return longest?.target ?? null;
}

/** The only entry with a name that differs from a text by one character. */
export function matchNear(core: string): NavEntry | null {
  if (core.length < 3) return null;
  const near = names.filter(({ alias }) => alias.length > 2 && withinOneEdit(core, alias));
  const [found, ...others] = new Set(near.map(({ target }) => target));
  return found && others.length === 0 ? found : null;
}

/** Whether adding, dropping or replacing at most one character makes two texts equal. */
export function withinOneEdit(a: string, b: string): boolean {
  if (a.length > b.length) return withinOneEdit(b, a);
  if (b.length - a.length > 1) return false;
  let same = 0;
  while (same < a.length && a[same] === b[same]) same += 1;
  return a.slice(a.length === b.length ? same + 1 : same) === b.slice(same + 1);
}

const LOOK_IN_ENGLISH = /\b(?:open|show|see|view|go to|(?:take|bring) me to|bring up|where)\b/i;

/** The entry that a line of small talk speaks of, to be offered and never opened by itself. */
export function suggestNavFromChat(text: string | null | undefined): NavEntry | null {
  const english = LOOK_IN_ENGLISH.test(text ?? '') && entryInEnglish(text);
  if (english && english.key !== 'sheet:chat') return english;
  const line = withoutMarks(text);
  if (line.length > MAX_CHAT_LINE || MONEY.test(line) || !LOOK.test(line)) return null;
  const [best] = names
    .filter(({ alias, target }) => alias.length > 1 && target.key !== 'sheet:chat')
    .map((name) => ({ ...name, at: line.lastIndexOf(name.alias) }))
    .filter(({ at }) => at >= 0)
    .sort((a, b) => b.alias.length - a.alias.length || b.at - a.at);
  return best?.target ?? null;
}

/** Whether a line asks for some screen; tells which names people expect and the table lacks. */
export function looksLikeNavAsk(text: string | null | undefined): boolean {
  const line = withoutMarks(text);
  return line.length <= MAX_COMMAND && !MONEY.test(line) && NAV_ASK.test(line);
}
