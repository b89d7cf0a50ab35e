/*
 * Holds the catalogue of the Me page as constant data: drawers contain titled groups, and groups
 * contain rows that each name a destination. Names, hints and titles are text keys, so they are
 * translated where they are shown or searched, while aliases are plain words. The search flattens
 * each drawer with rowsOf, compares the word with the translated texts and the aliases, and
 * returns the matching rows under their drawer.
 */
import type { Destination } from '../../core/places';

/** Something that the app has, with the place where it opens. */
export interface DrawerRow {
  /**
   * The type admits known destinations only, so a misspelt place fails to compile. No two rows of
   * the list share a key.
   */
  key: Destination;
  /** The text keys of what it is called and, where that doesn't say enough, of what it is. */
  name: string;
  /**
   * Absent, not empty, when the name says enough; row sees to that.
   */
  sub?: string;
  /** What else people call it or what is in it, mostly in Chinese. */
  alias: readonly string[];
}

/**
 * The groups order a drawer for the eye; a search result drops them and keeps the rows alone.
 */
export interface DrawerGroup {
  /**
   * A text key, like the titles of the drawers.
   */
  title: string;
  rows: readonly DrawerRow[];
}

export interface Drawer {
  /**
   * A closed set, so a new drawer needs its key added here as well as its entry in the list.
   */
  key: 'money' | 'her' | 'home' | 'files' | 'perm' | 'settings';
  /**
   * A string, as a number would lose the leading zero of '01'. It is written by hand and follows
   * the order of the list, so moving a drawer means renumbering.
   */
  no: string;
  title: string;
  /** The text key of what is in it, in a line. */
  scene: string;
  /** Empty for the drawers that hold switches. */
  groups: readonly DrawerGroup[];
}

/**
 * Builds a row from positions: aliases are whatever follows the hint, so a row with aliases but no
 * hint must pass '' in between. Spreading '' adds nothing, so row('budget', 'pg.mine.budget', '',
 * '预算', '信封') has no sub at all, and row('growth', …) with nothing after its hint gets an empty
 * alias list.
 */
const row = (key: Destination, name: string, sub = '', ...alias: string[]): DrawerRow => ({
  key,
  name,
  alias,
  ...(sub && { sub }),
});

