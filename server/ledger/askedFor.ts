import { coreOf } from '../../src/understand/coreOf.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { PARTNER } from '../understanding/readers/people.ts';

/** Words by which people mean all of a category, whatever stands in the remarks. */
const MEANINGS = {
  餐饮: '吃 吃饭 吃的 吃喝 饭 饭钱 餐费 伙食 food meal eating dining',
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

const isPartner = new RegExp(`^(?:${PARTNER}|TA|[他她])$`, 'i');

export type Thing = { category_id: number } | { remark: string };

/** Which entries a question about money is about: those of a member, of some categories, with some remarks. */
export interface Asked {
  user_id?: number;
  /** Any of them. */
  things: Thing[];
}

/**
 * What the words of a question mean, with 、 between them, and whose money it is about first: 我、衣服. Of
 * what came in only sources of income have a category of their own.
 */
export function askedFor(db: Database, user: User, said: string, type?: 'income'): Asked {
  const [first = '', ...others] = said.split('、').filter((word) => word.trim());
  const user_id = memberAskedFor(db, user, first);
  const words = user_id ? others : [first, ...others];
  return { user_id, things: words.map((word) => thingAskedFor(db, user, word, type)) };
}

function thingAskedFor(db: Database, user: User, said: string, type?: 'income'): Thing {
  const word = coreOf(said);
  const category = db.get<{ id: number }>(
    `SELECT id FROM categories
      WHERE family_id = ? AND book = 'home' AND name = ? AND type = coalesce(?, type)
      ORDER BY type, parent_id IS NOT NULL LIMIT 1`,
    user.familyId,
    NAMES.get(said.toLowerCase()) ?? NAMES.get(word.toLowerCase()) ?? word,
    type ?? null,
  );
  return category ? { category_id: category.id } : { remark: word };
}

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
