import { isChinese } from '../../../src/understand/traditional.ts';
import type { Line } from '../line.ts';
import { FAMILY, personPattern } from '../words/people.ts';
import type { EntryType, Topic } from '../words/words.ts';
import { namesIn, subjectFinder } from './namedThings.ts';
import { JOINING_WORDS, SMALL_WORDS } from './smallWords.ts';
import { withoutSpans } from './spansAsked.ts';
import { asksForBoth, asksForIncome, withoutWho } from './whoseMoney.ts';

/** What a question about money says besides the thing that it is about: 我们这个月吃饭一共花了多少钱. */
const AROUND_KEYWORD = new RegExp(
  [
    // 花销占比 · 各类 · 情况
    '[各每](?:[个种类项大笔]|分类|类别|科目)+(?:目|的)?|(?:分类|类别|类目|项目|种类)(?=$|[^一-龥]|的|花|占|支|开|各|比)|花销(?:[大多高]不[大多高])?|自己|身上|如何|几何|[怎咋]样|占比|比例|比重|构成|组成|分布|情况|状况|概况|汇总|总和|统计|报表|图表|对比|趋势|走势|分析|报告|(?:有)?哪些方面',
    // 老师说 · 帮我查一下 · 我们 · 跟
    "[一-龥]{1,4}说(?=我|[这上]个?[周月])|[^一-龥a-z&'-]+|打[开印]|[跟和](?=[小阿老])|帮我|给我|让我|我们?|咱[们俩]?|谁|家里?",
    '[查看列算统合瞅念翻拉汇][一个]?[查看列算计出下个总瞅来听]*|list|一下|逐[条笔]|瞧瞧?|告诉我?|[饼状柱折线]+图|排[行名]',
    // 一共 · 上次 · 现在 · 什么时候
    '一共|总共|合计|截[止至]|平时|大概|平均|到底|分别|期间|方面|[上里]面|路上|店里|每[天月年一]|一年|全年|双十[一二]|[一二两三四五六七八九十百]+(?:[天条样]|多)|[之以]后|已经|从?来?没',
    '[春夏秋冬][天季]|里[头边]|占|开始|开学|到现在|[这上本]?学期|为止|之间|目前|总额|第一[笔条次]|一[类样项块种]|两口子|全家|超过?[\\d一二两三四五六七八九十百千万]+|亏了?|[上前下][次回趟]|[那这][时会阵]候?儿?|(?:上|最近|最后)一[次笔]|现在|来着|怎么样|什么时候|哪[些里儿几类项天]?|什么|啥|多少钱?|几[笔次天块个多]',
    // 最大的一笔 · 支出 · 花了 · 的
    'total|大额|总资产|最[大高贵多]的?(?:一笔)?|明细|记录|流水|清单|单子|信用卡|支出|消费|开[销支]|花费|费用?|收入|进[项账]|收支|账单?|总[数额]|结余|东西',
    '(?:花(?!呗)|做(?=了)|用|付|买|记|发|喝|吃(?!饭)|给|交|画|收|挣|进|[攒存省剩]下?)了?|赚|要|还|比|没?有|多|最|得|钱',
    '是不是|有没有|太|又|超[了过支]?|不|都|光|就|是|在|把|去|从|的|了|些|个|那|笔|[吗呢啊呀吧]',
  ].join('|'),
  'i',
);
const NOT_THE_THING = [
  SMALL_WORDS,
  JOINING_WORDS,
  'in|since|over|during|between|until|last|past|each|per|altogether|roughly|about|all|day|week|month|year|date|far',
  'went|goes?|gone|came|come|coming|things?|stuff|anything|everything|something|each|every|various|different|categor(?:y|ies)|breakdown|split|summary|report|overview|share|percentage|stats|statistics|trends?|chart|left|through|household|home|house|family|burnt|burned|blown|saved|average|cash|damage|usually|normally|typically|mostly|often|really|ever|even|lately|recently|roughly',
  'cheap(?:er)?|dear(?:er)?|better|worse|higher|lower|bigger|smaller',
  'total|overall|current|very|first|earliest|oldest|income|earnings|expenditures?|sales|spend|outlay|quarter|back|payday|drain|biggest|largest|highest|most|more|less|top|expensive|priciest|percent|proportion|bills?|costs?|expenses|outgoings|everything|money',
  'pay|paid|use|make|take|put|ma[dk]e|earn|earned|s[eo]ll|sold|c[ao]me|bl[eo]w|sen[dt]|save|drop|los[et]|give|buy|lend|lent|get|got|don|look|see',
].join('|');
/** Where an English question says what it is about: on the kids, how much airtime, Bunnings purchases. */
const ABOUT = new RegExp(
  "(?:\\b(?:on|at|for|from|with|into|off|to|gave|given?|sen[dt]|paid|pay|my|our|the(?= [a-z]+ costs?\\b))|花了多少|收入多少|买了什么) (?:(?:the|my|our|an?) )?(?:[a-z]+'s )?" +
    `(?!(?:${NOT_THE_THING})\\b)([a-z][a-z&'-]{2,})`,
  'i',
);
/** what did the wedding cost, total club fees */
const COST = new RegExp(
  `^total (?!(?:${NOT_THE_THING})\\b)([a-z][a-z&'-]{2,}(?: (?:fees?|bills?|costs?))?)|\\b(?:did|has|have|does) (?:(?:the|my|our|that|[a-z]+'s) )?(?!(?:${NOT_THE_THING})\\b)([a-z][a-z&'-]{2,})(?= (?:cost|(?:set|run) (?:us|me))\\b)`,
  'i',
);
/** Trips by the names of their places: 南京旅行, 大理之旅, the Osaka trip. */
const TRIP =
  /(?<=^|[\s，,、和跟与及去到在的次们]|花在)(?![这那上下][次趟回]|全家|一家|家庭|出[国门差]|国[内外]|境外|周末|[寒暑]假|[一两三几每]次|所有|全部|自己|蜜月|毕业|结婚)((?:(?![去到在跟])[一-龥]){2,6}?(?:旅行|旅游|之旅|之行|自由行|自驾游))(?![费团社箱])|\b((?:(?!(?:How|What|The|Our|My|Did|Was|Total|Business|Road|School|Day)\b)[A-Z][a-z'’-]+ )+(?:trip|holiday|vacation))\b/g;
const tripsIn = (words: string) => [...words.matchAll(TRIP)].map(([, zh, en]) => zh ?? en);

const LONGEST_KEYWORD = 8;
const PERSON = new RegExp(`^${personPattern([])}$`);

/** What a question about money is about, in the words of the question; several things with 、 between them. */
export function moneyAskedAbout(line: Line): string | undefined {
  const { text } = line;
  // All but the rent is shown by the categories.
  if (
    /除了?|不算|不含|\b(?:except|excluding|apart from|besides|not counting|leav(?:e|ing) out)\b/i.test(
      text,
    )
  )
    return undefined;
  const words = withoutSpans(withoutWho(line));
  const trips = tripsIn(words);
  if (trips.length > 0) return trips.join('、');
  const spentOn = topicsAsked(words) ?? topicIn(words, 'expense');
  const known = spentOn ?? topicIn(words, 'income');
  // 挣的减掉花的还剩多少 names no thing.
  if (asksForBoth(line) && (!spentOn || /各|分别|\beach\b/.test(text))) return undefined;
  // 发工资以后花了多少 asks for no wages.
  if (known && !spentOn && !asksForIncome(line)) return undefined;
  if (known || !isChinese(text))
    return known ?? (ABOUT.exec(words) ?? COST.exec(words))?.slice(1).find(Boolean);
  const somebody = /[给往向]([^我]{1,3}?)(?:花|买|转|寄|汇|打)/.exec(words)?.[1];
  if (somebody) return somebody;
  const pieces = words.split(AROUND_KEYWORD);
  const [unknown, more] = pieces.filter((piece) => piece.length > 1);
  const only =
    !more && unknown && unknown.length <= LONGEST_KEYWORD ? withoutOwner(unknown) : undefined;
  return only ?? pieces.find((piece) => PERSON.test(piece));
}

/** 生病 of 孩子生病: nobody notes whose it was. */
const OWNER = new RegExp(`^(?:孩子|宝宝|娃|儿子|女儿|闺女|${FAMILY})的?(?=..)`, 'i');
function withoutOwner(thing: string): string {
  const rest = thing.replace(OWNER, '');
  return PERSON.test(rest) ? thing : rest;
}

/** A question about one plan, not about all of a day: 家长会是周几. */
const ABOUT_PLAN =
  /几[点号天]|周几|哪天|[什啥]么?时候|多久|是不是要|谁|\bbirthdays?\b|\bwhen\b|wh?at (?:time|day)|which day|remind(?:er)?s? (?:about|for)/i;
const planIn = subjectFinder([
  '我们?|咱[们家]?|谁过?|最近|还?[有剩]?几[点号天]钟?|周几|哪天|[什啥]么?时候|多久|上次说的|来着|是不是|还有|要去?|到底|定在|约[在的]?|开始|该|都|是|去|的|了|[吗呢呀啊吧]',
  `\\b(?:${JOINING_WORDS})\\b`,
  "\\b(?:when(?:'s)?|wh?at (?:time|day)|which day|remind me|reminders?|supposed|about|next|any|coming up|say|set|later|end|due|going|arriving|coming)\\b",
]);

/** What a question about plans is about; nothing where it is about all of a day. */
export const planAskedAbout = ({ timeless }: Line) =>
  (ABOUT_PLAN.test(timeless) && planIn(timeless)) || topicIn(timeless, 'expense');

/** What only says that money went, though it sounds like a thing. */
const SPENDING =
  /流水|费用|剁手|双十[一二]|[吃喝随包][了掉]|打的(?=车|[一-龥]{2})|全家(?!便利)|\bpayday\b|(?<!外)卖|\beating (?=up|into|more|less|most)|退[了掉]|\b(?:fork(?:ed)? out|earnings)\b|\b(?:in|during|over|since) (?:the )?(?:summer|winter|spring|autumn|easter|christmas|school) (?:holidays?|break|vacation)\b/gi;
/** What is done with a thing or becomes of it is no part of its name: 交燃气费, 工资到账. */
const DONE = /^顿|^吃(?=药$)|^[交缴](?!通)(?=[一-龥]{2})|(?:到[了账]|[赚输赢][了的])$/g;

/** Between things that are asked about together: 打车和加油, rent and power. */
const AND =
  /^(?:费用?|[钱款])?\s*(?:(?:[和跟与及加、，,&+]|还是|[又都各]?(?:一共)?[花用付交]?了?多少钱?|\b(?:and|plus|or|vs\.?|versus)\b)\s*)+(?:(?:went|on|for|the|my|our) )*$/i;

const UNKNOWN_TOO = new RegExp(
  `^ (?:and|plus|vs\\.?|versus) (?:(?:花了多少|went|on|for|the|my|our) )*(?!(?:${NOT_THE_THING})\\b)([a-z]{3,})\\b|^(?:费用?|[钱款])?[和跟与、]([一-龥]{2,4}?)(?=哪|各|分别|[一总]共|谁|加起来)`,
  'i',
);

/** What is paid for the thing before it: 房子中介费, 停车罚款. */
const FOR_IT = /^(?:报名|中介|退票|手续|服务|维修|安装|运|押|罚|挂号|工)(?:费|钱|款|金)?$/;

/** All things of a question that asks about several, of which one may be unknown: rent and power. */
function topicsAsked(text: string): string | undefined {
  const names = namesIn(
    text.replace(SPENDING, (found) => ' '.repeat(found.length)),
    'expense',
    // 奶粉 ends where 尿布 begins.
  )
    .filter(({ at }) => text[at] !== '给')
    // 看病吃药 are two of them, not three.
    .map((name, i, all) => {
      const before = all[i - 1];
      const isDone =
        before?.end === name.at && name.end - name.at === 1 && text[before.at] === '吃';
      return isDone ? { ...name, at: before.at } : name;
    })
    .filter(({ at }, i, all) => all[i + 1]?.at !== at)
    .map((name, i, all) => ({ ...name, end: Math.min(name.end, all[i + 1]?.at ?? name.end) }));
  const areJoined = (one?: Topic, other?: Topic) =>
    one &&
    other &&
    // 化肥农药, but 医院挂号 is one thing.
    (AND.test(text.slice(one.end, other.at)) ||
      (one.end === other.at &&
        Math.min(one.end - one.at, other.end - other.at) > 1 &&
        !FOR_IT.test(text.slice(other.at, other.end)) &&
        !(one.isVague && one.category === other.category)));
  const joined = names.filter(
    (name, i) => areJoined(name, names[i + 1]) || areJoined(names[i - 1], name),
  );
  if (joined.length > 1) {
    return joined
      .map(({ at, end }) =>
        text
          .slice(at, end)
          .replace(DONE, '')
          .replace(/[加和跟与]$/, ''),
      )
      .join('、');
  }
  const last = names.at(-1);
  const more = last && UNKNOWN_TOO.exec(text.slice(last.end))?.slice(1).find(Boolean);
  return more && `${text.slice(last.at, last.end)}、${more}`;
}

function topicIn(text: string, type: EntryType): string | undefined {
  const known = text.replace(SPENDING, (found) => ' '.repeat(found.length));
  const names = namesIn(known, type);
  // 给狗看病: the pet says more than what was done for it, but 狗的疫苗 names a thing.
  const pet = names.find(({ end, category }) => category === '宠物' && text[end] !== '的');
  const clearest = pet ?? names.findLast(({ isVague }) => !isVague) ?? names.at(-1);
  if (!clearest) return undefined;
  // train tickets, eating out
  const before = names.find(({ end }) => text.slice(end, clearest.at) === ' ');
  const behind = names.find(({ at }) => text.slice(clearest.end, at) === ' ');
  const more =
    (clearest.category === '餐饮' && /^ out\b/.exec(text.slice(clearest.end))?.[0]) || '';
  const words = text.slice((before ?? clearest).at, (behind ?? clearest).end);
  return words.replace(/^给(.+?)(?:[买转打寄汇看洗剪充修换].*)?$/, '$1').replace(DONE, '') + more;
}
