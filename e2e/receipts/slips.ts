/** How a slip was photographed. */
export interface Look {
  /** In degrees. */
  tilt?: number;
  /** The phone was held at a slant. */
  slant?: number;
  /** How much of the light is there. */
  light?: number;
  /**
   * Bends the paper through the folds filter, which shifts each point by at most 13 pixels in
   * either direction, half of its scale of 26. Rows of print are then no longer straight, which is
   * harder to read than a plain tilt. The pattern has a fixed seed, so a crumpled slip looks the
   * same on every run. The tilt is applied on top of the folds.
   */
  crumpled?: boolean;
  /**
   * Softens the whole picture by one pixel, the table included, before the grain is laid over it,
   * so the grain itself stays sharp. It sits on another element than the folds do, so the two
   * could be combined, though no slip in the lists below asks for both. Left out, it counts as
   * false, as crumpled does.
   */
  blurred?: boolean;
}

/**
 * Couples what is drawn with what should be read from it. Only text, look and isScreen reach the
 * drawing; amount and day are the expected answers and are never derived from the text, so whoever
 * edits a row must check both by hand. The first slip of KNOWN is also photographed for the app,
 * and that test looks for 86.30 on the page, so another slip can't simply be put in its place.
 */
export interface Slip {
  /**
   * Serves only to tell slips apart when a reading fails. Had the price per litre been taken for
   * the sum, the message would say "petrol: 7.52 2026-11-15". Nothing checks that names are
   * unique, but two equal ones would make that message ambiguous. It describes what is hard about
   * the slip and isn't printed on the picture.
   */
  name: string;
  /**
   * What was finally paid or charged for the purchase, compared exactly and without tolerance. The
   * first supermarket slip expects 86.3, not the 96.30 before the discount nor the 100.00 handed
   * over in cash. The pharmacy expects 23.5, the buyer's own share of 53.50. The English hotel
   * expects the full 412.5, although only 312.50 was still due after the deposit. It is positive
   * even where the screen prints a minus, as in "! -38.50".
   */
  amount: number;
  /**
   * Written as year-month-day with leading zeros, since it is compared as a string. Where several
   * days are printed, it is the day of paying or leaving: the cinema order expects 2026-12-10,
   * when the ticket was bought, not the show on the 24th. Slashes are read both ways: 11/20/2026
   * is 20 November, but 09/12/2026 is expected as 9 December. The barbecue stall prints no year at
   * all, only 08-21, and still expects 2026-08-21.
   */
  day: string;
  /**
   * Required even where nothing is special about the photo: an empty object means no tilt, no
   * slant and full light. For a picture of the screen it has no effect, because the drawing then
   * skips turn, light, folds, blur and grain, so those slips carry an empty one.
   */
  look: Look;
  /** A line for each row: "left | right", "# in the middle", "! large in the middle", "---" a rule. */
  text: string;
  /** A picture of the phone's own screen instead of a photo. */
  isScreen?: boolean;
}

/**
 * Fills the long supermarket slip, whose point is to bury the sum under many prices. There are 28
 * names, and that slip prints 28 as its number of goods in plain text, so a name added or removed
 * here calls for a change there. Some names hold digits, such as 950ml or 10枚, which puts numbers
 * into the rows that are not prices.
 */
const GOODS = [
  '鲜牛奶950ml',
  '全麦吐司',
  '土鸡蛋10枚',
  '上海青',
  '五花肉',
  '番茄',
  '洗洁精',
  '抽纸3提',
  '老抽酱油',
  '挂面',
  '红富士苹果',
  '香蕉',
  '冷冻水饺',
  '酸奶8连杯',
  '金针菇',
  '嫩豆腐',
  '花生油',
  '可乐330ml',
  '牙膏120g',
  '垃圾袋',
  '保鲜膜',
  '薯片原味',
  '速溶咖啡',
  '鸡胸肉',
  '基围虾',
  '蒜头',
  '生姜',
  '紫菜',
];

/**
 * Gives every article a price that looks random but is the same on each run. The remainder steps
 * through 0, 8, 16, 24, 3 and so on, so the list begins with 3.50, 11.50, 19.50, 27.50 and 6.50.
 * As 29 is prime and there are fewer articles than that, no price comes twice, and all lie between
 * 3.50 and 31.50. The separator makes each entry a row with the name at the left and the price at
 * the right.
 */
