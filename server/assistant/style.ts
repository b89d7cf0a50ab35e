/*
 * Turns a short wish in Chinese or English into a look for the app, purely by matching words.
 * PALETTES is searched from the top and the first match sets both palette and note, so moving a
 * row can change results. Corners, density, motion and illustration are each tested on the whole
 * line by themselves, and may follow from other words than the palette did.
 */
import type { StyleSpec } from '../../contract/assistant.ts';

/** Finds a word that is said, other than to refuse it: 不要粉色 and 太粉了 name no pink. Parts of patterns. */
const said = (zh: string, en: string) =>
  new RegExp(
    `(?<!太|(?:不|没|(?<!特)别)[要想喜欢太再那么是]{0,3})(?:${zh})|` +
      `(?<!\\b(?:too|(?:no|not|less|without)(?: too| so)?) )\\b(?:${en})(?:er|y|s)?\\b`,
    'i',
  );

/** The first that fits wins: a colour by its name, then a thing that has one, then a mood. */
const PALETTES: readonly [words: RegExp, paletteKey: string, note: string][] = [
  [said('粉|玫|红', 'pink|rose|red'), 'mist_rose', '雾里的玫瑰'],
  [said('紫|薰衣草', 'purple|violet|lavender|lilac'), 'lavender', '一田薰衣草'],
  [
    said(
      '橘|橙|黄|棕|杏|金|卡其|奶茶|奶油|蜂蜜|柠檬|肉桂',
      'orange|yellow|brown|beige|apricot|peach|gold|golden|honey|cream|lemon',
    ),
    'apricot',
    '熟了的杏桃',
  ],
  [said('绿|薄荷', 'green|mint'), 'forest_mint', '起雾的森林'],
  [said('青色|竹', 'teal|bamboo'), 'bamboo_moon', '月下的竹子'],
  [said('天蓝|晴|天空', 'sky|azure'), 'clear_blue', '放晴的天空'],
  [said('蓝|灰|雾', 'blue|gr[ae]y|fog|foggy|mist'), 'mist_blue', '薄雾里的蓝'],

  [
    said(
      '旧|老|复古|账本|木头|咖啡|面包|秋|落叶|夕阳|黄昏|日落|晚霞|炉|烛|灯',
      'old|vintage|retro|ledger|wood|coffee|bread|autumn|sunset|dusk|fireplace|candle',
    ),
    'apricot',
    '旧账本的暖色',
  ],
  [said('森林|树|草|春|山', 'forest|wood|tree|grass|spring|mountain'), 'forest_mint', '一片树荫'],
  [said('海|夏|湖|沙滩', 'sea|ocean|summer|lake|beach'), 'clear_blue', '夏天的海'],
  [said('雨|雪|冬|冰', 'rain|snow|winter|ice|icy'), 'mist_blue', '窗外的雨'],
  [said('花|樱|桃|糖', 'flower|cherry|blossom|candy'), 'mist_rose', '开着的花'],
  [said('茶|月亮|月光|禅|夜|书', 'tea|moon|moonlight|zen|night|book'), 'bamboo_moon', '一杯清茶'],
  [said('梦|星空|星星|葡萄', 'dream|star|grape'), 'lavender', '一个好梦'],

  [
    said('暖|热闹|喜庆|年味|圣诞|太冷', 'warm|cozy|cosy|festive|christmas|too cold'),
    'apricot',
    '暖和一点',
  ],
  [said('温柔|浪漫|可爱|甜', 'gentle|romantic|cute|sweet|soft'), 'mist_rose', '温柔一点'],
  [
    said('静|素|淡|沉|稳|太[花艳吵]', 'quiet|calm|plain|peaceful|too loud'),
    'bamboo_moon',
    '安静一点',
  ],
  [said('清新|自然|放松|舒服', 'fresh|natural|relaxed|relaxing'), 'forest_mint', '透一口气'],
  [
    said('亮|开心|轻快|清[爽凉]|活[泼力]|太[暗闷]', 'bright|happy|cheerful|light|too dark'),
    'clear_blue',
    '明亮一点',
  ],
  [said('神秘|优雅|高级', 'mysterious|elegant|fancy'), 'lavender', '神秘一点'],
  [said('冷|专注|理性|清醒', 'cool|cold|focused|serious'), 'mist_blue', '清醒一点'],

  // The default is blue.
  [
    /不[要想喜欢太再那么是]{0,3}蓝|\b(?:no|not|less|without) (?:too |so )?blue\b/i,
    'apricot',
    '换个暖色',
  ],
];

/**
 * 利落 stands here and in FLAT, so that word alone gives both a radius of 8 and a flat illustration.
 */
const SHARP = said('方|利落|硬', 'square|sharp');
const ROUND = said('圆|可爱|软', 'round|cute|soft');
const COMPACT = said('紧凑|密', 'compact|dense');
const CALM = said('静|慢|稳|淡|素', 'quiet|calm|slow|peaceful');
/**
 * Shares words such as 旧 and 账本 with a row of PALETTES: 像旧账本 yields the apricot palette and the
 * paper illustration together.
 */
const PAPER = said('旧|老|复古|账本|纸|书', 'old|vintage|retro|ledger|paper|book');
const FLAT = said('简洁|简单|干净|现代|利落', 'simple|clean|modern|minimal');

/** How the app shall look for somebody who says what they would like; the default when nothing fits. */
export function styleFor(line: string): StyleSpec {
  // Without a match the empty array leaves both names undefined, and the defaults below step in.
  // In 安静一点，像旧账本 the row for old things stands above the one for quiet, so the palette is apricot,
  // while 静 still makes the motion calm.
  const [, paletteKey, note] = PALETTES.find(([words]) => words.test(line)) ?? [];
  // Where two patterns fit, the one asked first wins: sharp before round, paper before flat.
  // fallback speaks of the palette alone, so 圆一点 gives a radius of 24 and yet counts as a fallback
  // to mist_blue.
  return {
    paletteKey: paletteKey ?? 'mist_blue',
    cardRadius: SHARP.test(line) ? 8 : ROUND.test(line) ? 24 : 18,
    density: COMPACT.test(line) ? 'compact' : 'cozy',
    motion: CALM.test(line) ? 'calm' : 'normal',
    illustration: PAPER.test(line) ? 'paper' : FLAT.test(line) ? 'flat' : 'soft',
    note: note ?? '默认就好',
    fallback: !paletteKey,
  };
}
