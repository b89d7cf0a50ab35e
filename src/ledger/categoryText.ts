import { textOf } from '../i18n/i18n';

/** The categories that every family starts with; those that it adds are called as it calls them. */
const ENGLISH = new Map(
  Object.entries({
    餐饮: 'Food',
    买菜: 'Groceries',
    零食饮品: 'Treats',
    烟酒: 'Alcohol',
    交通: 'Transport',
    加油: 'Fuel',
    停车: 'Parking',
    高速过路: 'Tolls',
    长途票: 'Tickets',
    购物: 'Shopping',
    日用百货: 'Household',
    服装鞋帽: 'Clothes',
    美妆个护: 'Beauty',
    居住: 'Housing',
    水电: 'Utilities',
    燃气: 'Gas',
    物业: 'Upkeep',
    通讯: 'Phone',
    宽带: 'Internet',
    医疗: 'Health',
    药品: 'Medicine',
    教育: 'Education',
    书籍: 'Books',
    娱乐: 'Leisure',
    电影演出: 'Shows',
    旅行: 'Travel',
    酒店: 'Hotels',
    人情: 'Social',
    送礼: 'Gifts',
    红包: 'Red packet',
    宠物: 'Pets',
    其他支出: 'Other',
    工资: 'Salary',
    奖金: 'Bonus',
    理财收益: 'Investing',
    退款: 'Refunds',
    其他收入: 'Other',
    进货: 'Stock',
    房租: 'Rent',
    人工: 'Wages',
    维修: 'Repairs',
    税费: 'Taxes',
    营业收入: 'Sales',
  }),
);

/** What a category is called in the language in force; empty for none. */
export function categoryText(name: string | null | undefined): string {
  const own = name ?? '';
  return textOf([own, ENGLISH.get(own) ?? own]);
}

/** Whether a search for some words finds a category, in either language. */
export function isFoundBy(wanted: string, { name }: { name: string }): boolean {
  const words = wanted.trim().toLowerCase();
  return [name, ENGLISH.get(name) ?? ''].some((called) => called.toLowerCase().includes(words));
}
