import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';

export type Book = 'home' | 'shop';
export type CategoryType = 'expense' | 'income';

/** The book that a call means, the one of the home unless it names the other. */
export const bookOf = (scope?: string): Book => (scope === 'shop' ? 'shop' : 'home');

/** A category with its icon, and the categories under it. */
type Seed = [name: string, icon: string, children?: [name: string, icon: string][]];

/**
 * The words that the parsers know lead to these names, so each name stands once for each type of a
 * book, and both books hold a catch-all for each type.
 */
const SEEDS: Record<Book, Record<CategoryType, Seed[]>> = {
  home: {
    expense: [
      [
        '餐饮',
        'food',
        [
          ['买菜', 'grocery'],
          ['零食饮品', 'coffee'],
          ['烟酒', 'drink'],
        ],
      ],
      [
        '交通',
        'traffic',
        [
          ['加油', 'fuel'],
          ['停车', 'parking'],
          ['高速过路', 'key'],
          ['长途票', 'ticket'],
        ],
      ],
      [
        '购物',
        'shop',
        [
          ['日用百货', 'daily'],
          ['服装鞋帽', 'clothes'],
          ['美妆个护', 'haircut'],
        ],
      ],
      [
        '居住',
        'home',
        [
          ['水电', 'utility'],
          ['燃气', 'gas'],
          ['物业', 'housekeep'],
          ['通讯', 'phone'],
          ['宽带', 'wifi'],
        ],
      ],
      ['医疗', 'medical', [['药品', 'medicine']]],
      ['教育', 'edu', [['书籍', 'book']]],
      [
        '娱乐',
        'game',
        [
          ['电影演出', 'film'],
          ['旅行', 'travel'],
          ['酒店', 'bed'],
        ],
      ],
      [
        '人情',
        'treat',
        [
          ['送礼', 'gift'],
          ['红包', 'redpacket'],
        ],
      ],
      ['其他支出', 'other', [['宠物', 'pet']]],
    ],
    income: [
      ['工资', 'salary'],
      ['奖金', 'bonus'],
      ['理财收益', 'invest'],
      ['红包', 'redpacket'],
      ['退款', 'transfer'],
      ['其他收入', 'income'],
    ],
  },
  shop: {
    expense: [
      ['进货', 'grocery'],
      ['房租', 'key'],
      ['水电', 'utility'],
      ['人工', 'salary'],
      ['维修', 'appliance'],
      ['税费', 'tax'],
      ['其他支出', 'other'],
    ],
    income: [
      ['营业收入', 'shop'],
      ['其他收入', 'income'],
    ],
  },
};

/** Gives a new family the categories of both books. */
export function seedCategories(db: Database, familyId: number) {
  let order = 0;
  for (const book of ['home', 'shop'] as const) {
    for (const type of ['expense', 'income'] as const) {
      const add = (name: string, icon: string, parent: number | null) => {
        order += 1;
        return insertRow(db, 'categories', {
          family_id: familyId,
          book,
          type,
          parent_id: parent,
          name,
          icon,
          is_system: 1,
          sort_order: order,
        });
      };
      for (const [name, icon, children = []] of SEEDS[book][type]) {
        const parent = add(name, icon, null);
        for (const [childName, childIcon] of children) add(childName, childIcon, parent);
      }
    }
  }
}
