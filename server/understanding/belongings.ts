import { parseCnInteger } from '../../src/understand/chineseNumbers.ts';
import { withoutTimes } from './entries.ts';
import { type Reader, without } from './line.ts';
import { sumsIn } from './sums.ts';

const SAVE_UP =
  /(?:想|要|打算|准备|计划|一起|目标)?(?:攒够?|存够?|存下|攒下)(?!了|款|入|进|到|在|好)|目标/;
const AROUND_GOAL =
  /帮我|给我|我们?|咱们?|每个?[天周月年]|想要?|要(?=[攒存])|打算|准备|计划|[立定设]一?个|flag|小?目标(?:是|[:：])?|[攒存][够下钱]?|之?前(?=[攒存\s])|[用来去](?=买|旅|学|换)|[元块]钱?|[，,。]+/g;

/** Something to save money for: 想攒两万去旅游. */
export const saveUp: Reader = ({ said, today }) => {
  if (!SAVE_UP.test(said) || /多少|怎么|[?？吗]/.test(said)) return null;
  const text = withoutTimes(said, today);
  const [sum] = sumsIn(text);
  const title = (sum ? without(text, sum) : text)
    .replace(AROUND_GOAL, ' ')
    .replace(/\s+/g, ' ')
    .trim();
  return { intent: 'goal', goal: { title: title || '存钱', target_amount: sum?.yuan ?? null } };
};

const OWNED =
  /^(?:我们?|咱们?)?家里?(?:还?(?<left>有|剩)|新?(?:买|添|换|多)了?)(?:(?<count>\d+|[一二两三四五六七八九十]+)?(?:[台个件辆套把张包袋瓶桶箱盒卷斤条只双]))?(?<name>.+)$/;

/** A thing that is at home now; with a price it is a spending instead. */
export const own: Reader = ({ said }) => {
  const { left, count, name = '' } = OWNED.exec(said)?.groups ?? {};
  const [item = '', worth] = name.split(/[，,\s]*(?:值|价值)/);
  if (!item || /花了|[?？吗]/.test(said) || (worth === undefined && sumsIn(item).length > 0))
    return null;
  return {
    intent: 'asset',
    asset: {
      name: item,
      kind: left ? 'consumable' : 'asset',
      qty: count ? (parseCnInteger(count) ?? Number(count)) : null,
      amount: sumsIn(worth ?? '')[0]?.yuan ?? null,
      note: null,
    },
  };
};
