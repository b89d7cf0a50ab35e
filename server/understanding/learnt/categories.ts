import { type EntryType, topicsIn } from '../words/words.ts';
import { classifier } from './classifier.ts';
import { wordPieces } from './wordPieces.ts';

/** What money is spent on and where it comes from, in the order of the weights. */
export const CATEGORIES = [
  ...['餐饮', '买菜', '零食饮品', '烟酒', '交通', '加油', '停车', '高速过路', '长途票', '购物'],
  ...['日用百货', '服装鞋帽', '美妆个护', '居住', '水电', '燃气', '物业', '通讯', '宽带', '医疗'],
  ...['药品', '教育', '书籍', '娱乐', '电影演出', '旅行', '酒店', '人情', '送礼', '红包'],
  ...['其他支出', '宠物', '工资', '奖金', '理财收益', '退款', '其他收入', '营业收入'],
] as const;

/** The pieces by which entries are told apart: what the vocabulary knows of their words, where they stand, and all words. */
export function piecesOfEntry(words: string, type: EntryType): string[] {
  const topics = topicsIn(words, type).map((topic) => ({
    ...topic,
    sign: topic.isVague ? `${topic.category}?` : topic.category,
  }));
  const pieces = topics.flatMap(({ word, sign, at, end }, i) => [
    `is ${sign}`,
    `word ${word}`,
    `${lastWord(words.slice(0, at))} ${sign}`,
    `${sign} ${firstWord(words.slice(end))}`,
    `${topics[i - 1]?.sign ?? 'first'} ${sign}`,
    ...(i === topics.length - 1 ? [`last ${sign}`] : []),
  ]);
  const isClear = topics.some(({ isVague }) => !isVague);
  return [...pieces, ...(isClear ? [] : ['unclear']), ...wordPieces(words)].map(
    (piece) => `${type} ${piece}`,
  );
}

const lastWord = (text: string) => /([a-z]+|[一-龥])[^a-z一-龥]*$/i.exec(text)?.[1] ?? '';
const firstWord = (text: string) => /[a-z]+|[一-龥]/i.exec(text)?.[0] ?? '';

const classify = classifier('categories', CATEGORIES);

/** The categories that an entry can belong to, the likeliest first. */
export const likelyCategories = (words: string, type: EntryType) =>
  classify(piecesOfEntry(words, type));
