import { CN_DIGITS, MEASURE_WORDS } from '../../../src/understand/chineseNumbers.ts';
import { isChinese } from '../../../src/understand/traditional.ts';
import { subjectFinder, thingIn } from './namedThings.ts';
import { JOINING_WORDS } from './smallWords.ts';

/** What things at home are counted in. */
export const MEASURES = {
  chinese: `[${MEASURE_WORDS}把卷捲提架罐板节床抽副打筒对盆棵株]`,
  english:
    '(?:bottle|tin|can|pack|packet|box|roll|bag|jar|tube|sack|carton|crate|bale|tub|tray|pair|kilo|portion|piece|pint|lit(?:re|er)|bunch|bar|loaf|loave)(?:e?s)?',
};

const PLACE =
  '(?:冰[箱柜](?:冷[冻藏]室)?|(?:[衣鞋橱书冻]|床头|保险|储物)?柜子?|抽屉|(?:[医药]+|工具|后备|储物)?箱子?|[书鞋]?架子?|' +
  '[仓库车厨书][库房]|客厅|餐厅|玄关|阳台|地窖|储物间|(?:储藏|地下|办公|教|卧|浴)室|房间|包)';

/** Tells of which thing a sentence is, or a question, by what else is said of things at home. */
const thingSaidIn = subjectFinder([
  // 冰箱里 · 放在鞋柜后面 · in the shed
  `${PLACE}(?:(?:[里上]|入面)(?:面|头)?的?|(?=[还仲]?[有剩囤存]))|[放搁收藏塞][在到]?[一-龥]{1,8}[后前边旁下上里]|[车船床桌楼]上的?`,
  "\\b(?:in|under|with|behind|inside|(?<!(?:warranty|guarantee|left) )on) (?:the|our|my|a) [a-z ]+|\\b[a-z]+'s(?= got)",
  // 我们家里 · 哪个抽屉 · 什么时候
  '(?:我们?|咱[们家俩]?|屋企|[家店])(?:里头?|中)?的?|[哪那][个些把堆只盒瓶袋张盏条根件双台本支块]?(?:[里儿边年天]|[一-龥]{2}(?=了|$))?|谁那[儿里]?|什么(?:时候|地方)?|啥时候|上[回次]的?',
  // 三大包 · 最后一瓶 · 三千块 · 买了台
  `(?:\\d+|[${CN_DIGITS}十百半]+|最后一)\\s*(?!次性)[大小]?${MEASURES.chinese}|[${CN_DIGITS}十百千万]{2,}(?:[多来]?个|[元块])?|(?<![a-z\\d])[\\d.]+[元块]?`,
  '(?<=[买有添换了])(?:[个辆张件部]|台(?![灯历布])|把(?!手))(?=[一-龥])|(?<=^|[我请，\\s])把',
  `\\b(?:one |last )?${MEASURES.english} of\\b`,
  // 帮我查一下 · 登记到物品清单
  '帮我|给我|查一?[下查]|看一?[下看]|(?:登记?|录入?|(?<!笔)记录?|加|入库|添[加置]?|新增|建档|改)(?:一?下|成|为|到|进去?|上|在|来)?|物品(?:清单)?|东西里?面?|清单|资产|家当|库存',
  // 还剩 · 有没有 · 够不够 · 快没了
  '[还只仲仅]?(?:剩下?|囤|屯|存|堆)着?了?|还?有没有|没有|啥|[还仲]?有|现[在存]?|一共|备用|多少|几[一-龥]|够不?够?|要不要|是不是|能不?能?|快?没了?',
  // 放在 · 新买的 · 过期了吗 · 花了
  '[放搁收藏塞丢摆]着?到?在?|冻[着在了]|新?[买用添换]完?了?|补了?(?=$|\\s|\\d|[两一三])|在|过保|保修期?|过期|存货|补货|够?[吃用喝]|的|了|吗|呢|都|还|快要|价?值|花了',
  `\\b(?:${[
    JOINING_WORDS,
    "where(?:'s|abouts)?|how|many|much|old|long(?:'s)?|which \\w+|what(?:'s)?|when|whether|any|some|more|enough|another|spare|last|yet|down|out|its",
    'got|get|need|buy|bought|put|keep|kept|left|leave|finish(?:ed)?|run out|running low|runs?|ends?|expired|cost|own|live|know|check',
    'worth|lives?|hangs?|hung|locked|tucked|sits?|up(?= *$)|under|warranty|guaranteed?|covered|cover|somewhere|anywhere|house|home|household|cupboard|pantry|shop',
    'add|note|log|write|save|register(?:ed)?|record|list|enter|track|new|items?|things|stuff|stock|store[d]?|stashed|inventory|belongings|remaining',
  ].join('|')})\\b`,
]);

/** Right behind how many there are stands what they are: 储物柜添了3瓶生抽, 5 loaves of bread. */
const COUNTED = new RegExp(
  `^.*?(?:(?:\\d+|[${CN_DIGITS}十百半]+)\\s*[大小整]?${MEASURES.chinese}(?=[一-龥\\d])(?![没未多在放了])|\\b${MEASURES.english} of )`,
  'i',
);

/** The thing that a sentence is about, or a question: 纸巾 of 家里还有几包纸巾. */
export function thingAtHome(text: string): string | null {
  const counted = COUNTED.exec(text)?.[0].length ?? 0;
  const subject = thingSaidIn(text.slice(counted)) ?? thingSaidIn(text);
  return subject && isChinese(subject) ? (thingIn(subject) ?? subject) : subject;
}
