/** What matching reads of a category of the ledger. */
export interface MatchableCategory {
  name: string;
  type: 'expense' | 'income';
  /** Missing or null for a category at the top. */
  parent_id?: number | null;
}

type MaybeText = string | null | undefined;
type MaybeList<C> = readonly (C | null | undefined)[] | null | undefined;

/** Everyday words under the name of the category they mean. Of equally long words the first wins. */
const WORDS: readonly (readonly [category: string, words: string])[] = [
  [
    '餐饮',
    '吃饭 早饭 早餐 午饭 午餐 晚饭 晚餐 夜宵 宵夜 外卖 食堂 快餐 火锅 烧烤 小吃 咖啡 奶茶 聚餐',
  ],
  ['买菜', '菜市场 生鲜 蔬菜'],
  ['日用百货', '超市 日用品 纸巾 洗发水'],
  ['交通', '打车 出租车 网约车 地铁 公交 车费'],
  ['加油', '油费'],
  ['停车', '停车费'],
  ['高速过路', '过路费 高速费'],
  ['长途票', '火车票 高铁 机票 车票'],
  ['购物', '网购 淘宝 京东 拼多多'],
  ['服装鞋帽', '衣服 鞋子 裤子 帽子 鞋 冲锋衣 外套 羽绒服 大衣'],
  ['美妆个护', '化妆品 护肤 理发'],
  ['医疗', '看病 医院 挂号'],
  ['药品', '买药 药'],
  ['教育', '上课 培训 补习'],
  ['书籍', '买书 书'],
  ['通讯', '话费 流量 手机费'],
  ['宽带', '网费'],
  ['水电', '水电费 电费 水费'],
  ['燃气', '燃气费'],
  ['物业', '物业费'],
  ['电影演出', '看电影 电影 演出 演唱会'],
  ['娱乐', '唱歌 KTV 玩'],
  ['旅行', '旅游'],
  ['酒店', '住宿 宾馆'],
  ['人情', '随礼 份子钱'],
  ['送礼', '礼物'],
  ['红包', '发红包'],
  ['零食饮品', '零食 饮料'],
  ['烟酒', '烟 酒'],
  ['宠物', '猫粮 狗粮'],
  ['工资', '发工资 薪水'],
  ['奖金', '年终奖 奖励'],
  ['理财收益', '利息 基金 股票收益'],
  ['红包', '收红包'],
  ['退款', '退钱'],
];

/** The category name that each everyday word means, in the order in which the words are tried. */
export const CATEGORY_ALIAS: ReadonlyMap<string, string> = new Map(
  WORDS.flatMap(([category, words]) => words.split(' ').map((word) => [word, category] as const)),
);

/** Words that many families give a category of their own, and where they belong without it. */
const OFTEN_OWN: readonly (readonly [word: string, category: string])[] = [
  ['房租', '居住'],
  ['水果', '买菜'],
  ['学费', '教育'],
];

const hintsLongestFirst = [...CATEGORY_ALIAS, ...OFTEN_OWN].sort(([a], [b]) => b.length - a.length);

const withoutSpaces = (text: MaybeText) => (text ?? '').replace(/\s+/g, '');

const ofType = <C extends MatchableCategory>(categories: MaybeList<C>, type: MaybeText): C[] =>
  (categories ?? []).filter((category): category is C => category?.type === type);

/** The category name that a word means; a word the table doesn't know comes back without its spaces. */
export function canonicalCategoryName(name: MaybeText): string {
  const word = withoutSpaces(name);
  return CATEGORY_ALIAS.get(word) ?? word;
}

/** The category that a word means: named so, or else the only one whose name overlaps with the word. */
export function matchCategory<C extends MatchableCategory>(
  name: MaybeText,
  categories: MaybeList<C>,
  type: MaybeText,
): C | null {
  const word = (name ?? '').trim();
  if (!word) return null;
  const candidates = ofType(categories, type);
  const canonical = canonicalCategoryName(word);
  const named = (wanted: string) => candidates.find((category) => category.name === wanted);
  const exact = named(canonical) ?? named(word);
  if (exact) return exact;
  const overlapping = candidates.filter((category) =>
    [canonical, word].some((text) => category.name.includes(text) || text.includes(category.name)),
  );
  return overlapping.length === 1 ? (overlapping[0] ?? null) : null;
}

/** The category that a whole sentence suggests: by its longest everyday word, or else by name. */
export function guessCategory<C extends MatchableCategory>(
  text: MaybeText,
  categories: MaybeList<C>,
  type: MaybeText,
): C | null {
  const sentence = withoutSpaces(text);
  if (!sentence) return null;
  const candidates = ofType(categories, type);
  for (const [word, name] of hintsLongestFirst) {
    const meant = sentence.includes(word) && candidates.find((category) => category.name === name);
    if (meant) return meant;
  }
  return candidates
    .filter(({ name, parent_id }) => parent_id == null && sentence.includes(name))
    .reduce<C | null>(
      (best, category) => (category.name.length > (best?.name.length ?? 0) ? category : best),
      null,
    );
}

/** The category for what fits nowhere else, if the ledger has one. */
export function catchAllCategory<C extends MatchableCategory>(
  categories: MaybeList<C>,
  type: MaybeText,
): C | null {
  const name = type === 'income' ? '其他收入' : '其他支出';
  return ofType(categories, type).find((category) => category.name === name) ?? null;
}
