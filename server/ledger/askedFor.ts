import type { Database } from '../db/database.ts';

/** Words by which people mean all of a category, whatever stands in the remarks. */
const MEANINGS = {
  餐饮: '吃 吃饭 吃的 吃喝 饭 饭钱 餐费 伙食 food meal eating',
  交通: '出行 通勤 transport transportation commute commuting',
  购物: '买东西 shopping',
  居住: '住房 housing',
  医疗: '看病 medical health healthcare',
  教育: '学习 education',
  娱乐: '玩 玩乐 entertainment fun',
  买菜: 'grocery groceries',
  水电: '水电费 utility utilities',
  服装鞋帽: '衣服 衣物 clothes clothing',
  零食饮品: '零食 饮料 snack snacks',
  药品: '药 medicine',
  书籍: '书 book books',
  加油: 'fuel petrol',
  停车: 'parking',
  旅行: '旅游 travel',
  送礼: '礼物 gift gifts',
  宠物: 'pet pets',
};

const NAMES = new Map(
  Object.entries(MEANINGS).flatMap(([name, words]) => words.split(' ').map((word) => [word, name])),
);

/** The category of spending that a question means by a word; undefined when it is in the remarks. */
export function categoryAskedFor(db: Database, familyId: number, word: string): number | undefined {
  const category = db.get<{ id: number }>(
    `SELECT id FROM categories
      WHERE family_id = ? AND book = 'home' AND type = 'expense' AND name = ?
      ORDER BY parent_id IS NOT NULL LIMIT 1`,
    familyId,
    NAMES.get(word.toLowerCase()) ?? word,
  );
  return category?.id;
}
