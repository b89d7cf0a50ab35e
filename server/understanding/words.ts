/*
 * Finds the everyday words in a text that tell what money was spent on or where it came from, with
 * the category of each. When the module loads, the app's aliases and the word lists here are
 * merged into two lexicons, one for spending and one for income, each a map from word to category
 * with a single pattern that matches its words. topicsIn scans a text with the pattern of the type
 * asked for, settles overlaps in favour of the longer word and looks up the categories;
 * beginsWithTopic asks it for spending words and checks the position of the first.
 */
import { CATEGORY_ALIAS } from '../../src/understand/categoryMatch.ts';

export type EntryType = 'expense' | 'income';

/**
 * The words of a line are parted by exactly one blank. A second blank would yield an empty word,
 * which matches at every position. Words also go into a pattern unescaped, so characters such as .
 * or + would act as pattern syntax.
 */
type Vocabulary = readonly (readonly [category: string, words: string])[];

/**
 * What people buy and pay for, under the category that new families have for it. The everyday words
 * that the app knows come on top. An underscore stands for a blank.
 */
const SPENT: Vocabulary = [
  [
    '餐饮',
    '早点 早茶 拼饭 拼单 中饭 下午茶 正餐 盒饭 便当 人餐 吃面 碗面 面条 面馆 拉面 牛肉面 拌面 凉皮 凉面 米线 米粉 吃粉 碗粉 牛肉粉 羊肉粉 螺蛳粉 酸辣粉 肠粉 河粉 ' +
      '饺子 馄饨 云吞 包子 馒头 花卷 烧饼 肉夹馍 豆浆 豆腐脑 油条 煎饼 鸡蛋灌饼 手抓饼 粥 三明治 汉堡 热狗 披萨 炸鸡 薯条 烤鸭 烤肉 烤鱼 烤串 ' +
      '撸串 串串 麻辣烫 麻辣香锅 冒菜 酸菜鱼 黄焖鸡 盖饭 盖浇饭 拌饭 炒饭 炒面 冷面 炒菜 卤味 鸭脖 小龙虾 寿司 日料 韩餐 西餐 牛排 自助 饭店 餐厅 饭馆 ' +
      '小馆子 下馆子 大排档 路边摊 沙县 肯德基 麦当劳 必胜客 汉堡王 德克士 海底捞 老乡鸡 喜家德 呷哺 太二 西贝 美团 饿了么 点外卖 饭钱 饭卡 饭费 伙食费 餐费 ' +
      '请客 请吃饭 恰饭 干饭 食饭 顿饭 顿好的 吃了顿 吃席 饮茶 熟食 份饭 吃的 加餐 丸子 鱼丸 肉丸 聚会 团建 ' +
      'breakfast brunch lunch dinner supper meal food restaurant takeout takeaway noodle dumpling pizza burger sushi hotpot bbq kfc mcdonalds',
  ],
  [
    '买菜',
    '菜 菜钱 菜场 菜市 肉 猪肉 牛肉 羊肉 五花肉 排骨 肋排 鸡肉 鸡腿 鸡翅 鸡 鸭 鱼 虾 螃蟹 大闸蟹 带鱼 鱿鱼 扇贝 生蚝 海鲜 鸡蛋 蛋 豆腐 豆角 青菜 白菜 菠菜 芹菜 土豆 红薯 番茄 西红柿 ' +
      '韭菜 冬瓜 南瓜 苦瓜 山药 莲藕 豆芽 木耳 香菇 金针菇 生菜 花菜 黄瓜 茄子 青椒 萝卜 蘑菇 玉米 葱 蒜 水果 苹果 香蕉 西瓜 橙子 橘子 柚子 葡萄 草莓 蓝莓 樱桃 车厘子 芒果 菠萝 榴莲 桃子 梨 猕猴桃 火龙果 石榴 荔枝 龙眼 山竹 哈密瓜 柿子 枣 李子 杏 桔子 柠檬 大米 买米 面粉 挂面 ' +
      '食用油 买油 桶油 瓶油 袋米 斤米 年货 花生油 菜油 油盐 盐 酱油 醋 味精 调料 盒马 叮咚 朴朴 山姆 开市客 买餸 ' +
      'grocery groceries vegetable fruit meat egg apple',
  ],
  [
    '零食饮品',
    '水 矿泉水 可乐 雪碧 果汁 牛奶 鲜奶 酸奶 豆奶 奶茶 咖啡 拿铁 美式 瑞幸 星巴克 喜茶 奈雪 蜜雪冰城 蜜雪 霸王茶姬 茶百道 古茗 一点点 库迪 manner ' +
      '茶叶 茶 冰淇淋 冰激凌 雪糕 冰棍 蛋糕 蛋挞 面包 甜品 月饼 鲜花饼 粽子 饼干 薯片 巧克力 糖 坚果 瓜子 花生 辣条 口香糖 便利店 7-11 罗森 小卖部 ' +
      'coffee tea milk water juice snack cake bread ice_cream soda latte starbucks',
  ],
  [
    '烟酒',
    '中华 香烟 买烟 抽烟 电子烟 打火机 白酒 红酒 啤酒 黄酒 茅台 五粮液 喝酒 酒水 酒吧 cigarette beer wine liquor',
  ],
  [
    '交通',
    '打的 搭的士 的士 滴滴 曹操出行 花小猪 快车 顺风车 专车 代驾 公交卡 地铁卡 交通卡 公交车 巴士 坐 坐车 车 共享单车 单车 自行车 骑车 哈啰 ' +
      '电动车 电瓶车 洗车 修车 保养 机油 轮胎 换胎 补胎 车险 年检 验车 买车 车贷 充电桩 轮渡 拖车 ' +
      'taxi cab uber didi bus subway metro bike car_wash transit_card',
  ],
  ['加油', '油钱 加了油 油 油卡 汽油 柴油 中石化 中石油 gas petrol fuel tank'],
  ['停车', '停车场 停车卡 车位 parking'],
  ['高速过路', '高速 过桥费 过路 etc toll'],
  [
    '长途票',
    '高铁票 动车 动车票 火车 飞机票 飞机 机场大巴 大巴 船票 改签 退票费 12306 train flight plane_ticket',
  ],
  [
    '购物',
    '买东西 手机 手机壳 手机膜 贴膜 手机电池 手机屏 iphone ipad macbook airpods 充电器 充电宝 数据线 耳机 音箱 电脑 笔记本 显示器 键盘 鼠标 u盘 打印机 平板 相机 ' +
      '电视 冰箱 洗衣机 空调 风扇 电扇 取暖器 电饭煲 电饭锅 微波炉 烤箱 空气炸锅 热水器 吸尘器 扫地机 净水器 家电 家具 沙发 床垫 床 柜子 桌子 椅子 ' +
      '台灯 灯 窗帘 地毯 宜家 唯品会 闲鱼 天猫 商场 逛街 玩具 乐高 积木 奶粉 婴儿车 奶瓶 眼镜 老花镜 墨镜 手表 首饰 项链 戒指 金子 行李箱 ' +
      'shopping phone laptop headphone fridge tv toy amazon taobao ikea',
  ],
  [
    '日用百货',
    '日用 卫生纸 抽纸 纸 湿巾 牙膏 牙刷 毛巾 洗衣液 洗衣粉 洗洁精 洗手液 沐浴露 香皂 肥皂 垃圾袋 保鲜膜 尿不湿 纸尿裤 尿布 卫生巾 姨妈巾 电池 灯泡 ' +
      '插座 插排 雨伞 伞 锅 碗 筷子 盘子 杯子 保温杯 拖把 扫把 衣架 被子 枕头 床单 四件套 凉席 蚊香 五金 沃尔玛 永辉 大润发 家乐福 名创优品 ' +
      'tissue detergent shampoo diaper supermarket costco walmart',
  ],
  [
    '服装鞋帽',
    '衣裳 裙子 连衣裙 毛衣 毛衫 衬衫 衬衣 t恤 卫衣 西装 棉袄 棉衣 棉裤 牛仔裤 短裤 内衣 内裤 文胸 袜子 丝袜 睡衣 秋裤 秋衣 泳衣 围巾 手套 皮带 领带 ' +
      '运动鞋 球鞋 皮鞋 靴子 拖鞋 凉鞋 包包 书包 背包 优衣库 耐克 阿迪 校服 ' +
      'clothes shoe shirt jacket coat dress jeans sock hat uniqlo',
  ],
  [
    '美妆个护',
    '剪头发 剪头 剃头 做头发 烫头 染发 理个发 美发 美甲 美睫 美容 做脸 祛痘 口红 面膜 洗面奶 护肤品 面霜 眼霜 精华 粉底 香水 防晒 剃须刀 按摩 推拿 拔罐 足疗 洗脚 ' +
      '药妆 买药妆 haircut makeup cosmetics lipstick massage',
  ],
  [
    '居住',
    '房租 租金 交租 租房 房贷 月供 首付 装修 建材 瓷砖 油漆 马桶 水龙头 保洁 保姆 月嫂 钟点工 阿姨 家政 搬家 修 修鞋 修水管 通下水道 开锁 换锁 坏了修 维修 中介费 ' +
      '取暖费 暖气费 暖气 干洗 洗衣店 rent mortgage repair cleaning',
  ],
  ['水电', '电 充电 充电费 水电煤 electric electricity water_bill utility utilities'],
  ['燃气', '煤气 煤气费 天然气 gas_bill'],
  ['物业', '物管费'],
  ['通讯', '手机话费 电话费 充话费 手机套餐 5g套餐 4g套餐 月租 流量包 phone_bill'],
  ['宽带', '网络费 上网费 wifi internet broadband'],
  [
    '医疗',
    '医保卡 看医生 产检 孕检 看牙 牙医 补牙 拔牙 洗牙 牙套 牙齿 体检 检查费 检查 化验 核酸 拍片 ct b超 核磁 住院 手术 打针 疫苗 输液 复诊 复查 急诊 门诊 针灸 康复 陪护 血压计 体温计 ' +
      'doctor dentist hospital clinic',
  ],
  [
    '药品',
    '丸 胶囊 冲剂 膏药 糖浆 止咳 感冒药 降压药 退烧药 中药 药店 药房 口罩 维生素 钙片 创可贴 保健品 medicine drug pharmacy',
  ],
  [
    '教育',
    '学费 学杂费 补课 英语 数学 资料费 跆拳道 武术 书法 围棋 街舞 奥数 口才 乐高课 补习班 辅导班 托管班 兴趣班 钢琴课 画画课 舞蹈课 游泳课 英语课 网课 课程 课时费 报班 报了班 春游 秋游 研学 班费 培训费 考试费 报名费 考级 ' +
      '幼儿园 托儿所 托管 早教 驾校 学车 驾照 补考 家教 tuition class course lesson school',
  ],
  ['书籍', '图书 课本 练习册 教材 绘本 杂志 文具 铅笔 作业本 打印 复印 book'],
  [
    '娱乐',
    '游戏 q币 会员 视频会员 爱奇艺 腾讯视频 优酷 网易云 b站 健身 健身房 私教 瑜伽 游泳 滑雪 打球 羽毛球 篮球 剧本杀 密室 网吧 游乐园 游乐场 迪士尼 欢乐谷 ' +
      '动物园 公园 博物馆 爬山 划船 票 门票 彩票 麻将 打牌 钓鱼 桌游 泡澡 唱k ticket game gym netflix spotify steam',
  ],
  ['电影演出', '电影票 影院 话剧 音乐会 脱口秀 相声 movie cinema concert'],
  ['旅行', '跟团 旅行社 旅行团 景点 景区 签证 护照 travel trip visa'],
  ['酒店', '民宿 旅馆 住店 住宿费 房费 hotel airbnb hostel'],
  [
    '人情',
    '份子 随份子 随了 随礼 压岁 吃喜酒 喜酒 满月酒 酒席 婚礼 结婚 礼金 彩礼 白事 帛金 孝敬 家用 生活费 零花钱 零花 ' +
      '给爸妈 给爸 给妈 给我爸 给我妈 给老爸 给老妈 给公公 给婆婆 给岳父 给岳母 给爷爷 给奶奶 gift_money',
  ],
  ['送礼', '生日礼物 买花 送花 束花 百合 鲜花 玫瑰 康乃馨 果篮 gift present flower'],
  ['红包', '压岁钱 red_packet red_envelope'],
  [
    '宠物',
    '猫 狗 猫砂 猫罐头 狗狗 猫咪 兔子 仓鼠 乌龟 鹦鹉 金鱼 鱼缸 pet cat dog cat_food dog_food',
  ],
  [
    '其他支出',
    '还款 罚款 罚单 快递 快递费 寄快递 菜鸟 邮费 运费 手续费 年费 社保 保险 保费 医保 税 个税 捐款 捐 党费 会费 押金 工本费 烟花 买烟花 鞭炮 公证 律师 丢了 ' +
      'insurance tax donation fine postage',
  ],
];

