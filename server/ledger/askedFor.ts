import { coreOf } from '../../src/understand/coreOf.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { PARTNER } from '../understanding/words/people.ts';
import { namesOf } from './alike.ts';
import { bookOf } from './seeds.ts';

/** Words by which people mean all of a category, whatever stands in the remarks. */
const MEANINGS = {
  餐饮: '吃 吃饭 吃的 吃喝 饭 饭钱 餐费 伙食 伙食费 food meal eating dining',
  交通: '出行 通勤 车费 车钱 路费 交通费 坐车 transport transportation commute commuting',
  购物: '买东西 shopping',
  居住: '住房 housing',
  通讯: '话费 手机费 电话费',
  宽带: '网费 internet broadband wifi',
  医疗: '看病 生病 医药 医药费 治病 medical health healthcare',
  教育: '学习 education',
  娱乐: '玩 玩乐 entertainment fun',
  买菜: '菜 菜钱 菜金 买菜钱 grocery groceries',
  水电: '水电费 utility utilities',
  服装鞋帽: '衣服 衣物 clothes clothing',
  零食饮品: '零食 饮料 snack snacks',
  药品: '药 药费 药钱 medicine',
  日用百货: '用的 日用 日用品',
  书籍: '书 书钱 book books',
  加油: '油钱 油费 汽油 汽油费 汽油钱 fuel petrol gasoline gas',
  燃气: '煤气 煤气费 天然气 gas',
  停车: '停车费 parking',
  高速过路: '过路费 高速费 toll tolls',
  旅行: '旅游 travel trip',
  送礼: '礼物 gift gifts',
  烟酒: '烟酒钱 alcohol booze',
  宠物: 'pet pets',
  工资: '薪水 薪资 薪金 工钱 salary wage wages paycheck',
  奖金: 'bonus bonuses',
  理财收益: '利息 收益 interest',
};

const NAMES = new Map<string, string[]>();
for (const [name, words] of Object.entries(MEANINGS)) {
  for (const word of words.split(' ')) NAMES.set(word, [...(NAMES.get(word) ?? []), name]);
}

const isPartner = new RegExp(`^(?:${PARTNER}|TA|[他她])$`, 'i');

/** Each costs a search of its own. */
const MOST_WORDS = 10;

export type Thing = { category_id: number } | { remark: string };

/** Which entries a question about money is about: those of a member, of some categories, with some remarks. */
export interface Asked {
  user_id?: number;
  /** Any of them. */
  things: Thing[];
}

/** What else narrows a question down. */
interface Limits {
  /** Of what came in only sources of income have a category of their own. */
  type?: string;
  start?: string;
  end?: string;
  /** "shop" for that book. */
  scope?: string;
}

/**
 * What the words of a question mean, with 、 between them, and whose money it is about first: 我、衣服.
 */
export function askedFor(db: Database, user: User, said: string, limits: Limits): Asked {
  const [first = '', ...others] = said.split('、').filter((word) => word.trim());
  // 老公打车花了多少 is no question about all taxis where he has no account.
  const nobody = others.length > 0 && isPartner.test(first) ? 0 : undefined;
  const user_id = memberAskedFor(db, user, first) ?? nobody;
  const words = user_id === undefined ? [first, ...others] : others;
  if (words.length > MOST_WORDS) throw new Refusal(400, `一次最多问 ${MOST_WORDS} 样`);
  return { user_id, things: words.flatMap((word) => thingsAskedFor(db, user, word, limits)) };
}

/** A category, or a thing by each of the names that it may have in remarks. */
function thingsAskedFor(db: Database, user: User, said: string, limits: Limits): Thing[] {
  const word = coreOf(said) || said;
  const names = NAMES.get(said.toLowerCase()) ?? NAMES.get(word.toLowerCase()) ?? [word];
  const category = names
    .map((name) =>
      db.get<{ id: number }>(
        `SELECT id FROM categories
          WHERE family_id = :family_id AND book = :book AND name = :name
            AND (:type IS NOT 'income' OR type = 'income')
          ORDER BY type, parent_id IS NOT NULL LIMIT 1`,
        { family_id: user.familyId, book: bookOf(limits.scope), name, type: limits.type ?? null },
      ),
    )
    .find((found) => found && isUsed(db, user, found.id, limits));
  // Who files nothing there may still have written what it was.
  return category ? [{ category_id: category.id }] : namesOf(word).map((remark) => ({ remark }));
}

/** Whether a category has entries that the user sees in the months of a question. */
const isUsed = (
  db: Database,
  user: User,
  category: number,
  { start = '0', end = '9', scope }: Limits,
) =>
  db.get(
    `SELECT 1 FROM totals
      WHERE family_id = :family_id AND book = :book AND span = 'month' AND period BETWEEN :first AND :last
        AND category_id IN (SELECT :category UNION SELECT id FROM categories WHERE parent_id = :category)
        AND count > 0 AND (visibility = 'family' OR user_id = :user_id) LIMIT 1`,
    {
      family_id: user.familyId,
      book: bookOf(scope),
      first: start.slice(0, 7),
      last: end.slice(0, 7),
      category,
      user_id: user.id,
    },
  ) !== undefined;

const SELF = /^(?:我|me)$/i;

/** Who asks, the member of that name, or the only other one when the word is for a partner. */
function memberAskedFor(db: Database, user: User, word: string): number | undefined {
  if (SELF.test(word)) return user.id;
  const members = db.all<{ id: number; nickname: string }>(
    'SELECT id, nickname FROM users WHERE family_id = ?',
    user.familyId,
  );
  const others = members.filter(({ id }) => id !== user.id);
  const named = members.find(({ nickname }) => nickname.toLowerCase() === word.toLowerCase());
  return (named ?? (isPartner.test(word) && others.length === 1 ? others[0] : undefined))?.id;
}