const longList = GOODS.map((name, i) => `${name} | ${(3.5 + ((i * 37) % 29)).toFixed(2)}`);

/** Those that the reading was made with. */
export const KNOWN: readonly Slip[] = [
  {
    name: 'supermarket with a discount, cash and change',
    amount: 86.3,
    day: '2026-11-28',
    look: { tilt: 3 },
    text: `# 万佳生活超市
# 中山路店
单号: 20261128004417 | 收银: 06
日期: 2026-11-28 18:42:07
---
鲜牛奶950ml | 15.80
土鸡蛋10枚 | 18.90
五花肉 0.652kg | 33.60
洗洁精 | 12.00
抽纸3提 | 16.00
---
件数: 5 | 合计: 96.30
优惠 | -10.00
实付 | 86.30
现金 | 100.00
找零 | 13.70
本次积分 | 86
累计积分 | 12480
# 谢谢惠顾 欢迎再次光临`,
  },
  {
    name: 'coffee, tilted the other way',
    amount: 38,
    day: '2026-12-05',
    look: { tilt: -5 },
    text: `# 山雀咖啡
# 取餐号 072
---
拿铁 大杯 热 x1 | 26.00
可颂 x1 | 12.00
---
总计 | ¥38.00
微信支付 | ¥38.00
2026/12/05 09:13`,
  },
  {
    name: 'restaurant with a service charge',
    amount: 412,
    day: '2026-10-02',
    look: { tilt: 2, light: 0.5 },
    text: `# 老码头火锅
# 结账单
桌号: A12 | 人数: 4
开台: 2026-10-02 17:30
结账: 2026-10-02 19:48
---
鸳鸯锅底 | 1 | 68.00
鲜切牛肉 | 2 | 116.00
毛肚 | 1 | 58.00
虾滑 | 2 | 84.00
酸梅汤 | 1 | 28.00
菌菇拼盘 | 2 | 76.00
---
消费合计 | 430.00
服务费 | 20.00
会员折扣 | -38.00
应收金额 | 412.00
实收金额 | 412.00
支付方式 | 银行卡`,
  },
  {
    name: 'pharmacy, partly paid by the insurance',
    amount: 23.5,
    day: '2026-12-11',
    look: { tilt: 4, crumpled: true },
    text: `# 康宁大药房
# 销售小票
时间 2026-12-11 10:26
布洛芬缓释胶囊 | 18.50
板蓝根颗粒 | 25.00
生理盐水 | 10.00
---
总金额 | 53.50
医保支付 | 30.00
个人支付 | 23.50
医保余额 | 1284.60`,
  },
  {
    name: 'petrol',
    amount: 300,
    day: '2026-11-15',
    look: { tilt: -2, slant: 10 },
    text: `# 通达加油站
流水号 | 8820113
油品 | 92#汽油
单价(元/升) | 7.52
升数 | 39.89
金额(元) | 300.00
卡号 | 6221****3308
卡余额 | 1128.40
加油时间 | 2026-11-15 08:05`,
  },
  {
    name: 'parking with two times',
    amount: 25,
    day: '2026-12-01',
    look: { tilt: 6, light: 0.45 },
    text: `# 东湖广场停车场
车牌 | 沪A·8K3D2
入场 | 2026-11-30 21:10
出场 | 2026-12-01 09:32
停车时长 | 12小时22分
应收 | 30.00元
减免 | 5.00元
实收 | 25.00元`,
  },
  {
    name: 'hotel with a deposit',
    amount: 736,
    day: '2026-10-06',
    look: { tilt: 1 },
    text: `# 云栖酒店
# 结账单
房号 | 1806
入住日期 | 2026-10-04
离店日期 | 2026-10-06
房费 2晚 x 368.00 | 736.00
---
押金 | 1000.00
消费总额 | 736.00
退还押金 | 264.00
打印时间 | 2026-10-06 11:47`,
  },
  {
    name: 'long supermarket slip',
    amount: 431,
    day: '2026-12-12',
    look: { tilt: 2 },
    text: `# 永福超市
2026-12-12 20:18 | 机号 03
---
${longList.join('\n')}
---
数量合计 | 28
合计 | 451.00
优惠券 | 20.00
应付 | 431.00
支付宝 | 431.00
找零 | 0.00`,
  },
  {
    name: 'English café',
    amount: 14.58,
    day: '2026-11-20',
    look: { tilt: -3 },
    text: `# Blue Door Cafe
# 18 Harbour Street
11/20/2026 08:41 AM
---
Flat White | 5.50
Avocado Toast | 8.00
---
Subtotal | 13.50
Tax 8% | 1.08
TOTAL | 14.58
CASH | 20.00
CHANGE | 5.42
# Thank you!`,
  },
  {
    name: 'English restaurant with a tip',
    amount: 74.4,
    day: '2026-12-03',
    look: { tilt: 4, light: 0.5 },
    text: `# The Copper Pot
Table 7 | Guests 2
Dec 3, 2026 19:22
---
Roast Chicken | 24.00
Lamb Stew | 28.00
House Red x2 | 10.00
---
Sub Total | 62.00
Service 20% | 12.40
Amount Due | $74.40
Card ****1127 | $74.40`,
  },
  {
    name: 'payment on the phone',
    amount: 38.5,
    day: '2026-12-09',
    look: {},
    isScreen: true,
    text: `9:41 | 5G 82%
账单详情
# 春风面馆
! -38.50
当前状态 | 支付成功
支付时间 | 2026年12月9日 12:31:08
商品 | 午市套餐
商户全称 | 春风餐饮管理有限公司
支付方式 | 零钱
交易单号 | 4200002291202612098830175526`,
  },
  {
    name: 'payment on the phone with a discount',
    amount: 128,
    day: '2026-11-11',
    look: {},
    isScreen: true,
    text: `22:06 | 4G 37%
# 小鹿童装旗舰店
! -128.00
# 交易成功
订单金额 | 158.00
店铺优惠 | -30.00
付款方式 | 储蓄卡(0912)
商品说明 | 儿童羽绒马甲
创建时间 | 2026-11-11 00:03:12
订单号 | 20261111220014189905`,
  },
  {
    name: 'delivered food',
    amount: 32.8,
    day: '2026-12-14',
    look: {},
    isScreen: true,
    text: `订单已送达
张阿姨麻辣烫(南门店)
麻辣烫 中份 x1 | ¥29.80
酸梅汤 x1 | ¥6.00
打包费 | ¥2.00
配送费 | ¥3.00
满减优惠 | -¥5.00
红包 | -¥3.00
已优惠 ¥8.00 | 实付 ¥32.80
下单时间 | 2026-12-14 18:20
期望时间 | 尽快送达`,
  },
  {
    name: 'taxi',
    amount: 47,
    day: '2026-12-08',
    look: { tilt: -4, crumpled: true },
    text: `# 出租汽车专用发票
车号 | BT-4471
日期 | 2026-12-08
上车 | 22:14
下车 | 22:41
单价 | 2.70元
里程 | 14.2公里
等候 | 00:03:20
金额 | 47.00元`,
  },
  {
    name: 'bakery in the dark, paid from a card',
    amount: 27,
    day: '2026-12-13',
    look: { tilt: 3, light: 0.32 },
    text: `# 麦香烘焙
2026-12-13 19:55
肉松小贝 x2 | 18.00
牛角包 x1 | 12.00
---
原价 | 30.00
会员价 | 27.00
储值卡支付 | 27.00
卡内余额 | 173.00`,
  },
  {
    name: 'greengrocer, crumpled',
    amount: 21.6,
    day: '2026-12-15',
    look: { tilt: -6, crumpled: true },
    text: `# 老王果蔬
2026年12月15日 17:22
砂糖橘 1.5kg | 14.80
西兰花 0.4kg | 6.80
---
合计 | 21.60
收款 | 50.00
找零 | 28.40`,
  },
  {
    name: 'cinema with a day to come',
    amount: 79.8,
    day: '2026-12-10',
    look: {},
    isScreen: true,
    text: `电影票订单
星河影城(人民路店)
场次 | 2026-12-24 19:40
座位 | 6排7座 6排8座
票价 | ¥39.90 x 2
服务费 | ¥0.00
实付款 | ¥79.80
购买时间 | 2026-12-10 14:02`,
  },
  {
    name: 'electricity bill',
    amount: 186.42,
    day: '2026-12-04',
    look: { slant: 12 },
    text: `# 电费缴费凭证
户号 | 3100 8827 5514
户名 | 陈*
账期 | 2026-11-01 至 2026-11-30
本期电量 | 302 度
上期余额 | 12.35
本期电费 | 198.77
实缴金额 | 186.42
缴费时间 | 2026-12-04 20:11`,
  },
  {
    name: 'English payment on the phone',
    amount: 45,
    day: '2026-12-02',
    look: {},
    isScreen: true,
    text: `9:12 | LTE 64%
# Payment successful
! ¥45.00
Merchant | Lotus Noodle House
Original price | ¥50.00
Discount | -¥5.00
Paid with | Balance
Time | 2026-12-02 12:47:33`,
  },
  {
    name: 'small noodle shop, blurred',
    amount: 33,
    day: '2026-12-16',
    look: { tilt: 7, blurred: true },
    text: `# 兰香牛肉面
# 堂食 15号
牛肉面 | 1 | 22.00
卤蛋 | 1 | 3.00
凉拌黄瓜 | 1 | 8.00
共3件 | 合计 33.00元
2026-12-16 12:08:51`,
  },
];

