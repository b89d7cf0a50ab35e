import { parseCnInteger } from '../../src/understand/chineseNumbers.ts';
import { without } from './found.ts';
import { isQuestion, type Reader } from './line.ts';
import { sumsIn } from './sums.ts';

const SAVES_UP = /[攒存](?:够|下)?(?![了款入进到在好我])|目标/;
/** What is said around the thing to save for. */
const AROUND_GOAL = new RegExp(
  '帮我|给我|我们?|咱们?|每个?[天周月年]|想要?|要(?=[攒存])|打算|准备|计划|[立定设]一?个|flag|小?目标(?:是|[:：])?|' +
    '[攒存][够下钱]?|之?前(?=[攒存\\s])|[用来去](?=买|旅|学|换)|[，,。\\s]+',
  'g',
);

/** Something to save money for: 想攒两万去旅游. */
export const saveUp: Reader = ({ said, timeless, sums: [sum] }) => {
  if (!SAVES_UP.test(said) || isQuestion(said)) return null;
  const title = (sum ? without(timeless, sum) : timeless).replace(AROUND_GOAL, ' ').trim();
  return { intent: 'goal', goal: { title: title || '存钱', target_amount: sum?.amount ?? null } };
};

const OWNED = new RegExp(
  '^(?:我们?|咱们?)?(?:家里?|冰箱里|柜子里|厨房里)(?:还?(?<left>有|剩)|新?(?:买|添|换|多)了?)' +
    '(?:(?<count>\\d+|[一二两三四五六七八九十]+)?[台个件辆套把张包袋瓶桶箱盒卷斤条只双])?(?<name>.+?)' +
    '(?:[，,\\s]*价?值(?<worth>.+))?$',
);

/** A thing that is at home now; with a price it is a spending instead. */
export const own: Reader = ({ said }) => {
  const { left, count, name, worth = '' } = OWNED.exec(said)?.groups ?? {};
  if (!name || isQuestion(said) || sumsIn(name).length > 0) return null;
  return {
    intent: 'asset',
    asset: {
      name,
      kind: left ? 'consumable' : 'asset',
      qty: count ? (parseCnInteger(count) ?? Number(count)) : null,
      amount: sumsIn(worth)[0]?.amount ?? null,
      note: null,
    },
  };
};