/** Where money comes from. */
const EARNED: Vocabulary = [
  [
    '工资',
    '薪资 薪酬 底薪 兼职 外快 稿费 劳务费 加班费 课时费 退休金 养老金 低保 salary wage paycheck freelance',
  ],
  ['奖金', '绩效 提成 全勤奖 十三薪 奖学金 bonus'],
  ['理财收益', '理财 分红 股息 股票 收益 余额宝 dividend interest'],
  ['红包', '压岁钱 red_packet red_envelope'],
  ['退款', '退货 退了 退回 退税 退押金 押金 返现 refund cashback'],
  [
    '其他收入',
    '报销 房租 租金 收租 公积金 补贴 津贴 补助 中奖 卖 闲鱼 货款 赔偿 reimbursement sold',
  ],
];

/**
 * Aliases under these categories go to income, those under any other to spending alone. 红包 is not
 * among them: income knows it from EARNED instead.
 */
const EARNED_ALIASES = ['工资', '奖金', '理财收益', '退款'];

export interface Topic {
  /**
   * As the text writes it, capitals included but without a plural ending: "Apples" gives "Apple".
   */
  word: string;
  /** The name of the category that the word belongs to. */
  category: string;
  /**
   * Where the word starts in the text, so that at + word.length is where it ends.
   */
  at: number;
}