/** Further ones, which it had never seen. */
export const UNSEEN: readonly Slip[] = [
  {
    name: 'convenience store, cash received called so',
    amount: 17.4,
    day: '2026-12-07',
    look: { tilt: 5 },
    text: `# 邻里便利
门店编号 0231 | 2026-12-07 07:48:20
饭团金枪鱼 | 6.90
豆浆 | 4.50
茶叶蛋 x2 | 6.00
---
商品数: 4 | 总额: 17.40
应收: | 17.40
实收: | 20.00
找零: | 2.60`,
  },
  {
    name: 'hairdresser, paid from a stored card',
    amount: 88,
    day: '2026-11-22',
    look: { tilt: -7, light: 0.6 },
    text: `# 剪艺美发沙龙
会员: 李女士 | 技师: 08
项目 | 洗剪吹
原价 | 128.00
折后价 | 88.00
本次消费 | 88.00
卡内剩余 | 612.00
消费时间 | 2026-11-22 15:40`,
  },
  {
    name: 'hospital',
    amount: 146.2,
    day: '2026-10-29',
    look: { slant: 9, tilt: 2 },
    text: `# 市第三人民医院
# 门诊收费票据
姓名 周* | 科室 呼吸内科
诊查费 | 25.00
化验费 | 180.00
西药费 | 96.20
---
合计 | 301.20
统筹支付 | 155.00
个人支付 | 146.20
收费日期 | 2026-10-29`,
  },
  {
    name: 'bubble tea, very tilted and blurred',
    amount: 29,
    day: '2026-12-13',
    look: { tilt: -10, blurred: true },
    text: `# 茶小满
# 取单号 A086
杨枝甘露 大杯 | 18.00
 少冰 三分糖
珍珠奶茶 中杯 | 13.00
---
优惠 | -2.00
合计 | 29.00
下单 2026-12-13 16:05`,
  },
  {
    name: 'parcel',
    amount: 18,
    day: '2026-12-01',
    look: { tilt: 3, crumpled: true },
    text: `# 捷达快递寄件单
运单号 | 7733 2019 8846 01
寄件日期 | 2026-12-01
重量 | 2.4kg
首重 | 12.00元
续重 | 4.00元
保价费 | 2.00元
费用合计 | 18.00元
预计送达 | 2026-12-04`,
  },
  {
    name: 'English grocery with savings and points',
    amount: 31.47,
    day: '2026-12-09',
    look: { tilt: 3 },
    text: `# GREENFIELD MARKET
# Open daily 7-22
09/12/2026 18:03
---
Organic Milk 2L | 4.29
Sourdough | 5.50
Chicken Thighs | 11.98
Olive Oil | 12.70
---
SUBTOTAL | 34.47
SAVINGS | -3.00
TOTAL | 31.47
VISA ****9021 | 31.47
POINTS EARNED | 31
POINTS BALANCE | 2140`,
  },
  {
    name: 'English hotel',
    amount: 412.5,
    day: '2026-11-08',
    look: { slant: 8, light: 0.6 },
    text: `# Harbour View Inn
Guest | J. Miller
Check-in | Nov 6, 2026
Check-out | Nov 8, 2026
Room 2 nights | 375.00
City tax | 37.50
Grand Total | 412.50
Deposit | 100.00
Balance due | 312.50
Printed | Nov 8, 2026 10:12`,
  },
  {
    name: 'transfer to a person',
    amount: 600,
    day: '2026-12-06',
    look: {},
    isScreen: true,
    text: `18:22 | 5G 55%
# 转账-来自零钱
! -600.00
当前状态 | 对方已收钱
转账说明 | 十二月钢琴课
转账时间 | 2026年12月6日 18:20:44
收款时间 | 2026年12月6日 18:21:30
支付方式 | 零钱`,
  },
  {
    name: 'train ticket',
    amount: 553,
    day: '2026-12-05',
    look: {},
    isScreen: true,
    text: `订单详情
上海虹桥 - 北京南
2027年01月22日 | 08:00开
G2次 二等座 05车11F
票价 | ¥553.00
乘车人 | 王*
支付金额 | ¥553.00
支付时间 | 2026-12-05 21:14
订单号 | E882019337`,
  },
  {
    name: 'online order',
    amount: 214.9,
    day: '2026-11-30',
    look: {},
    isScreen: true,
    text: `交易成功
北欧风台灯 | ¥199.00
x1
LED灯泡 两只装 | ¥25.90
x1
商品总价 | ¥224.90
运费 | ¥0.00
店铺优惠 | -¥10.00
实付款 | ¥214.90
创建时间 | 2026-11-30 22:47:19
付款时间 | 2026-11-30 22:47:35
发货时间 | 2026-12-01 09:10:02`,
  },
  {
    name: 'phone bill',
    amount: 99.85,
    day: '2026-12-03',
    look: {},
    isScreen: true,
    text: `# 充值成功
! ¥99.85
充值号码 | 138 1234 5678
面值 | 100元
立减 | 0.15元
到账时间 | 2026-12-03 08:15`,
  },
  {
    name: 'dark barbecue stall',
    amount: 156,
    day: '2026-08-21',
    look: { light: 0.3, tilt: -4 },
    text: `# 胖哥烧烤
台号 7 | 08-21 23:10
羊肉串 | 20串 | 80.00
烤茄子 | 1份 | 18.00
啤酒 | 6瓶 | 48.00
花生毛豆 | 1份 | 12.00
---
小计 | 158.00
抹零 | 2.00
合计 | 156.00`,
  },
  {
    name: 'vet',
    amount: 365,
    day: '2026-12-10',
    look: { tilt: 6, crumpled: true },
    text: `# 暖爪宠物医院
宠物名 | 豆豆
疫苗接种 | 120.00
体内驱虫 | 65.00
血常规 | 180.00
总计 | 365.00
付款方式 | 微信
日期 | 2026/12/10
下次接种 | 2027/12/10`,
  },
  {
    name: 'bookshop without cents',
    amount: 135,
    day: '2026-12-12',
    look: { tilt: 2, blurred: true },
    text: `# 半亩书店
2026.12.12 14:33
小王子 | 35
城市地图集 | 68
钢笔墨水 | 47
合计 3件 | 150
会员九折 | -15
应付 | 135
支付宝 | 135`,
  },
  {
    name: 'invoice',
    amount: 1060,
    day: '2026-11-25',
    look: { slant: 6 },
    text: `# 电子普通发票
发票号码 | 26312000004471983
开票日期 | 2026年11月25日
销售方 | 安居家电维修部
空调清洗 | 1000.00
税率 6% | 税额 60.00
金额 | 1000.00
价税合计(小写) | ¥1060.00`,
  },
  {
    name: 'kindergarten, a thousand with a comma',
    amount: 3280,
    day: '2026-09-01',
    look: { tilt: -3 },
    text: `# 小太阳幼儿园
# 收款收据
学生 | 陈小米
保教费 | 2,800.00
伙食费 | 480.00
合计 | ¥3,280.00
大写 | 叁仟贰佰捌拾元整
2026-09-01`,
  },
];
