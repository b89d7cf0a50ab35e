/** The drawings for top-level categories, each with the category names that it stands for. */
const namesOf = {
  food: ['餐饮', '买菜'],
  traffic: ['交通', '加油', '停车', '高速过路', '洗车养车'],
  shop: ['购物', '日用百货', '服装鞋帽', '美妆个护', '家电'],
  home: ['居住', '房贷', '房租', '水电', '燃气', '物业', '家政', '维修'],
  gift: ['请客', '人情', '送礼', '红包', '孝敬', '捐赠'],
  other: ['其他支出', '保险', '税费', '手续费', '利息'],
  medical: ['医疗', '药品', '体检'],
  edu: ['教育', '学费'],
  game: ['娱乐', '电影演出', '游戏'],
  travel: ['旅行', '长途票', '酒店', '门票'],
  pet: ['育儿', '托育', '宠物'],
  phone: ['话费', '宽带', '订阅', '数码', '通讯'],
  fitness: ['健身', '理发'],
  book: ['书籍'],
  coffee: ['零食饮品', '咖啡'],
  drink: ['烟酒'],
  // These three are chosen by the type of the category.
  income: [],
  debtin: [],
  card: [],
};

export type CategoryIconName = keyof typeof namesOf;

const iconOf = new Map(
  Object.entries(namesOf).flatMap(([icon, names]) =>
    names.map((name) => [name, icon as CategoryIconName]),
  ),
);

/** The drawing for a category, by its type or else by its exact name; null for a name without one. */
export function categoryIconName(name: string, type: string): CategoryIconName | null {
  if (type === 'income') return 'income';
  if (type === 'debt_in') return 'debtin';
  if (type === 'debt_out') return 'card';
  return iconOf.get(name) ?? null;
}