function lexicon(type: EntryType, vocabulary: Vocabulary) {
  const categories = new Map<string, string>();
  // Keys are in lower case, so lookups must be too. A word learned twice keeps the category it was
  // given last.
  const learn = (word: string, category: string) =>
    categories.set(word.replaceAll('_', ' ').toLowerCase(), category);
  for (const [word, category] of CATEGORY_ALIAS) {
    // Both sides are booleans: an alias is learned when its category is an earned one and the type
    // is income, or when neither holds.
    if (EARNED_ALIASES.includes(category) === (type === 'income')) learn(word, category);
  }
  // Runs after the aliases, so these lists win where both know a word.
  for (const [category, words] of vocabulary) {
    // The name of a category counts as one of its own words.
    for (const word of [category, ...words.split(' ')]) learn(word, category);
  }
  // An alternation takes the first branch that fits, and each position yields one match. With
  // "water" ahead of "water bill", the bill would be filed as a drink.
  const longestFirst = [...categories.keys()].sort((a, b) => b.length - a.length);
  // Only these need borders, as "tea" must not be found in "team". Chinese runs on without blanks,
  // so its words match anywhere, and mixed ones such as u盘 or 7-11 go with them.
  const english = longestFirst.filter((word) => /^[a-z ]+$/.test(word));
  const chinese = longestFirst.filter((word) => !english.includes(word));
  // Looking ahead finds words that overlap.
  const words = `(?=((?<![a-z])(?:${english.join('|')})(?=e?s?(?![a-z]))|${chinese.join('|')}))`;
  return { categories, words: new RegExp(words, 'gi') };
}