/** Where everything is kept that the app has, as the Me page shows it. */
export const MINE_DRAWERS: readonly Drawer[] = [
  {
    key: 'money',
    no: '01',
    title: 'pg.mine.dr.money',
    scene: 'pg.mine.dr.moneySub',
    groups: [
      {
        title: 'pg.mine.grp.moneySee',
        rows: [
          row('stats', 'pg.mine.stats', 'pg.mine.statsHint', '数据', '图表'),
          row('reports', 'pg.mine.reports', 'pg.mine.reportsHint', '月报', '家书'),
        ],
      },
      {
        title: 'pg.mine.grp.moneyPlan',
        rows: [
          row('budget', 'pg.mine.budget', '', '预算', '信封'),
          row('savings', 'pg.mine.savings', 'pg.mine.savingsHint', '存钱', '罐子'),
          row('goals', 'pg.mine.goals', '', '目标', '攒钱'),
          row('recurring', 'pg.mine.recurring', 'pg.mine.recurringHint', '房租', '房贷'),
        ],
      },
      {
        title: 'pg.mine.grp.moneyDebt',
        rows: [
          row('cards', 'pg.mine.cards', 'pg.mine.cardsHint', '额度', '信用卡'),
          row('debts', 'pg.mine.debts', 'pg.mine.debtsHint', '借条', '白条'),
          row('installments', 'pg.mine.installments', 'pg.mine.installmentsHint', '分期'),
          row('settlement', 'ms.set.title', 'ms.set.sub', '分账', '平账'),
        ],
      },
      {
        title: 'pg.mine.grp.moneyWhere',
        rows: [row('accounts', 'pg.mine.accounts', '', '账户', '余额')],
      },
      {
        title: 'pg.mine.grp.moneyHabit',
        rows: [row('categories', 'pg.mine.categories', 'pg.mine.categoriesHint', '分类')],
      },
    ],
  },
  {
    key: 'her',
    no: '02',
    title: 'pg.mine.dr.her',
    scene: 'pg.mine.dr.herSub',
    groups: [
      {
        title: 'pg.mine.grp.herLook',
        rows: [
          row('relation', 'pg.mine.relation', 'pg.mine.relationHint', '称呼', '底线'),
          row('pprof', 'pg.mine.pprof', 'pg.mine.pprofHint', '画像'),
        ],
      },
      {
        title: 'pg.mine.grp.herWords',
        rows: [
          row('memories', 'pg.mine.memories', 'pg.mine.memoriesHint', '记忆'),
          row('chatlog', 'pg.mine.chatlog', 'pg.mine.chatlogHint', '聊天记录'),
        ],
      },
      {
        title: 'pg.mine.grp.herThings',
        rows: [
          row('pmem', 'pg.mine.pmem', 'pg.mine.pmemHint', '记忆'),
          row('assets', 'pg.mine.assets', 'pg.mine.assetsHint', '物件'),
        ],
      },
      {
        title: 'pg.mine.grp.herGrowth',
        rows: [
          row('growth', 'pg.mine.growth', 'pg.mine.growthHint'),
          row('yearbook', 'pg.mine.yearbook', '', '年报', '一年'),
        ],
      },
      {
        title: 'pg.mine.grp.herAlways',
        rows: [row('chat', 'pg.mine.chat', 'pg.mine.chatHint', '闲聊')],
      },
    ],
  },
  {
    key: 'home',
    no: '03',
    title: 'pg.mine.dr.home',
    scene: 'pg.mine.dr.homeSub',
    groups: [
      {
        title: 'pg.mine.grp.homeFamily',
        rows: [
          row('family', 'pg.mine.home', 'pg.mine.homeHint', '家庭'),
          row(
            'family-settings',
            'pg.family.settings',
            '',
            ...['改名', '阈值', '密码', '口令', '离开', '退出', '注销', '销号'],
            ...['password', 'leave', 'delete account'],
          ),
          row('contract', 'pg.mine.contract', 'pg.mine.contractHint', '约定'),
        ],
      },
      {
        title: 'pg.mine.grp.homeTogether',
        rows: [
          row('group', 'pg.mine.group', 'pg.mine.groupHint', 'AA', '搭子'),
          row('relay', 'pg.mine.relay', 'pg.mine.relayHint', '转告'),
          row('timeline', 'pg.mine.timeline', 'pg.mine.timelineHint'),
        ],
      },
      {
        title: 'pg.mine.grp.homeTodo',
        rows: [
          row('inbox', 'pg.mine.inbox', 'pg.mine.inboxHint'),
          row('cases', 'pg.mine.cases', 'pg.mine.casesHint', '待办'),
          row('reminders', 'pg.mine.reminders', 'pg.mine.remindersHint', '提醒'),
          row('calendar', 'pg.mine.calendar', 'pg.mine.calendarHint', '日历'),
        ],
      },
    ],
  },
  {
    key: 'files',
    no: '04',
    title: 'pg.mine.dr.files',
    scene: 'pg.mine.dr.filesSub',
    groups: [
      {
        title: 'pg.mine.grp.dataIn',
        rows: [
          row('import', 'pg.mine.importBill', 'pg.mine.importSource', '支付宝', '微信'),
          row('imphist', 'pg.mine.imph', 'pg.mine.imphHint', '导入记录'),
        ],
      },
      {
        title: 'pg.mine.grp.dataOut',
        rows: [
          row('export', 'pg.mine.exportBackup', 'pg.mine.exportFormat', '导出'),
          row('receipt', 'pg.mine.receipt', 'pg.mine.receiptHint', '小票'),
        ],
      },
      {
        title: 'pg.mine.grp.dataMine',
        rows: [row('notes', 'pg.mine.notes', 'pg.mine.notesHint', '记事')],
      },
      {
        title: 'pg.mine.grp.dataLocal',
        rows: [
          row('drec', 'pg.mine.drec', 'pg.mine.drecHint', '删除'),
          row('models', 'pg.mine.models', 'pg.mine.offline', '模型', '离线'),
          row('privacy', 'pg.mine.dataTrust', 'pg.mine.privacyHint', '隐私', '信任'),
        ],
      },
    ],
  },
  {
    key: 'perm',
    no: '05',
    title: 'pg.mine.dr.perm',
    scene: 'pg.mine.dr.permSub',
    groups: [],
  },
  {
    key: 'settings',
    no: '06',
    title: 'pg.mine.dr.settings',
    scene: 'pg.mine.dr.settingsSub',
    groups: [],
  },
];

/**
 * Keeps the order of the groups and of the rows in them. The drawers without groups, 'perm' and
 * 'settings', give an empty list.
 */
export const rowsOf = ({ groups }: Drawer) => groups.flatMap(({ rows }) => rows);

/** The rows of each drawer in whose texts or other names a word stands; no drawer without any. */
export function searchDrawers(
  word: string,
  t: (key: string) => string,
): { drawer: Drawer; rows: DrawerRow[] }[] {
  // Both sides are lowercased, so 'aa' finds the row with the alias 'AA'. The word isn't trimmed:
  // a space around it must match too. An empty word is contained in every text and so returns all
  // four drawers that have rows.
  const wanted = word.toLowerCase();
  // One text per row, made of name, hint and aliases. Only the first two go through t, so a
  // Chinese alias is found in whichever language the app speaks. The spaces between the parts keep
  // the end of one and the start of the next from forming a word that neither has.
  const namesOf = ({ name, sub, alias }: DrawerRow) =>
    [t(name), sub ? t(sub) : '', alias.join(' ')].join(' ').toLowerCase();
  // Drawers and rows stay in the order of the list; nothing is ranked. '记忆' is an alias of both
  // 'memories' and 'pmem', which sit in different groups of the drawer 'her', so they come back
  // together in its one entry. Drawers without groups can never match and are dropped by the last
  // filter.
  return MINE_DRAWERS.map((drawer) => ({
    drawer,
    rows: rowsOf(drawer).filter((each) => namesOf(each).includes(wanted)),
  })).filter(({ rows }) => rows.length > 0);
}
