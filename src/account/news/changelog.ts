export interface ChangelogEntry {
  /** That of the app which brought it: the day, a hyphen and a few letters and digits. */
  version: string;
  date: string;
  title: string;
  /** What changed and what people can do now, in whole sentences. */
  items: readonly string[];
}

/** What each version of the app brought, newest first; the first is the one that runs. */
export const CHANGELOG: readonly ChangelogEntry[] = [
  {
    version: '20261224-v6',
    date: '2026-12-24',
    title: '两个人的钱算成一笔，刷哪张卡也听得懂',
    items: [
      '「搭子」里两个人之间只剩一个数：谁给谁多少。说一声「我付了」，对方确认后，各自的账本里都记上自己那份。',
      '说「花呗买鞋 399」就记在那张卡上；账单多少、哪天还，卡片和提醒说的是同一个数。',
      '问得到很久以前：「大理之旅花了多少」「这些年火锅吃了多少」，还有「下周要付什么钱」。',
      '两个人同时改同一件东西，各改各的都留着；谁的提醒只在谁的手机上响。',
    ],
  },
  {
    version: '20261224-v5',
    date: '2026-12-24',
    title: '家里的事、搭子的账、欠的钱，都有处放',
    items: [
      '「更多 → 家和事」里能给家里人带话，把事分给谁去办；和朋友一起花的钱记进「搭子」，谁该给谁多少，它算清楚。',
      '「更多 → 钱」里多了欠款、信用卡和分期：还了一笔就记一笔，剩下多少自己会变。',
      '「更多 → 她记得的」里看得到糯糯记住了什么、学会了哪些说法，每一条都能删。',
      '「更多 → 数据」里能把账本导成表格带走，也能做一份只有恢复码打得开的备份。',
    ],
  },
  {
    version: '20261224-v4',
    date: '2026-12-24',
    title: '「更多」换成了抽屉柜，每个开关都找得到',
    items: [
      '「更多」里分成六个抽屉：钱、她记得的、家和事、数据、提醒与授权、设置；记不住在哪，就点右上角的放大镜找。',
      '在「更多 → 设置」里能选深色或浅色，开关震动和声音，还能说一句话，让糯糯给今天换个颜色。',
      '「更多 → 数据与信任」把隐私开关、密码锁和协议放在了一起，每一项都写清关掉会怎样。',
    ],
  },
  {
    version: '20261224-v3',
    date: '2026-12-24',
    title: '一句话能定好几个提醒，也能改时间',
    items: [
      '说「明天早上八点吃药，下午三点接孩子」，糯糯会分成两个提醒，各自到点叫你。',
      '说「把开会提醒推迟半小时」，糯糯就从原来的时间往后挪，不用重新定。',
    ],
  },
  {
    version: '20261223-v2',
    date: '2026-12-23',
    title: '和糯糯聊天时，也能查账、记账、定提醒',
    items: [
      '点「和糯糯聊聊」，问「这个月吃饭花了多少」，她会翻账本回答你。',
      '聊过的话留在这台手机上，在「更多 → 闲聊记录」里按日期或话题看，也能删。',
    ],
  },
  {
    version: '20261223-v1',
    date: '2026-12-23',
    title: '第一版：说一句，看一眼，就记好了',
    items: [
      '打一句「午饭 30」，或者按住糯糯说出来，看一眼卡片，点一下就记好了。',
      '拍一张小票，金额、日期和店名会自己填好，你核对就行。',
      '没网也能记，先存在手机里，连上网自己补传。',
    ],
  },
];

/** The entries of each day, in the order of the list. */
export function daysOf(entries: readonly ChangelogEntry[]) {
  const days: { date: string; entries: ChangelogEntry[] }[] = [];
  for (const entry of entries) {
    const day = days.at(-1);
    if (day?.date === entry.date) day.entries.push(entry);
    else days.push({ date: entry.date, entries: [entry] });
  }
  return days;
}

/** How many entries are newer than the version that the user saw last; all when the list lacks it. */
export function countUnseen(
  entries: readonly ChangelogEntry[],
  seen: string | null,
  running: string,
): number {
  if (seen === running) return 0;
  const at = entries.findIndex(({ version }) => version === seen);
  return at < 0 ? entries.length : at;
}