/**
 * Built once, since sorting the words and compiling the patterns is too much for each call. Two
 * lexicons let one word differ by type: 房租 is 居住 when spent and 其他收入 when earned.
 */
const LEXICONS = { expense: lexicon('expense', SPENT), income: lexicon('income', EARNED) };

/** Things that others are counted in: 一碗拉面, 一锅汤. */
const COUNTED_IN = /[一两几半\d]\s*[碗锅床车票]$/;

/** The everyday words of a text that tell what money was spent on or where it came from, in order. */
export function topicsIn(text: string, type: EntryType): Topic[] {
  const { categories, words } = LEXICONS[type];
  const topics: Topic[] = [];
  // The matches are empty, so the scan moves on by one character each time and the word comes from
  // the group. matchAll works on a copy of the pattern, so the shared one carries no position from
  // call to call.
  for (const { 1: word = '', index: at } of text.matchAll(words)) {
    // The text is cut right behind the word, so this sees the count before it: in 一锅汤 the 锅 is
    // dropped, while a 锅 without a number stays a pot that was bought.
    if (COUNTED_IN.test(text.slice(0, at + word.length))) continue;
    const last = topics.at(-1);
    // A word that starts just where the last one ends does not overlap: 奶茶蛋糕 gives 奶茶 at 0 and 蛋糕
    // at 2, while the 茶 at 1 lies inside 奶茶 and is skipped. Of two equally long words the earlier
    // stays.
    const overlaps = last && at < last.at + last.word.length;
    // 买车厘子 speaks of 车厘子, not of 买车.
    if (overlaps && word.length <= last.word.length) continue;
    // Taking off one is enough: the topic before it ended by the time this one began, so it cannot
    // reach the new word.
    if (overlaps) topics.pop();
    topics.push({ word, category: categories.get(word.toLowerCase()) ?? '', at });
  }
  // Empty when nothing was found; otherwise no two topics share a character.
  return topics;
}

/** Whether a text begins with the name of something to buy. */
export const beginsWithTopic = (text: string) => topicsIn(text, 'expense')[0]?.at === 0;
