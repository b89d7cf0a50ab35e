import { beforeAll, expect, test } from 'vitest';
import type { ParsedReminder } from '../../contract/intent.ts';
import { understand } from './understand.ts';

/** All sentences are said on a Thursday morning. */
const understood = (text: string) => understand(text, '2026-12-17 10:00:00', ['安娜', '小本']);

// Weights that don't fit the code say so here, once.
beforeAll(() => void understood('午饭 30，打车 12'));

/** What is said, and what is read from it or some of that, in rows that have a subject in common. */
function table(
  subject: string,
  read: (text: string) => unknown,
  rows: readonly (readonly [text: string, expected: string | object])[],
) {
  test.each(rows)(`${subject}: %s`, (text, expected) => {
    if (typeof expected === 'string') expect(read(text)).toBe(expected);
    else expect(read(text)).toMatchObject(expected);
  });
}

/** The entries of a sentence: sum, category, and the day and the account where it names them. */
function entries(text: string) {
  const { intent, record, records } = understood(text);
  if (intent !== 'record') return intent;
  return (records ?? [record])
    .map((entry) => {
      const sign = entry?.type === 'income' ? '+' : '-';
      const category = entry?.category_candidates[0]?.name;
      const day = entry?.record_date?.slice(5);
      return [`${sign}${entry?.amount ?? '?'}`, category, day, entry?.account_hint]
        .filter(Boolean)
        .join(' ');
    })
    .join(', ');
}

table('what the app teaches its users', entries, [
  ['昨天打车 38', '-38 交通 12-16'],
  ['记一笔，买菜 35', '-35 买菜'],
  ['吃饭 35，一人一半', '-17.5 餐饮'],
  ['和小满吃饭花了 35，一人一半', '-17.5 餐饮'],
  ['跟大刘吃饭180，AA', '-90 餐饮'],
  ['今天和小王AA，火锅240我付的', '-120 餐饮'],
  ['和小王AA，我花了56', '-56 餐饮'],
  ['记一笔 还款 小满 50 元', '-50 其他支出'],
  ['Taxi yesterday 38', '-38 交通 12-16'],
  ['Record this — groceries 35', '-35 买菜'],
  ['Dinner with Xiaoman, 35, half each', '-17.5 餐饮'],
]);

table('what is only spoken of is no entry', entries, [
  ['房租涨了200', 'unknown'],
  ['Rent went up by 100', 'unknown'],
  ['工资少发了300', 'unknown'],
  ['奶奶给孩子买鞋花了260，不用我们出', 'unknown'],
  ['Refinanced, new payment is 1,640', 'unknown'],
  ['The plumber wants 350, should I pay him?', 'unknown'],
  ['手机3000块，要不要买', 'unknown'],
  ['股票涨了500', '+500 理财收益'],
  ['退休金少发了200，发了3600', '+3600 工资'],
  ['油价涨了，加了200', '-200 加油'],
  ['lunch 30, should I record it?', '-30 餐饮'],
]);

table('what is taken on credit or borrowed is owed', (text) => understood(text).help?.told ?? '', [
  ['欠批发市场老刘货款1800', { name: '批发市场老刘', amount: 1800, direction: 'in' }],
  ['老李赊账120', { name: '老李', amount: 120, direction: 'out' }],
  ['在小卖部赊了50', { name: '小卖部', amount: 50, direction: 'in' }],
  ['I borrow 200 from Li Wei', { name: 'Li Wei', amount: 200, direction: 'in' }],
  ['she owe me 60 for the ticket', { name: 'she', amount: 60, direction: 'out' }],
  ['I owe the dentist 230', { name: 'the dentist', amount: 230, direction: 'in' }],
]);

table('who signs somebody up pays for it, unlike who refunds it', entries, [
  ['妈妈给我报了驾校，3800', '-3800 教育'],
  ['公司给报了300', '+300 退款'],
  ['给客人便宜了5块，收了95', '+95 营业收入'],
  ['老客户充值500送50', '+500 营业收入'],
  ['工地上结了8000工钱，给工友分了3000', '+8000 工资, -3000 居住'],
]);

table(
  'questions that were answered for other days or people',
  (text) => understood(text).query ?? '',
  [
    ['What did I spend at Target since Thanksgiving', { from: '2026-11-26', keyword: 'Target' }],
    ['我俩这个月谁花得多', { keyword: '安娜、小本', who: null }],
    ['上个月店里进了多少货', { keyword: '进货', type: null }],
  ],
);

test('what is still to be paid, or goes onto a calendar, is to be remembered', () => {
  const reminder = (text: string) => understood(text).reminder;
  expect(reminder('牙医那边还要交2000尾款')).toMatchObject({ action: 'create', amount: 2000 });
  expect(reminder("add mom's visit to my calendar on Friday")).toMatchObject({
    action: 'create',
    title: "mom's visit",
    remind_at: '2026-12-18 09:00',
  });
});

table('cards are repaid, whoever of the home has them', (text) => understood(text).help?.id ?? '', [
  ['媳妇信用卡这期还了2860', 'cards'],
  ['招行卡这期还了500', 'cards'],
  ['老王还了300', 'debts'],
]);

table('a part is never taken for the whole', entries, [
  ['Costco run 187.43 but 40 of that was for my sister', '-187.43 买菜'],
  ['Dad covered half of the 1,200 repair', '-600 居住'],
  ['Dad paid me half of the 1200 repair', '+600 其他收入'],
  ['we are three people, dinner 90, every person 30', '-30 餐饮'],
  ['dinner 90, 30 each', '-90 餐饮'],
  ["Mom's birthday dinner, 210 with tip, my brother paid half", '-105 餐饮'],
]);

test('a currency that is named once holds for the whole English sentence', () => {
  const currencies = (text: string) => understood(text).records?.map(({ currency }) => currency);
  expect(currencies('coffee $5, bagel 3')).toEqual(['USD', 'USD']);
  expect(currencies('Taxi $20 and tea 15 yuan')).toEqual(['USD', undefined]);
});

test('what is to be paid by today is still to be paid', () => {
  const { reminder } = understood('17号前交房租3000');
  expect(reminder).toMatchObject({ title: '交房租', amount: 3000 });
  expect(entries('三天前交的水费80')).toBe('-80 水电 12-14');
  const onDay = understood('Can you remember me pay the internet on 28').reminder;
  expect(onDay).toMatchObject({ amount: null, remind_at: '2026-12-28 09:00' });
});

table('a bill that the phone read by itself', entries, [
  ['通达加油站 2026-11-15 300', '-300 加油 11-15'],
  ['2026-12-08 47', '-47 12-08'],
]);

table('sums as they are said and written', entries, [
  ['那个，嗯，早饭两块五', '-2.5 餐饮'],
  ['瑞幸9块9', '-9.9 零食饮品'],
  ['中午跟同事吃面一百零五', '-105 餐饮'],
  ['装修付了3万5', '-35000 居住'],
  ['打车三十八快', '-38 交通'],
  ['百来块买了双拖鞋', '-100 服装鞋帽'],
  ['1,280 的外套', '-1280 服装鞋帽'],
  ['物业费贰佰叁拾元', '-230 物业'],
  ['买菜 23。5', '-23.5 买菜'],
  ['燃气费一百六十三点八', '-163.8 燃气'],
  ['打车12块半', '-12.5 交通'],
  ['利息到账2块07', '+2.07 理财收益'],
  ['喺茶餐廳食咗個飯，58蚊', '-58 餐饮'],
  ['電費繳了一萬兩千三', '-12300 水电'],
  ['房贷1万4千6', '-14600 居住'],
  ['早饭六，午饭十八', '-6 餐饮, -18 餐饮'],
  ['托管一月900', '-900 教育'],
  ['在日本买药妆花了5000日元', '-5000 美妆个护'],
  ['coffee $4', '-4 零食饮品'],
  ['curtains a hundred and nineteen', '-119 购物'],
  ['cinema 12,50', '-12.5 电影演出'],
  ['tuition was two and a half grand', '-2500 教育'],
  ['cough drops three pounds eight', '-3.08 药品'],
  ['new sofa 6 450 kr', '-6450 购物'],
  ['scooter repair 1 million 3', '-1300000 交通'],
  ['lunch 14 francs 50', '-14.5 餐饮'],
  ['school fees 1,45,000', '-145000 教育'],
  ['nursery for October 1,120', '-1120 教育'],
  ['filled up the van, three forty', '-340 加油'],
  ['orange juice three forty', '-3.4 零食饮品'],
]);

table('a sum and a day that is over', entries, [
  ['a week ago today, gutter cleaning 70', '-70 居住 12-10'],
  ['bought pumpkins on Halloween, 15', '-15 买菜 10-31'],
  ['electricity 230 on Dec 5', '-230 水电 12-05'],
  ['rent 6500 on the 1st', '-6500 居住 12-01'],
  ['gym 200 on 12/14', '-200 娱乐 12-14'],
  ['房租4500 1号', '-4500 居住 12-01'],
  ['刚想起来昨晚买了烟25', '-25 烟酒 12-16'],
  ['去年国庆旅游花了8000', '-8000 旅行 10-07'],
  // What is still to be paid, or for which only the bill is old.
  ['rent 6500 is due on the 1st', 'reminder'],
  ['kindergarten 3000 on Dec 30', 'reminder'],
  ['每月1号房贷6200', 'reminder'],
  ['去年的车险2800', '-2800 其他支出'],
]);

table('numbers that are no money', entries, [
  ['买冰箱2618', '-2618 购物'],
  ['618囤的纸巾 59', '-59 日用百货'],
  ['沙发1688', '-1688 购物'],
  ['电影《三体2》票 35', '-35 电影演出'],
  ['给表弟300，他考上大学了', '-300 人情'],
  ['炒饭15，没要可乐', '-15 餐饮'],
  ['去12楼开会打车花了20', '-20 交通'],
  ['买了2个西瓜', '-? 买菜'],
  ['5G套餐59', '-59 通讯'],
  ['7-11买水 6', '-6 零食饮品'],
  ['iPhone 15 手机壳 39', '-39 购物'],
  ['坐3号线 4', '-4 交通'],
  ['三个人吃饭花了180', '-180 餐饮'],
  ['买手机6000分12期', '-6000 购物'],
  ['早上8点30打车25', '-25 交通'],
  ['中午盒饭25盒饭钱', '-25 餐饮'],
  ['楼下买3瓶水9元', '-9 零食饮品'],
  ['晚上9盒饭', '-9 餐饮'],
  ['701房 水费 56', '-56 水电'],
  ['301电费80、302电费95', '-80 水电, -95 水电'],
  ['双十一买的化妆品 560', '-560 美妆个护 11-11'],
  ['吃了一碗18', '-18 餐饮'],
  ['买了几个橙子16.8', '-16.8 买菜'],
  ['两块豆腐六块钱', '-6 买菜'],
  ['香皂三块12元', '-12 日用百货'],
  ['毛笔一支60，宣纸两刀90', '-60 日用百货, -90 日用百货'],
  ['字典一本70 西瓜两个 19', '-70 书籍, -19 买菜'],
  ['面膜三片18，牙刷9', '-18 美妆个护, -9 日用百货'],
  ['pizza for the three of us, £38', '-38 餐饮'],
  ['lunch for three was 54', '-54 餐饮'],
  ['pizza for two £26', '-26 餐饮'],
  ['dinner for two eighty four', '-84 餐饮'],
  ['bought 3 tickets for 120', '-120 电影演出'],
  ['beer 6 cans 14', '-14 烟酒'],
  ['3 teas 2 muffins, 18', '-18 零食饮品'],
  ['sushi, three rolls one soup 31.50', '-31.5 餐饮'],
  ['coffee table 95, lamp 30', '-95 购物, -30 购物'],
  ['chairs, 24 seats, 360', '-360 购物'],
  ['chai 20 biscuits 3 packets 45', '-20 零食饮品, -45 零食饮品'],
  ['mattress 160 x 200, 380', '-380 购物'],
  ['2 pounds of cherries 9', '-9 买菜'],
  ['juice 2 packets 30, bread 1 packet 25', '-30 零食饮品, -25 买菜'],
  ['订单号 20261198 已发货', 'unknown'],
  ['my wifi password is 99887766', 'unknown'],
  ['房号 1204 水费 86', '-86 水电'],
  ['帮我算一下 128+256', 'unknown'],
  ['coffee 35.555', '-35.56 零食饮品'],
]);

table('sums beside the one that was paid', entries, [
  ['给了100找回65买早饭', '-35 餐饮'],
  ['原价300打完折180买了件外套', '-180 服装鞋帽'],
  ['外卖满200减30付了170', '-170 餐饮'],
  ['拔牙600医保报了200', '-600 医疗'],
  ['看病花了500，医保报了300', '-500 医疗'],
  ['买菜花了60比昨天贵了10块', '-60 买菜'],
  ['给狗剪毛 比我理发还贵 八十', '-80 宠物'],
  ['打车15块平时都是12', '-15 交通'],
  ['充500送50的洗车卡', '-500 交通'],
  ['用了10块优惠券外卖实际付了23', '-23 餐饮'],
  ['外套标价899减了100', '-799 服装鞋帽'],
  ['看中条裙子560没舍得买，买了双袜子12', '-12 服装鞋帽'],
  ['修车要了六百多，准确说是632', '-632 交通'],
  ['房东退押金到账900，扣了50', '+850 退款'],
  ['缆车单程45 往返80', '-80 旅行'],
  ['3600的空调2999拿下', '-2999 购物'],
  ['拉面18 加蛋3块', '-21 餐饮'],
  ['退鞋，原价320，扣运费12，退回308', '+308 退款'],
  ['买菜花了七十多，看了小票是73', '-73 买菜'],
  ['电费这个月188，上个月才120', '-188 水电'],
  ['洗衣机先交300定金，尾款1500送货再给', '-300 购物'],
  ['修车花了800，其中机油300', '-800 交通'],
  ['羽绒服挂880，最后便宜到700', '-700 服装鞋帽'],
  ['输液1800，医保支付1100，个人承担700', '-700 医疗'],
  ['买鸡蛋拿了50，找补22', '-28 买菜'],
  ['带了300去买菜，花掉85，还剩215', '-85 买菜'],
  ['修车300外加工时费80', '-380 交通'],
  ['they wanted 120 for the haircut, I paid 95', '-95 美妆个护'],
  ['haircut 40 plus a 5 tip, 45 all in', '-45 美妆个护'],
  ['bus: handed over a twenty, 13 change', '-7 交通'],
  ['taxi 18 plus 3 tip', '-21 交通'],
  ['groceries 60 minus a 5 voucher', '-55 买菜'],
  ['shoes were 80 but I got them for 55', '-55 服装鞋帽'],
  ['tickets for the train 30, no wait 35', '-35 长途票'],
  ['gasoline 95, full tank for 71', '-71 加油'],
  ['laptop 900, was 1200', '-900 购物'],
  ['haircut 28, 32 with tip', '-32 美妆个护'],
  ['electricity 74, last month 95', '-74 水电'],
  ['sofa at half price, normally 900', '-450 购物'],
  ['bus 3, it was 2 last week', '-3 交通'],
  ['butcher 65, 20 of it for sausages', '-65 买菜'],
  ['bread 3, two cheeses 9, so 12', '-12 买菜'],
  ['power 88 this month, last month it was 71', '-88 水电'],
  ['textbook 40 (new 95)', '-40 书籍'],
  ['gave the driver 50 and he gave me 18 back', '-32 交通'],
  ['I spent sixty no seventy on fish', '-70 买菜'],
]);

table('what one costs, and how many there were', entries, [
  ['婚礼随份子两家各800', '-1600 人情'],
  ['聚餐两家各800', '-800 餐饮'],
  ['我和老公带两个娃去水上乐园，每人90', '-360 旅行'],
  ['带三个娃打流感疫苗 一个娃138', '-414 医疗'],
  ['给三个护工大姐各买了一条围巾，45一条', '-135 服装鞋帽'],
  ['me mum and auntie Jean had our nails done, 30 each', '-90 美妆个护'],
  ['ice skating two adults one toddler, 14 per person', '-42 娱乐'],
  ['苹果5块一斤买了3斤', '-15 买菜'],
  ['霸王茶姬18两杯36', '-36 零食饮品'],
  ['打印了二十页，一页五毛，收了我十块', '-10 教育'],
  ['房租每月2200，交了半年', '-13200 居住'],
  ['给爸妈各买了件毛衣，一件260', '-520 服装鞋帽'],
  ['酸奶一盒6一盒8', '-14 零食饮品'],
  ['给三个外甥压岁钱每人200', '-600 红包'],
  ['场地费五十一小时 打了两小时', '-100 娱乐'],
  ['硬盘两块，一块430', '-860 购物'],
  ['橡皮两块钱一块，拿了四块', '-8 日用百货'],
  ['橙子15块4斤，称了8斤', '-30 买菜'],
  ['买了三张20块的电影票', '-60 电影演出'],
  ['瑜伽课12节960，一节才80', '-960 娱乐'],
  ['车位一个月280，交了半年1680', '-1680 停车'],
  ['2 nights at a hotel, 80 a night', '-160 酒店'],
  ['4 muffins at 2.25', '-9 零食饮品'],
  ['Cinema, 11 each, we were 3 people', '-33 电影演出'],
  ['parking 4 an hour, stayed 3 hours', '-12 停车'],
  ['potatoes 12 sacks, 9 euros the sack', '-108 买菜'],
  ['cinema tickets 17 and 17', '-34 电影演出'],
  ['swimming 2 x £7', '-14 娱乐'],
  ['kayaks 12 an hour, 36', '-36 娱乐'],
  ['hotel 300 for two nights, so 150 a night', '-300 酒店'],
  ['wine tasting 25pp, 2 of us', '-50 烟酒'],
  ['swimming 8 a day x 3', '-24 娱乐'],
  ['phone 20 a month for 24 months', '-20 通讯'],
  ['cinema for me and the two boys, 45 each', '-135 电影演出'],
  ['给儿子和女儿买鞋，每双199', '-398 服装鞋帽'],
  // Only the user knows how many they are.
  ['ice lollies for the kids, 1.50 each', '-? 零食饮品'],
]);

table('bills that are shared', entries, [
  ['四个人AA一共320每人80', '-80 餐饮'],
  ['五个人吃烤鱼一共325，AA', '-65 餐饮'],
  ['唱歌包厢360，四个人平摊每人90', '-90 娱乐'],
  ['我那份42，一桌总共126', '-42 餐饮'],
  ['烧烤258，三个人平分，我出86', '-86 餐饮'],
  ['唱歌268，我跟小陈一起去的，我付了134', '-134 娱乐'],
  ['跟同事吃饭花了356，我转了89', '-89 餐饮'],
  ['pizza came to 48, split 3 ways', '-16 餐饮'],
  ['a quarter of the 200 gas bill', '-50 燃气'],
  ['dinner 96 split by four', '-24 餐饮'],
  ['paid half the gas bill, 38', '-38 燃气'],
  ['lunch with three friends 88, 22 each', '-22 餐饮'],
  ['dinner was 130, work covers 90 so I paid 40', '-40 餐饮'],
]);

table('several entries in one sentence', entries, [
  ['盐3 米65', '-3 买菜, -65 买菜'],
  ['中午牛肉面16晚上点了个外卖28', '-16 餐饮, -28 餐饮'],
  ['shampoo 14 box cutter 8', '-14 日用百货, -8 日用百货'],
  ['stamps 7 pound cake 15 newspaper 2', '-7 其他支出, -15 零食饮品, -2 书籍'],
  ['拖鞋20 毛巾15', '-20 服装鞋帽, -15 日用百货'],
  ['羊肉粉一碗14 卤蛋2', '-14 餐饮, -2 餐饮'],
  ['打车去医院二十一回来坐公交两块', '-21 交通, -2 交通'],
  ['买了两盒水果，一盒葡萄30一盒橘子22', '-30 买菜, -22 买菜'],
  ['螺丝刀花了16 老张那儿磨刀花了8', '-16 日用百货, -8 其他支出'],
  ['打车大概30 午饭25', '-30 交通, -25 餐饮'],
  ['午饭30 打车实付20', '-30 餐饮, -20 交通'],
  ['老婆工资7000，我的5600', '+7000 工资, +5600 工资'],
  ['今天花了95，买菜60，打车35', '-60 买菜, -35 交通'],
  ['红包给外甥100，侄子200，表妹300', '-100 红包, -200 红包, -300 红包'],
  ['烟两条一共380，酒两瓶一共260', '-380 烟酒, -260 烟酒'],
  ['茅台一瓶1500，花生两包共18', '-1500 烟酒, -18 零食饮品'],
  ['买袜子花了20 买灯泡花了25', '-20 服装鞋帽, -25 日用百货'],
  ['早饭8 午饭25 晚饭40', '-8 餐饮, -25 餐饮, -40 餐饮'],
  ['买菜花了35打车20', '-35 买菜, -20 交通'],
  ['35买菜 20打车', '-35 买菜, -20 交通'],
  ['买了50的肉和30的水果', '-50 买菜, -30 买菜'],
  ['苹果10香蕉15一共25', '-10 买菜, -15 买菜'],
  ['煎饼8块加肠2块，一共10块', '-10 餐饮'],
  ['买菜35.5，打车12，共47.5', '-35.5 买菜, -12 交通'],
  ['coffee 3 bagel 4', '-3 零食饮品, -4 餐饮'],
  ['spent 12 on books and 5 on stamps', '-12 书籍, -5 其他支出'],
  ['bread 3, milk 2, soap 4, total 9', '-9 买菜'],
  ['40 for the bus card, 25 for petrol', '-40 交通, -25 加油'],
  ['both salaries are in, 2,300 and 1,950', '+2300 工资, +1950 工资'],
  ['16 lunch 4 bus', '-16 餐饮, -4 交通'],
  ['sold two old lamps, one for 30 and the other one for 45', '+30 其他收入, +45 其他收入'],
  ['tram 3, ice cream 5, tram back 3', '-3 交通, -5 零食饮品, -3 交通'],
  ['lunch 12.5 and coffee 4', '-12.5 餐饮, -4 零食饮品'],
  ['errands: 5 parking, 3.80 coffee, 12 for a birthday card', '-5 停车, -3.8 零食饮品, -12 送礼'],
  ['soup was 9, then cake which was 6.5, tea 3', '-9 餐饮, -6.5 零食饮品, -3 零食饮品'],
  // That they add up is chance.
  ['coffee 2 taxi 8 lunch 10', '-2 零食饮品, -8 交通, -10 餐饮'],
  // What a part leaves out was said before it.
  ['school shoes 45 for Leo, 38 for Mia', '-45 服装鞋帽, -38 服装鞋帽'],
  ['一楼租金收了1500，二楼1300', '+1500 其他收入, +1300 其他收入'],
  ['sold the pram 90, the cot 60', '+90 其他收入, +60 其他收入'],
  ['wages 900, groceries 50', '+900 工资, -50 买菜'],
  ['退了件羽绒服退款499，重新买了599', '+499 退款, -599 服装鞋帽'],
  // What follows begins like a unit.
  ['奶茶12 点心8', '-12 零食饮品, -8 零食饮品'],
  ['油条4 万能胶6', '-4 餐饮, -6 日用百货'],
  ['早上地铁4块晚上地铁4块', '-4 交通, -4 交通'],
  ['早饭6块 三明治35块', '-6 餐饮, -35 餐饮'],
  ['lunch 12 day pass 9', '-12 餐饮, -9 交通'],
  ['发工资8000，转了3000到余额宝', '+8000 工资'],
]);

table('the category of an entry, which is mostly named last', entries, [
  ['打车去医院 30', '-30 交通'],
  ['打车去医院看病花了300', '-300 医疗'],
  ['淘宝买衣服 199', '-199 服装鞋帽'],
  ['狗狗打疫苗 120', '-120 宠物'],
  ['演唱会门票1280', '-1280 电影演出'],
  ['小郝 200', '-200'],
  ['水果店买车厘子199', '-199 买菜'],
  ['美团外卖 27.8', '-27.8 餐饮'],
]);

table('money that comes in, and what only sounds like it', entries, [
  ['老公发工资九千五', '+9500 工资'],
  ['收到奶奶红包600', '+600 红包'],
  ['给侄子发红包200', '-200 红包'],
  ['昨天给老公发红包100', '-100 红包 12-16'],
  ['给婆婆红包 1000', '-1000 红包'],
  ['老公给我发红包100', '+100 红包'],
  ['大姑给孩子包了个红包200', '+200 红包'],
  ['朋友还钱200', '+200 其他收入'],
  ['修水管师傅收了150', '-150 居住'],
  ['给爸妈转了2000生活费', '-2000 人情'],
  ['淘宝退货退了129', '+129 退款'],
  ['给保姆发工资 6000', '-6000 其他支出'],
  ['出差高铁 553 可以报销', '-553 长途票'],
  ['got paid 5200 today', '+5200 工资'],
  ['40 from Sarah for the tickets', '+40 其他收入'],
  ['12 from Greggs for lunch', '-12 餐饮'],
  ['the landlord returned my deposit, 900', '+900 退款'],
  ['客户先付了800定金', '+800 营业收入'],
  ['发工资 小李5000', '-5000 其他支出'],
]);

table('parts of one sentence', entries, [
  // They go the same way unless they say otherwise.
  ['打车去32回来28', '-32 交通, -28 交通'],
  ['salary 3000 rent 1100', '+3000 工资, -1100 居住'],
  ['卖旧手机800 买新的3200', '+800 其他收入, -3200 购物'],
  // A part is taken off its whole.
  ['工资发了9300其中奖金800', '+8500 工资, +800 奖金'],
  ['spent 60 on groceries, 15 of it on wine', '-45 买菜, -15 烟酒'],
  ['超市花了100，其中酒30', '-70 日用百货, -30 烟酒'],
  ['月供5230，其中利息3100', '-5230 其他支出'],
  // What cost nothing takes no other sum with it.
  ['手机膜19壳子35快递费没要', '-19 购物, -35 购物'],
  ['牛奶12面包8袋子没要', '-12 零食饮品, -8 零食饮品'],
  ['裙子299，没买', 'unknown'],
]);

/** Whether money was spent or came in, and how much. */
const paid = (text: string) =>
  entries(text)
    .split(', ')
    .map((entry) => entry.split(' ')[0])
    .join(' ');

table('who paid whom', paid, [
  ['工资1200小费300', '+1200 +300'],
  ['房租收了3200 水电收了150', '+3200 +150'],
  ['兼职工资600加班补了120', '+600 +120'],
  ['工资6800，扣了社保500', '+6800 -500'],
  ['押金退了1800，扣了200', '+1600'],
  ['刚收到楼下李婶的水费36', '+36'],
  ['收小李饭钱35', '+35'],
  ['收了室友网费50', '+50'],
  ['收学生学费800', '+800'],
  ['给小李饭钱35', '-35'],
  ['奶奶给老三包了1000红包', '+1000'],
  ['麻麻给了一百', '+100'],
  ['给奶奶包了800红包', '-800'],
  ['lunch money 20 from dad', '+20'],
  ['My boss paid me 1500', '+1500'],
  ['给顾客退款60', '-60'],
  ['让我做蛋糕付了150', '+150'],
  ['李阿姨付了200定金', '+200'],
  ['医生收了挂号费50', '-50'],
  ['gave the cleaner her pay 60', '-60'],
  ['refunded a customer 30', '-30'],
  ['保险给报了320', '+320'],
  ['11月的工资8000发了', '+8000'],
  ['Split with Sam, pizza 90', '-45'],
  ['split taxi 30 with Ann', '-15'],
  ['split dinner 60 with Tom and Nina', '-20'],
  ['dinner 60 split with Tom, Nina and my sister', '-15'],
  ['split the 60 dinner between me, Tom and Nina', '-20'],
  ['split dinner 120 three ways', '-40'],
  ['Dinner was 60 but I had a 10 voucher', '-50'],
  ['爆米花35', '-35'],
]);

table('what came to nothing, and what a repayment cost', understood, [
  ['买了件羽绒服399又退了', { help: { id: 'returned' } }],
  ['bought a lamp for 40 and returned it', { help: { id: 'returned' } }],
  ['昨天买的羽绒服退了399', { record: { type: 'income', amount: 399 } }],
  [
    '借呗还了1000 利息23',
    { record: { type: 'expense', amount: 23 }, secondary: { text: '借呗还了1000', amount: 1000 } },
  ],
  ['白条还了300利息2', { record: { amount: 2 }, secondary: { text: '白条还了300', amount: 300 } }],
]);

table('the day of an entry', entries, [
  ['明天午饭30', '-30 餐饮 12-18'],
  ['买了明天的午饭30', '-30 餐饮'],
  ['lunch tomorrow 30', '-30 餐饮 12-18'],
  ['上周六看电影两张票90', '-90 电影演出 12-12'],
  ['3号交的房租4500', '-4500 居住 12-03'],
  ['上个月的水费 45.6', '-45.6 水电 11-30'],
  ['8月电费 186', '-186 水电'],
  ['订了23号回家的机票890', '-890 长途票'],
  ['12.15买菜56.3', '-56.3 买菜 12-15'],
  ['12/5 买菜 60', '-60 买菜 12-05'],
  ['琴晚打边炉300', '-300 餐饮 12-16'],
  ['明日方舟 648', '-648 娱乐'],
  ['昨个儿打车30', '-30 交通 12-16'],
  ['rent 900 paid on 5', '-900 居住 12-05'],
  ['train ticket for Saturday 34', '-34 长途票'],
  ['昨天午饭20晚饭35今天打车12', '-20 餐饮 12-16, -35 餐饮 12-16, -12 交通'],
  ['昨天买菜46，今天52', '-46 买菜 12-16, -52 买菜'],
  ['打车20吃饭30都是昨天的', '-20 交通 12-16, -30 餐饮 12-16'],
  ['taxi 12 and dinner 30 last night', '-12 交通 12-16, -30 餐饮 12-16'],
  ['lunch 12 on Monday, taxi 20 today', '-12 餐饮 12-14, -20 交通'],
]);

table('the account of an entry', entries, [
  ['刷招行信用卡买了冰箱 3299', '-3299 购物 招行信用卡'],
  ['吃饭56微信支付', '-56 餐饮 微信'],
  ['微信群里买水果 30', '-30 买菜'],
  ['公交卡充了100', '-100 交通'],
  ['打车23 刷的我妈的亲情卡', '-23 交通 亲情卡'],
  ['工资8500，打到甘肃银行了', '+8500 工资 甘肃银行'],
  ['在招行门口吃面 15', '-15 餐饮'],
  ['petrol 50 from UBA', '-50 加油 UBA'],
  ['petrol 50, Halifax', '-50 加油 Halifax'],
  ['petrol to Halifax 50', '-50 加油'],
  ['中信卡吃饭128', '-128 餐饮 中信'],
  ['公户付了房租5000', '-5000 居住 公户'],
  ['paid the water bill with the Chase, 64', '-64 水电 Chase'],
  ['Monzo: lunch 14', '-14 餐饮 Monzo'],
  ['lunch 12 cash, taxi 20 Visa', '-12 餐饮 cash, -20 交通 Visa'],
  ['salary 3200 went into my HSBC savings', '+3200 工资 HSBC savings'],
  ['晚饭微信付了50 现金30', '-50 餐饮 微信, -30 餐饮 现金'],
  // What was taken back in the same breath counts for the thing that it names.
  ['今天买菜35，打车12，不对，买菜是53', '-53 买菜, -12 交通'],
  ['买菜35，打车18，说错了，打车28', '-35 买菜, -28 交通'],
  ['taxi 18 and lunch 35, no, taxi was 28', '-28 交通, -35 餐饮'],
  ['I spent 18 on a taxi and 35 on lunch, sorry, the taxi was 28', '-28 交通, -35 餐饮'],
  ['lunch 30 with Wang from ICBC', '-30 餐饮'],
  ['lunch 30, no wait, lunch was 35', '-35 餐饮'],
  ['晚饭50，打车20，都是昨天微信付的', '-50 餐饮 12-16 微信, -20 交通 12-16 微信'],
]);

test('the words of an entry stay in the characters in which they were written', () => {
  expect(understood('停車場 28 蚊').record).toMatchObject({ amount: 28, remark: '停車場' });
});

test.each([
  ['把昨天的午饭删掉', '午饭', '12-16', null],
  ['把昨天打车那笔18删掉', '打车', '12-16', 18],
  ['删除买菜的35', '买菜', null, 35],
  ['那笔80的停车费不要了', '停车费', null, 80],
  ['我刚才记的35不要了', null, null, 35],
  ['刚才那笔不要了', null, null, null],
  ['上一笔记重复了', null, null, null],
  ['Delete the lunch entry', 'lunch', null, null],
  ["remove yesterday's taxi", 'taxi', '12-16', null],
  ['delete the 150 I paid for the art class', 'art class', null, 150],
])('an entry is voided where it stands: %s', (said, hint, day, amount) => {
  const { intent, help, correct } = understood(said);
  expect({ intent, id: help?.id, go: help?.go }).toEqual({
    intent: 'help',
    id: 'void',
    go: 'records',
  });
  expect(correct).toMatchObject({
    target_hint: hint,
    target_date: day && `2026-${day}`,
    old_amount: amount,
  });
});

test('what parents give came in, whatever it is for', () => {
  for (const text of ['妈妈给我转了500', '老妈给了我两千让我买衣服', 'mum sent me 50 for shoes']) {
    expect(understood(text).record?.type, text).toBe('income');
  }
});

test('who wants to share costs with friends learns how, and where', () => {
  const said = [
    '建个搭子',
    '我想开个青岛团',
    '开团',
    'AA',
    'start a group',
    'split the bill with friends',
  ];
  for (const text of said) {
    expect(understood(text), text).toMatchObject({ help: { id: 'groups', go: 'group-create' } });
  }
  for (const text of ['团建花了300', '美团外卖30', '明天开团会']) {
    expect(understood(text).help, text).toBeFalsy();
  }
});

test('foreign money keeps its currency, and a shared bill its whole sum', () => {
  expect(understood('Netflix $15.99').record).toMatchObject({ amount: 15.99, currency: 'USD' });
  expect(understood('在东京吃拉面1200日元').record).toMatchObject({
    amount: 1200,
    currency: 'JPY',
  });
  // Entries can't be in these: the app asks what they were in yuan.
  expect(understood('打车£11').record).toMatchObject({ currency: 'GBP', remark: '打车 £11' });
  expect(understood('在曼谷打车150泰铢').record).toMatchObject({ amount: 150, currency: '泰铢' });
  expect(understood('吃饭 35，一人一半').record).toMatchObject({ amount: 17.5, share_of: 35 });
});

test('each of several entries keeps the words that tell of it', () => {
  const remarks = (text: string) => understood(text).records?.map(({ remark }) => remark);
  expect(remarks('早饭8块，地铁4块，午饭25')).toEqual(['早饭', '地铁', '午饭']);
  expect(remarks('刚才打车28 还有奶茶12')).toEqual(['打车', '奶茶']);
  expect(remarks('昨天买菜花了35打车20')).toEqual(['买菜', '打车']);
  expect(remarks('spent 30 on lunch and 4 on coffee yesterday')).toEqual(['lunch', 'coffee']);
  expect(remarks('水费61和电费188都交了')).toEqual(['水费', '电费']);
  // The card asks what it was in yuan.
  expect(remarks('taxi to the port AED 31, tea AED 4')).toEqual([
    'taxi to the port AED 31',
    'tea AED 4',
  ]);
});

test.each([
  ['冰箱原价3200，磨了半天2800拿下', '冰箱'],
  ['the boots were 90, got them for 60', 'boots'],
  ["last night's pizza 31", 'pizza'],
  ['Dinner with Ana 64, put it on the Visa', 'Dinner with Ana'],
  ['修鞋15，现金给的', '修鞋'],
  // Who it was may matter.
  ['午饭30，和客户', '午饭 和客户'],
  ['外婆微信转了五百，给孩子买书', '外婆微信转了 给孩子买书'],
])('the remark of %s tells what it was for, not how it was paid', (text, remark) => {
  expect(understood(text).record?.remark).toBe(remark);
});

test('a reminder behind a spending is named beside it', () => {
  expect(understood('午饭30，打车20，另外提醒我明天交电费')).toMatchObject({
    records: [{ amount: 30 }, { amount: 20 }],
    secondary: { text: '提醒我明天交电费' },
  });
  expect(understood('午饭30，另外提醒我明早交房租3000')).toMatchObject({
    record: { amount: 30 },
    secondary: { kind: 'reminder', text: '提醒我明早交房租3000', amount: 3000 },
  });
  // With its day, and with what was said before the words that ask for it.
  for (const [text, more] of [
    ['午饭30明天提醒我交电费', '明天提醒我交电费'],
    ['牙医200，过两周要复查，提醒我', '过两周要复查，提醒我'],
    ['petrol 1,050 and remind me tomorrow to pay it', 'remind me tomorrow to pay it'],
  ]) {
    expect(understood(text ?? '').secondary?.text).toBe(more);
  }
  expect(understood('打车38 去医院').secondary).toBeNull();
  expect(understood('欠物业900，后天提醒我交').intent).toBe('reminder');
});

test.each([
  ['每周一早上八点提醒我倒垃圾', 'weekly:1'],
  ['Remind me to take out the trash every Monday at 8am', 'weekly:1'],
  ['每天晚上九点提醒我吃药', 'daily'],
  ['每月31号上午十点提醒我交房租', 'monthly:31'],
  ['每个月5号提醒我交房租', 'monthly:5'],
  ['明早八点提醒我交电费', null],
  ['remind me on the first of every month to pay the rent', 'monthly:1'],
  ['每月最后一天提醒我盘点', 'monthly:31'],
  ['逢周六早上九点提醒我大扫除', 'weekly:6'],
  ['以后周三晚上都叫我倒垃圾', 'weekly:3'],
  // Reminders know no rule for it.
  ['每两周提醒我给猫剪指甲', null],
])('how often a reminder comes: %s', (text, rule) => {
  expect(understood(text).reminder?.recur_rule).toBe(rule);
});

test('the hour of a reminder is a guess wherever none was said', () => {
  const isGuess = (text: string) => understood(text).reminder?.time_guessed;
  expect(['每三天浇一次花', '记得买电池', '明天交电费'].map(isGuess)).toEqual([true, true, true]);
  expect(['半小时后关火', '下周早上九点交表'].map(isGuess)).toEqual([false, false]);
});

/** A reminder as "12-18 08:00 交话费", with "?" for what has to be asked for. */
function reminder(text: string) {
  const { intent, reminder: parsed } = understood(text);
  if (intent !== 'reminder' || !parsed) return intent;
  const { title, remind_at, time_guessed, amount, for_partner } = parsed as ParsedReminder;
  const [day = '?', time] = remind_at?.slice(5).split(' ') ?? [];
  return [
    day,
    time_guessed || !time ? '' : time,
    title,
    amount && `¥${amount}`,
    for_partner && 'partner',
  ]
    .filter(Boolean)
    .join(' ');
}

table('reminders as the app teaches them', reminder, [
  ['明早八点交话费', '12-18 08:00 交话费'],
  ['记一下，周五晚上去拿快递', '12-18 拿快递'],
  ['周五提醒我取快递', '12-18 取快递'],
  ['提醒我交话费 100', '? 交话费 ¥100'],
  ['给爸妈打个电话', '? 给爸妈打个电话'],
  ['Pay the phone bill at 8 tomorrow morning', '12-18 08:00 Pay the phone bill'],
  ['Note this — pick up a package Friday evening', '12-18 pick up a package'],
]);

table('hours without their half of the day', reminder, [
  ['8点半提醒我开会', '12-17 20:30 开会'],
  ['提醒我明天三点开会', '12-18 15:00 开会'],
  ['今晚12点提醒我抢票', '12-18 00:00 抢票'],
  ['提醒我0点抢票', '12-18 00:00 抢票'],
  ['明天凌晨三点看球', '12-18 03:00 看球'],
  ['wake me up at 6:30 tomorrow', '12-18 06:30 wake me up'],
  ['明天8点出发，带上午饭', '12-18 08:00 出发，带上午饭'],
  ['下周一早上八点半给领导汇报', '12-21 08:30 给领导汇报'],
  ['明天9点到10点开会', '12-18 09:00 开会'],
  ['dentist Tuesday 9.20, remind me', '12-22 09:20 dentist'],
  ['band practice tomorrow 5, bring the amp', '12-18 17:00 band practice, bring the amp'],
  ['remind me of the tasting on Saturday 3-5pm', '12-19 15:00 the tasting'],
]);

table('clocks and days in words', reminder, [
  ['remind me at one thirty tomorrow to ring the vet', '12-18 13:30 ring the vet'],
  ['remind me at twenty five to nine tomorrow to leave', '12-18 08:35 leave'],
  [
    'remind me on Tuesday the twenty ninth at ten to, um, ring the bank',
    '12-29 10:00 ring the bank',
  ],
  ['take the tree down on the thirty first of December', '12-31 take the tree down'],
  ['remind me to call the vet tomorrow at ten past four', '12-18 16:10 call the vet'],
  ['tmrw 1430 dentist, remind me', '12-18 14:30 dentist'],
  ['明早七点三刻叫我起床', '12-18 07:45 起床'],
  ['remind me 30th at 6:30 in the morning to let the plumber in', '12-30 06:30 let the plumber in'],
  ['remind me 2 January 5 in morning to catch the ferry', '01-02 05:00 catch the ferry'],
  ['remind me on Easter Monday at 15h30 to feed the hens', '03-29 15:30 feed the hens'],
]);

table('delays and timers', reminder, [
  ['一个半小时后提醒我接娃', '12-17 11:30 接娃'],
  ['定个20分钟的闹钟', '12-17 10:20 闹钟'],
  ['粥再煮五分钟，到时候叫我', '12-17 10:05 粥再煮'],
  ['set a timer for 8 minutes for the eggs', '12-17 10:08 the eggs'],
  ['remind me in 30 minutes to turn off the stove', '12-17 10:30 turn off the stove'],
  ['remind me half an hour before 7 to shower', '12-17 18:30 shower'],
]);

table('days of reminders', reminder, [
  ['25号还信用卡', '12-25 还信用卡'],
  ['25日还信用卡', '12-25 还信用卡'],
  ['remind me early next month to pay the rent', '01-01 pay the rent'],
  ['26号之前把社保交了', '12-26 把社保交了'],
  ['元旦那天提醒我给爸妈打电话', '01-01 给爸妈打电话'],
  ['下午提醒我浇花', '12-17 浇花'],
  ['下个月5号交房租3000', '01-05 交房租 ¥3000'],
  ['1月1号交保险 800', '01-01 交保险 ¥800'],
  ['除夕提醒我给爸妈发红包', '02-05 给爸妈发红包'],
  ['下周去体检', '? 下周去体检'],
  ['remind me next month to renew my passport', '? renew my passport'],
  ['周二和周五晚上七点练琴', '12-22 19:00 练琴'],
  ['早上7点和晚上7点提醒我吃药', '12-18 07:00 吃药'],
  ['下周二十五点提醒我开会', '12-22 15:00 开会'],
  ['三天后早上八点提醒我交表', '12-20 08:00 交表'],
  ['周末早上九点提醒我洗车', '12-19 09:00 洗车'],
  ['过三天提醒我换水', '12-20 换水'],
  ['in a fortnight remind me to descale the kettle', '12-31 descale the kettle'],
  ['remind me a week on Monday to book the ferry', '12-28 book the ferry'],
  ['三月底早上九点提醒我交报告', '03-31 09:00 交报告'],
]);

table('festivals, and days of other calendars and regions', reminder, [
  ['元旦前一晚把烟花买好', '12-31 把烟花买好'],
  ['two weeks before Easter remind me to book the ferry', '03-14 book the ferry'],
  ['physio 14.01. 8:30, remind me', '01-14 08:30 physio'],
  ['正月十五提醒我买汤圆', '02-20 买汤圆'],
  ['听晚八点提醒我食药', '12-18 20:00 食药'],
  ['提醒我元月八号14:20去验车', '01-08 14:20 去验车'],
  ['元旦早上六点半叫我去赶飞机', '01-01 06:30 去赶飞机'],
  ['冬至晚上六点提醒我包饺子', '12-22 18:00 包饺子'],
  ['remind me on Boxing Day at 9 am to call Ana', '12-26 09:00 call Ana'],
]);

table('the first of a reminder that comes again', reminder, [
  ['每月5号提醒我还房贷', '01-05 还房贷'],
  ['每月31日上午十点提醒我还信用卡', '12-31 10:00 还信用卡'],
  ['every Thursday at 8pm remind me to take out the trash', '12-17 20:00 take out the trash'],
]);

table('a time that was said by mistake', reminder, [
  ['remind me at six no make it half past seven to leave', '12-17 19:30 leave'],
  ['周一不对周二早上九点提醒我交表', '12-22 09:00 交表'],
]);

table('a reminder with a time of its own', reminder, [
  ['周日请客周六早上九点提醒我买菜', '12-19 09:00 周日请客买菜'],
  ['周六早上七点的飞机，前一晚提醒我收拾行李', '12-18 周六早上七点的飞机，收拾行李'],
  ['下午三点开会，两点半提醒我', '12-17 14:30 三点开会'],
  ['1月10号车险到期，到期前一周提醒我续保', '01-03 车险到期，到期续保'],
  ['房租25号交，24号跟我说一声', '12-24 房租25号交'],
  [
    'dinner with Jo tomorrow at eight, remind me to buy wine at five',
    '12-18 17:00 dinner with Jo, buy wine',
  ],
]);

table('days that only the family knows', reminder, [
  ['下周早上九点提醒我交表', '? 下周交表'],
  ['开学那天早上七点叫我起床', '? 开学那天起床'],
]);

table('days for which something is got, not on which', reminder, [
  ['晚上八点提醒我订元旦的票', '12-17 20:00 订元旦的票'],
  ['晚上八点提醒我买周六的菜', '12-17 20:00 买周六的菜'],
  ['remind me tonight at 8 to pay January rent', '12-17 20:00 pay January rent'],
  [
    "remind me tonight at 8 to buy a card for Mother's Day",
    "12-17 20:00 buy a card for Mother's Day",
  ],
]);

table('whom to remind', reminder, [
  ['提醒老公明天早上七点送孩子上学', '12-18 07:00 送孩子上学 partner'],
  ['让老公明天下午5点去接孩子', '12-18 17:00 接孩子 partner'],
  ['提醒我叫老婆买盐', '? 叫老婆买盐'],
  ['remind Dave to water the plants tonight', '12-17 water the plants partner'],
]);

table('titles tell what is to be done, not that somebody asked for it', reminder, [
  ['后天上午去换护照，到时候喊我一声', '12-19 换护照'],
  ["dentist on Friday at noon, don't let me forget", '12-18 12:00 dentist'],
  ['put eggs on the shopping list', '? put eggs on the shopping list'],
]);

table('no plans, though they sound like some', reminder, [
  ['明天天气好', 'unknown'],
  ['明天见', 'unknown'],
]);

test.each([
  ['快递拿了', 'done', '快递', null],
  ['开完会了', 'done', '开会', null],
  ['给妈妈打过电话了', 'done', '给妈妈打电话', null],
  ['取消明天下午的会议', 'cancel', '会议', '2026-12-18 15:00'],
  ['明天不用去体检了', 'cancel', '体检', '2026-12-18 09:00'],
  ['别提醒我吃药了', 'cancel', '吃药', null],
  ['把明天的体检改到后天上午十点', 'reschedule', '体检', '2026-12-19 10:00'],
  ['明天的会推迟到下午四点', 'reschedule', '会', '2026-12-18 16:00'],
  ['会议推迟一小时', 'reschedule', '会议', null],
  ['把例会从两点改到三点半', 'reschedule', '例会', '2026-12-17 15:30'],
  ['客人不来了，订餐的提醒取消吧', 'cancel', '订餐', null],
  ['cancel the reminder about the piano tuner', 'cancel', 'piano tuner', null],
  // Not why, but what.
  ['雨太大了，露营改周日吧', 'reschedule', '露营', '2026-12-20 09:00'],
  ['今天太累了，遛狗明天再说', 'reschedule', '遛狗', '2026-12-18 09:00'],
  ['大夫说不用换药了', 'cancel', '换药', null],
  ['把明天所有提醒都取消', 'cancel', null, '2026-12-18 09:00'],
  ['喝水提醒关掉', 'cancel', '喝水', null],
  ["the sitter's ill so cancel the cinema", 'cancel', 'cinema', null],
  [
    'move the dentist appointment to Friday at 3pm',
    'reschedule',
    'dentist appointment',
    '2026-12-18 15:00',
  ],
])('%s: %s', (text, action, target_hint, remind_at) => {
  expect(understood(text).reminder).toMatchObject({ action, target_hint, remind_at });
});

test.each([
  ['看牙改到周六', 'time'],
  ['看牙改到周六下午', null],
  ['看牙改到四点', 'day'],
  ['push the dentist to 4pm', 'day'],
  ['看牙推迟', null],
])('%s leaves the %s as it is', (text, keeps) => {
  expect(understood(text).reminder).toMatchObject({ action: 'reschedule', keeps });
});

/** All reminders of a sentence, with how often they come. */
const reminders = (text: string) => {
  const { reminder, reminders } = understood(text);
  return (reminders ?? [reminder])
    .map((each) => {
      const repeats = each?.asks ? 'asks' : each?.recur_rule;
      return [each?.remind_at?.slice(5), each?.title, repeats].filter(Boolean).join(' ');
    })
    .join(', ');
};

table('how often a reminder comes, and what has to be asked', reminders, [
  ['每天晚上九点提醒我吃药', '12-17 21:00 吃药 daily'],
  ['工作日早上七点叫我起床', '12-18 07:00 起床 asks'],
  ['every other Tuesday at 6pm remind me to water the ferns', '12-22 18:00 water the ferns asks'],
  ['每三个月提醒我换滤芯', '换滤芯 asks'],
  ['remind me daily except Sunday at 6 to stretch', '12-17 18:00 stretch asks'],
  ['上班的日子七点半叫我出门', '12-18 07:30 出门 asks'],
  ['每月农历初一提醒我上香', '01-08 09:00 上香 asks'],
  ['remind me on the first day of each lunar month to pray', '01-08 09:00 pray asks'],
  ['remind me every lunar 15th to pray', '12-23 09:00 pray asks'],
  ['每月初五早上八点提醒我交租', '01-12 08:00 交租 asks'],
  ['每个月初提醒我交房租', '01-01 09:00 交房租 monthly:1'],
]);

table('several reminders in one sentence', reminders, [
  ['明早八点提醒我吃药，晚上十点提醒我关煤气', '12-18 08:00 吃药, 12-18 22:00 关煤气'],
  ['提醒我明天交水费后天交电费', '12-18 09:00 交水费, 12-19 09:00 交电费'],
  [
    'remind me to call mum at 5 and pick up the cake at 6',
    '12-17 17:00 call mum, 12-17 18:00 pick up the cake',
  ],
  ['每周二和周四下午四点接孩子', '12-22 16:00 接孩子 weekly:2, 12-17 16:00 接孩子 weekly:4'],
  ['周二四早上七点叫我跑步', '12-22 07:00 跑步, 12-24 07:00 跑步'],
  ['remind me to buy milk and eggs tomorrow at 9', '12-18 09:00 buy milk and eggs'],
  ['明天下午三点去医院，带上医保卡', '12-18 15:00 去医院，带上医保卡'],
  // An hour begins the next, and how many there are is no thing to do.
  ['晚上七点遛狗九点半关窗都提醒我一下', '12-17 19:00 遛狗, 12-17 21:30 关窗'],
  ['六点半叫我起床七点提醒我吃药', '12-18 06:30 起床, 12-18 07:00 吃药'],
  ['周六两件事 上午九点洗车 下午两点剪头发', '12-19 09:00 洗车, 12-19 14:00 剪头发'],
  ['三点开会两点半提醒我', '12-17 14:30 三点开会'],
  ['闹钟六点', '12-18 06:00 闹钟'],
  ['十分钟后提醒我关火 一小时后提醒我收衣服', '12-17 10:10 关火, 12-17 11:00 收衣服'],
  ['每天早晚提醒我滴眼药水', '12-18 09:00 滴眼药水 daily, 12-17 20:00 滴眼药水 daily'],
  ['每月一号和十五号浇花', '01-01 09:00 浇花 monthly:1, 01-15 09:00 浇花 monthly:15'],
  [
    'three reminders for Friday: 8am vet, 1pm bank, 6pm choir',
    '12-18 08:00 vet, 12-18 13:00 bank, 12-18 18:00 choir',
  ],
]);

test.each([
  ['把接孩子推迟一小时', '接孩子', 60],
  ['push the dentist back an hour', 'dentist', 60],
  ['bring the vet forward by two days', 'vet', -2 * 24 * 60],
  ['吃药提前十分钟', '吃药', -10],
  // From now on.
  ['开会延到两小时后', '开会', undefined],
  ['snooze the laundry 15 minutes', 'laundry', undefined],
])('%s: a shift counts from the time of the reminder', (text, target_hint, shift_minutes) => {
  const { reminder } = understood(text);
  expect(reminder).toMatchObject({ action: 'reschedule', target_hint });
  expect(reminder?.shift_minutes).toBe(shift_minutes);
});

/** A question as its kind, its days, whose money it is about, and what. */
function question(text: string) {
  const { intent, query } = understood(text);
  if (!query) return intent;
  const { kind, from, to, keyword, who, type } = query;
  const days = from === to ? from : `${from}..${to}`;
  return [kind, days, type, who && `of ${who}`, keyword].filter(Boolean).join(' ');
}

table('words of a question that name no thing', question, [
  ['这个月花销占比', 'spend_sum 2026-12-01..2026-12-31'],
  ['各类花了多少', 'spend_sum 2026-12-01..2026-12-31'],
  ['how much money went out last week', 'spend_sum 2026-12-07..2026-12-13'],
  ['最近半年家里添了什么', 'asset_list 2026-06-17..2026-12-17'],
]);

table('questions about what came in', question, [
  ['这个月收入多少', 'spend_sum 2026-12-01..2026-12-31 income'],
  ['这个月工资多少', 'spend_sum 2026-12-01..2026-12-31 income 工资'],
  ['how much did the eggs bring in', 'spend_sum 2026-12-01..2026-12-31 income eggs'],
  ['发工资以后花了多少', 'spend_sum 2026-12-01..2026-12-31'],
  // Both stand in the answer.
  ['上个月工资和开销各是多少', 'spend_sum 2026-11-01..2026-11-30'],
]);

table('whose money a question is about', question, [
  ['我这个月花了多少', 'spend_sum 2026-12-01..2026-12-31 of 我'],
  ['我这个月买衣服花了多少', 'spend_sum 2026-12-01..2026-12-31 of 我 衣服'],
  ['老公上周打车花了多少', 'spend_sum 2026-12-07..2026-12-13 of 老公 打车'],
  ['帮我看看这个月花了多少', 'spend_sum 2026-12-01..2026-12-31'],
  ['我和老公这个月花了多少', 'spend_sum 2026-12-01..2026-12-31'],
  ['我们这个月花了多少', 'spend_sum 2026-12-01..2026-12-31'],
  ['how much did I spend in 2025', 'spend_sum 2025-01-01..2025-12-31 of me'],
  ['谁花得多，我还是老公', 'spend_sum 2026-12-01..2026-12-31 我、老公'],
  ['what did 安娜 spend on shoes', 'spend_sum 2026-12-01..2026-12-31 of 安娜 shoes'],
  // Nobody of the family: only remarks can speak of her.
  ['what did Zoe spend on shoes this month', 'spend_sum 2026-12-01..2026-12-31 Zoe、shoes'],
  ['姑姑昨天都买了些啥', 'spend_list 2026-12-16 姑姑'],
  ['爷爷配眼镜花了多少', 'spend_sum 2026-12-01..2026-12-31 配眼镜'],
  ['did Grandpa spend more than Mum last week', 'spend_sum 2026-12-07..2026-12-13 Grandpa、Mum'],
  ["what's my largest expense this month", 'spend_list 2026-12-01..2026-12-31 of me'],
]);

table('questions about what was spent', question, [
  ['这个月吃饭花了多少', 'spend_sum 2026-12-01..2026-12-31 吃饭'],
  ['这个月我们花了多少钱', 'spend_sum 2026-12-01..2026-12-31'],
  ['上周打车多少', 'spend_sum 2026-12-07..2026-12-13 打车'],
  ['How much did we spend on food this month', 'spend_sum 2026-12-01..2026-12-31 food'],
  ['How much did we spend on transport this month', 'spend_sum 2026-12-01..2026-12-31 transport'],
  ['How much did my wife spend last week', 'spend_sum 2026-12-07..2026-12-13 of wife'],
  ['How much on taxis last week', 'spend_sum 2026-12-07..2026-12-13 taxis'],
  ['本周外卖', 'spend_sum 2026-12-14..2026-12-20 外卖'],
  ['how much have I made this month', 'spend_sum 2026-12-01..2026-12-31 income of me'],
  ['how much did the stairlift set us back', 'spend_sum 2026-12-01..2026-12-31 stairlift'],
  ['除了房贷花了多少', 'spend_sum 2026-12-01..2026-12-31'],
]);

table('the days of a question', question, [
  ['What did we spend from December 1 to December 10', 'spend_list 2026-12-01..2026-12-10'],
  ['how much between 1st of March and 5 April', 'spend_sum 2026-03-01..2026-04-05'],
  ['上上个月花了多少钱啊', 'spend_sum 2026-10-01..2026-10-31'],
  ['昨天我用了多少钞票', 'spend_sum 2026-12-16 of 我'],
  ['年初到现在花了多少', 'spend_sum 2026-01-01..2026-12-17'],
  ['How much have we spent since Monday', 'spend_sum 2026-12-14..2026-12-17'],
  ['how much did we spend in the last fortnight', 'spend_sum 2026-12-04..2026-12-17'],
  ['how much since the start of the year', 'spend_sum 2026-01-01..2026-12-17'],
  ['how much did we spend from Monday to Wednesday', 'spend_sum 2026-12-14..2026-12-16'],
  ['打十号算起花了多少', 'spend_sum 2026-12-10..2026-12-17'],
  ['上个礼拜一共花了多少', 'spend_sum 2026-12-07..2026-12-13'],
  ['去年国庆花了多少钱', 'spend_sum 2025-10-01..2025-10-07'],
  ['春节期间花了多少', 'spend_sum 2026-02-16..2026-02-23'],
  ['最近一周花了多少', 'spend_sum 2026-12-11..2026-12-17'],
  ['最近半个月花了多少', 'spend_sum 2026-12-03..2026-12-17'],
  ['第三季度花了多少', 'spend_sum 2026-07-01..2026-09-30'],
  ['12月1号到10号花了多少', 'spend_sum 2026-12-01..2026-12-10'],
  ['去年12月花了多少', 'spend_sum 2025-12-01..2025-12-31'],
  ['去年这个时候花了多少', 'spend_sum 2025-12-01..2025-12-31'],
  ['上个月 3 号到 18 号花了多少', 'spend_sum 2026-11-03..2026-11-18'],
  ['腊月里花了多少', 'spend_sum 2026-01-19..2026-02-16'],
  ['how much went on the dog over the summer holidays', 'spend_sum 2026-06-01..2026-08-31 dog'],
  ['how much did we spend this time last year', 'spend_sum 2025-12-01..2025-12-31'],
  ['从去年五月开始学车花了多少', 'spend_sum 2025-05-01..2026-12-17 学车'],
  ['双十一花了多少', 'spend_sum 2026-11-11'],
  ['上个月存下钱了吗', 'spend_sum 2026-11-01..2026-11-30'],
  ['have we spent more on food than last month', 'spend_sum 2026-12-01..2026-12-31 food'],
  ['how much was the gas the month before last', 'spend_sum 2026-10-01..2026-10-31 gas'],
  ['how much did we spend the summer before last', 'spend_sum 2025-06-01..2025-08-31'],
  ['how much did we spend the christmas before last', 'spend_sum 2024-12-25'],
  ['今年前两个月花了多少', 'spend_sum 2026-01-01..2026-02-28'],
  ['total club fees 2024', 'spend_sum 2024-01-01..2024-12-31 club fees'],
  ['how much have we spent since summer', 'spend_sum 2026-06-01..2026-12-17'],
]);

table('questions about long ago, and days that are told by others', question, [
  ['从开始记账到现在一共花了多少钱', 'spend_sum 2000-01-01..2026-12-17'],
  ['这些年火锅一共吃了多少钱', 'spend_sum 2000-01-01..2026-12-17 火锅'],
  ['how much have we spent on hotpot over the years', 'spend_sum 2000-01-01..2026-12-17 hotpot'],
  ['how much did we spend in October last year', 'spend_sum 2025-10-01..2025-10-31'],
  ['去年今天买了什么', 'spend_list 2025-12-17'],
  ['上个月今天花了多少', 'spend_sum 2026-11-17'],
  ['上个月15号到这个月15号花了多少', 'spend_sum 2026-11-15..2026-12-15'],
  ['3月1号到15号花了多少', 'spend_sum 2026-03-01..2026-03-15'],
  ['四年前的五月花了多少', 'spend_sum 2022-05-01..2022-05-31'],
  ['how much did we spend a year ago today', 'spend_sum 2025-12-17'],
  ['三天前花了多少', 'spend_sum 2026-12-14'],
  ['what did we spend in the last week of June', 'spend_sum 2026-06-24..2026-06-30'],
  ['5月下旬花了多少', 'spend_sum 2026-05-21..2026-05-31'],
  ['6月第一周打车花了多少', 'spend_sum 2026-06-01..2026-06-07 打车'],
]);

table('whom or what a question is about', question, [
  ['大阪旅行和南京旅行花了多少', 'spend_sum 2026-12-01..2026-12-31 大阪旅行、南京旅行'],
  ['what did the Osaka trip cost', 'spend_sum 2026-12-01..2026-12-31 Osaka trip'],
  ['去年旅游花了多少', 'spend_sum 2025-01-01..2025-12-31 旅游'],
  ['近三个月买衣服花了多少钱', 'spend_sum 2026-09-17..2026-12-17 衣服'],
  ['老婆上周花了多少', 'spend_sum 2026-12-07..2026-12-13 of 老婆'],
  ['打车和加油花了多少', 'spend_sum 2026-12-01..2026-12-31 打车、加油'],
  ['how much on rent and power', 'spend_sum 2026-12-01..2026-12-31 rent、power'],
  ['国庆之后打车花了多少', 'spend_sum 2026-10-01..2026-12-17 打车'],
  ['今年给外婆的红包包了多少', 'spend_sum 2026-01-01..2026-12-31 红包'],
  ['上次还我姐钱是哪天', 'spend_list 2000-01-01..2026-12-17 姐'],
  ['今年买菜花了多少', 'spend_sum 2026-01-01..2026-12-31 买菜'],
  ['猫的疫苗今年花了多少', 'spend_sum 2026-01-01..2026-12-31 疫苗'],
  ['床单被套花了多少', 'spend_sum 2026-12-01..2026-12-31 床单、被套'],
  ['上周洗车花了多少理发又花了多少', 'spend_sum 2026-12-07..2026-12-13 洗车、理发'],
  ['how much on rent and how much on power', 'spend_sum 2026-12-01..2026-12-31 rent、power'],
  ['看牙吃药占今年开销的几成', 'spend_sum 2026-01-01..2026-12-31 看牙、药'],
  ['is rent more than a third of what we earn', 'spend_sum 2026-12-01..2026-12-31 rent'],
  ["how much did Lily's christening cost", 'spend_sum 2026-12-01..2026-12-31 christening'],
  ['how much did I get for overtime', 'spend_sum 2026-12-01..2026-12-31 income of me overtime'],
  ["what's our largest category", 'spend_sum 2026-12-01..2026-12-31'],
  ['去年夏天买冰棍花了多少', 'spend_sum 2025-06-01..2025-08-31 冰棍'],
  // What is paid for a thing is one with it.
  ['车库中介费付了多少', 'spend_sum 2026-12-01..2026-12-31 中介费'],
]);

table('questions about what was bought, and when', question, [
  ['昨天都买了什么', 'spend_list 2026-12-16'],
  ['show me everything I bought yesterday', 'spend_list 2026-12-16 of me'],
  ['show my records', 'spend_list 2026-12-01..2026-12-31'],
  ['上次理发什么时候', 'spend_list 2000-01-01..2026-12-17 理发'],
]);

table('questions about plans', question, [
  ['有几笔大额还等我确认？', 'event_list 2026-12-17'],
  ['今天还有几件事没做？', 'event_list 2026-12-17'],
  ['下周有空吗', 'event_list 2026-12-21..2026-12-27'],
  ['what do I have on Friday', 'event_list 2026-12-18'],
  ['what time is the plumber coming on Friday', 'event_list 2026-12-18 plumber'],
]);

table('questions about things at home', question, [
  ['家里还有没有洗碗块', 'asset_list 2000-01-01..2026-12-17 洗碗块'],
  ['今年家里买了哪些大件', 'asset_list 2026-01-01..2026-12-31'],
  // All of a name, though it holds a shorter known word, or words that mostly stand around one.
  ['洗碗机盐还有吗', 'asset_list 2000-01-01..2026-12-17 洗碗机盐'],
  ['登山杖放哪了', 'asset_list 2000-01-01..2026-12-17 登山杖'],
  ['猫的驱虫药在哪个抽屉', 'asset_list 2000-01-01..2026-12-17 猫的驱虫药'],
]);

table('other questions', question, [
  ['卡里还剩多少钱', 'balance'],
  ['今天还能花多少钱', 'budget'],
  ['提醒我问一下装修多少钱', 'reminder'],
  ['现在几点了', 'unknown'],
  ['哪个月花得最多', 'help'],
  ['哪个月水费最高', 'help'],
  ['which day did we spend the most', 'help'],
  // No entry has to speak of its account.
  ['支付宝这个月花了多少', 'help'],
  ['guess what I paid for the rug, 60!', 'record'],
  ['does the budget still have 80 for a coat', 'budget'],
  ['how much does Ravi owe me by now', 'help'],
]);

test('only a period that people mean in several ways is asked back', () => {
  expect(understood('这半年花了多少').query?.range_ambiguity).toEqual({
    default_key: 'recent',
    candidates: [
      { key: 'recent', label: '最近半年', from: '2026-06-17', to: '2026-12-17' },
      { key: 'half', label: '今年下半年', from: '2026-07-01', to: '2026-12-31' },
    ],
  });
  expect(understood('最近半年花了多少').query?.range_ambiguity).toBeNull();
  const spans = (text: string) =>
    understood(text).query?.range_ambiguity?.candidates.map(({ label, from }) => [label, from]);
  expect(spans('油费去年多还是今年多')).toEqual([
    ['去年', '2025-01-01'],
    ['今年', '2026-01-01'],
  ]);
  expect(spans('how much was rent in June vs July')).toEqual([
    ['June', '2026-06-01'],
    ['July', '2026-07-01'],
  ]);
  expect(spans('are we spending less on gas than last year')).toEqual([
    ['2026', '2026-01-01'],
    ['2025', '2025-01-01'],
  ]);
});

/** What a sentence says of an entry that is wrong. */
const correction = (text: string) => understood(text).correct;

table('corrected sums', correction, [
  [
    '昨天打车的38改成28',
    { target_hint: '打车', target_date: '2026-12-16', old_amount: 38, amount: 28 },
  ],
  ['午饭是25不是35', { target_hint: '午饭', old_amount: 35, amount: 25 }],
  ['no, 15', { target_hint: null, amount: 15 }],
  ['不，15', { target_hint: null, amount: 15 }],
  ['刚才零花钱记错了，是每人30', { target_hint: '零花钱', amount: 30, is_each: true }],
  ['pocket money should be 30 each', { target_hint: 'pocket money', amount: 30, is_each: true }],
  ['刚才那笔改成35', { target_hint: null, old_amount: null, amount: 35 }],
  ['刚刚那笔打车少记了5块', { target_hint: '打车', old_amount: null, amount: null }],
  ['昨天买菜多记了10块', { target_date: '2026-12-16', amount: null, record_date: null }],
  ['the taxi was 28 not 38', { target_hint: 'taxi', old_amount: 38, amount: 28 }],
  ['洗车实付25，之前记的是52', { target_hint: '洗车', old_amount: 52, amount: 25 }],
  ['I put the parking at 5, it was 15', { target_hint: 'parking', old_amount: 5, amount: 15 }],
  ['the haircut was 28, I typed 82', { target_hint: 'haircut', old_amount: 82, amount: 28 }],
  ['刚才的收入是六千五，少说了五百', { old_amount: null, amount: 6500 }],
  ['门票一共80，刚才只记了一张40', { target_hint: '门票', old_amount: 40, amount: 80 }],
  [
    'turns out the trains were 30 each so 60',
    { target_hint: 'trains', old_amount: null, amount: 60 },
  ],
  ['I typed 900 for the bike, drop a zero', { target_hint: 'bike', old_amount: 900, amount: 90 }],
  ['I forgot the coffee, so lunch was 19', { target_hint: 'lunch', amount: 19 }],
  ['make it 35', { target_hint: null, amount: 35 }],
  ['the kohlrabi should be 4, I added a melon', { target_hint: 'kohlrabi', amount: 4 }],
  ['车载充电器写成290，多打了个零', { target_hint: '车载充电器', old_amount: 290, amount: 29 }],
]);

table('corrected days', correction, [
  ['那笔火锅的日期改成昨天', { target_hint: '火锅', record_date: '2026-12-16' }],
  ['理发是前天剪的，不是今天', { target_hint: '理发', record_date: '2026-12-15' }],
  ['move it to yesterday', { target_hint: null, record_date: '2026-12-16' }],
  ['move the taxi to yesterday', { target_hint: 'taxi', record_date: '2026-12-16' }],
  ['把它挪到昨天', { target_hint: null, target_date: null, record_date: '2026-12-16' }],
]);

table('new names for entries', correction, [
  ['把午饭那笔的备注改成和客户吃饭', { target_hint: '午饭', amount: null, remark: '和客户吃饭' }],
  ['把“杂物”那笔改名叫收纳盒', { target_hint: '杂物', remark: '收纳盒' }],
  [
    'change the note of the pharmacy entry to flu shot',
    { target_hint: 'pharmacy', remark: 'flu shot' },
  ],
  ['电费那笔备注改成八月电费', { target_hint: '电费', remark: '八月电费' }],
  [
    'mark the tiles entry as bathroom renovation',
    { target_hint: 'tiles', remark: 'bathroom renovation' },
  ],
  ['刚才那笔备注改成和同事', { target_hint: null, remark: '和同事' }],
  ['上一笔改成交通', { target_hint: null, remark: null }],
  // The card lets the user choose the category.
  ['刚才那笔应该算交通', { target_hint: null, remark: null }],
  ['那笔不是我买的，是安娜买的', { target_hint: null, remark: null }],
  ['wait, the last one was income, not spending, fix it', { target_hint: null }],
  ['上一笔分类错了，应该是宠物', { target_hint: null }],
  ['刚才那笔其实是退款', { target_hint: null, remark: null }],
]);

test.each([
  ['给我女朋友留句话', '女朋友', ''],
  ['告诉安娜牛奶在冰箱', '安娜', '牛奶在冰箱'],
  ['跟老婆说买三十块钱的肉', '老婆', '买三十块钱的肉'],
  ['留句话给老婆：钥匙在门口', '老婆', '钥匙在门口'],
  ['让老公下班带瓶酱油', '老公', '下班带瓶酱油'],
  ['告诉孩子奶奶一声，不用来接了', '孩子奶奶', '不用来接了'],
  ['老婆那边你帮我说一声，晚点到', '老婆', '晚点到'],
  ["tell my wife I'll be late", 'wife', "I'll be late"],
  ['儿子要是问，就跟他说鱼喂过了', '儿子', '鱼喂过了'],
  ['粥在锅里，跟老婆说一声', '老婆', '粥在锅里'],
  ['替我谢谢大姨送的鸡蛋', '大姨', '谢谢大姨送的鸡蛋'],
  ['say good luck to my son from me', 'son', 'good luck'],
  [
    "the key's under the mat, let my mother in law know",
    'mother in law',
    "the key's under the mat",
  ],
  ['let Aunt Rosa know the parcel came', 'Aunt Rosa', 'the parcel came'],
  ['Send a note to my son: the key is under the mat', 'son', 'the key is under the mat'],
  ['安娜, please take out the trash', '安娜', 'please take out the trash'],
  ['谁有空去拿一下快递', null, '谁有空去拿一下快递'],
  ['someone please feed the cat', null, 'someone please feed the cat'],
  ['小本，记得倒垃圾', '小本', '记得倒垃圾'],
  ['转告老婆明天记得交水费', '老婆', '明天记得交水费'],
])('%s is for %s', (text, to_hint, message) => {
  expect(understood(text).relay).toEqual({ to_hint, text: message });
});

table('savings goals', understood, [
  ['想攒两万去旅游', { goal: { title: '旅游', target_amount: 20_000 } }],
  ['想给女儿存钱买钢琴，目标两万', { goal: { title: '给女儿买钢琴', target_amount: 20_000 } }],
  ['每月存一千，明年换车', { goal: { title: '换车', target_amount: null } }],
  ['每周存点，攒够八百买球拍', { goal: { title: '买球拍', target_amount: 800 } }],
  ['save 20000 for a trip to Japan', { goal: { title: 'trip to Japan', target_amount: 20_000 } }],
]);

table('shops to keep in mind', understood, [
  ['记家店 外婆家 好吃 四星', { place: { shop_name: '外婆家', rating: 4 } }],
  ['记住楼外楼，好吃', { place: { shop_name: '楼外楼', rating: 4 } }],
  ['save shop Blue Door tasty four stars', { place: { shop_name: 'Blue Door', rating: 4 } }],
  ['记住这家店', { intent: 'unknown', reason: 'chat' }],
  ['记住明天去咖啡店拿包', { intent: 'reminder' }],
  ['阿兰面馆午饭35', { intent: 'record' }],
]);

table('things at home', understood, [
  [
    '家里添了一台扫地机器人，值2600',
    { asset: { name: '扫地机器人', kind: 'asset', qty: 1, amount: 2600 } },
  ],
  ['家里买了台冰箱 3000', { asset: { name: '冰箱', amount: 3000 } }],
  ['家里还有三包纸巾', { asset: { name: '纸巾', kind: 'consumable', qty: 3 } }],
  ['we have two bottles of milk', { asset: { name: 'milk', qty: 2 } }],
  ['家里有两台风扇，一台在阳台', { asset: { name: '风扇', qty: 2 } }],
  ['橱柜里添了两瓶醋', { asset: { name: '醋', qty: 2 } }],
  ['filled the fridge with 3 cartons of milk', { asset: { name: 'milk', qty: 3 } }],
  ["we've got nine rolls of toilet paper at home", { asset: { name: 'toilet paper', qty: 9 } }],
  [
    '登记一下新买的洗衣机，保修三年，2899',
    { asset: { name: '洗衣机', kind: 'asset', qty: null, amount: 2899 } },
  ],
  [
    "there's one bag of rice left in the cupboard",
    { asset: { name: 'rice', kind: 'consumable', qty: 1, amount: null } },
  ],
  ['家里买了冰箱花了3200', { record: { amount: 3200 } }],
  ['记个物 冰箱 3000', { asset: { name: '冰箱', amount: 3000 } }],
  ['雨伞放在门口的柜子里', { asset: { name: '雨伞', note: '门口的柜子里' } }],
  ['the drill is under the stairs', { asset: { name: 'drill', note: 'under the stairs' } }],
  ['parked on level 4, bay 12', { asset: { name: 'car', note: 'on level 4, bay 12' } }],
]);

table('how things are done in the app', understood, [
  ['怎么邀请家人', { help: { id: 'invite', go: 'family-settings' } }],
  ['how do I export my data', { help: { title: 'Export the ledger' } }],
  ['怎么记信用卡还款', { help: { id: 'cards' } }],
  ['怎么把字调大', { help: { id: 'textSize' } }],
  ['跟小雨结一下', { help: { id: 'settlement', go: 'settlement' } }],
  ['我跟小雨结清一下吧', { help: { id: 'settlement', go: 'settlement' } }],
  ['我和老婆谁该给谁', { help: { id: 'settlement', go: 'settlement' } }],
  ['settle up with Tom', { help: { id: 'settlement', go: 'settlement' } }],
  ['叫我小满', { help: { id: 'family', go: 'family-settings' } }],
  ['改名字', { help: { id: 'family' } }],
  ['把我的名字改成小满', { help: { id: 'family' } }],
  ['加入家庭 7J9N26GX', { help: { id: 'invite' } }],
  ['加入莫干山团 ZA2XKVP6', { help: { id: 'groups' } }],
  ['退出登录', { help: { id: 'settings' } }],
  ['七点叫我起床', { intent: 'reminder' }],
  ['can two people use this app', { help: { id: 'invite' } }],
  ['加一个招行账户', { help: { go: 'accounts', todo: true } }],
  ['please sign me out', { help: { id: 'settings', go: 'mine' } }],
  ['以后你就叫毛豆', { help: { id: 'herName', go: 'relation' } }],
  ["from now on I'll call you Waffle", { help: { id: 'herName' } }],
  ['打开统计页面', { help: { go: 'stats' } }],
  ['家里有几个成员', { help: { id: 'family' } }],
  [
    'keep takeaways under 400 a month',
    { help: { go: 'budget', told: { amount: 400, name: 'takeaways' } } },
  ],
  ['I typed that last one twice', { help: { id: 'void' } }],
  ['food budget up to 1800', { help: { go: 'budget', told: { amount: 1800, name: 'food' } } }],
  ['睡觉时别吵我', { help: { id: 'family' } }],
  ['玩具每月封顶两百', { help: { go: 'budget', told: { amount: 200, name: '玩具' } } }],
  ['给三月定个四千的预算', { help: { go: 'budget', told: { amount: 4000, name: null } } }],
  [
    'set a toy budget of 200 for March',
    { help: { go: 'budget', told: { amount: 200, name: 'toy' } } },
  ],
  ['turn off the sounds', { help: { id: 'settings' } }],
  ['改个名字叫小海', { help: { id: 'family' } }],
  // It is no sum for a month.
  ['snacks 20 a week at most', { help: { go: 'budget', told: { amount: null } } }],
]);

table('money that was neither spent nor earned', understood, [
  ['给旅行目标存500', { help: { go: 'goals', told: { hint: '旅行', amount: 500 } } }],
  ['往买车的目标里存了2000', { help: { go: 'goals', told: { hint: '买车', amount: 2000 } } }],
  ['存500到旅行基金', { help: { go: 'goals', told: { hint: '旅行', amount: 500 } } }],
  ['put 200 into the japan goal', { help: { go: 'goals', told: { hint: 'japan', amount: 200 } } }],
  ['立个目标，存两万去旅行', { goal: { target_amount: 20000 } }],
  [
    '借给小王500',
    { help: { go: 'debts', todo: true, told: { amount: 500, name: '小王', direction: 'out' } } },
  ],
  ['我欠老张2000块', { help: { told: { amount: 2000, name: '老张', direction: 'in' } } }],
  ['小王还了我500', { help: { told: { amount: 500, hint: '小王', direction: 'in' } } }],
  ['还给老张500块钱', { help: { told: { amount: 500, hint: '老张', direction: 'out' } } }],
  ['欠款500', { help: { go: 'debts', todo: true, told: { amount: 500 } } }],
  ['lent Tom 50', { help: { go: 'debts', told: { amount: 50, name: 'Tom', direction: 'out' } } }],
  ['Tom paid me back 50', { help: { told: { amount: 50, hint: 'Tom', direction: 'in' } } }],
  ['借给小王五百块钱说好下个月还', { help: { go: 'debts', told: { name: '小王' } } }],
  // What is still owed for an entry is named beside it.
  ['小李上次借的1000还了600', { help: { told: { amount: 600, hint: '小李', direction: 'in' } } }],
  ['给弟弟的2000他还了500', { help: { told: { amount: 500, hint: '弟弟', direction: 'in' } } }],
  [
    '和小王吃饭128，他欠我一半',
    { record: { type: 'expense', amount: 128 }, secondary: { text: '他欠我一半', amount: null } },
  ],
  [
    "Mrs Li paid me 1200 for 4 lessons, Emma's mum still owes 300",
    { record: { type: 'income', amount: 1200 }, secondary: { amount: 300 } },
  ],
  ['我还了老李1000，还欠2000', { help: { go: 'debts', told: { hint: '老李' } } }],
  ['小王欠我500块饭钱', { help: { told: { amount: 500, name: '小王', direction: 'out' } } }],
  ['花呗还款300', { help: { go: 'cards', told: { amount: 300, hint: '花呗' } } }],
  ['还了建行卡1200', { help: { go: 'cards', told: { amount: 1200, hint: '建行' } } }],
  ['pay off the credit card, 500', { help: { go: 'cards', told: { amount: 500, hint: null } } }],
  ['昨天还了招行信用卡三千块钱', { help: { go: 'cards', told: { hint: '招行' } } }],
  ['paid off my visa, 500', { help: { go: 'cards', told: { amount: 500, hint: 'visa' } } }],
  ['上次垫的饭钱小周还我了，45', { record: { type: 'income', amount: 45 } }],
  ['还了房贷3000', { record: { type: 'expense' } }],
  ['设预算餐饮 1000', { help: { go: 'budget', told: { name: '餐饮', amount: 1000 } } }],
  ['餐饮预算800', { help: { go: 'budget', told: { name: '餐饮', amount: 800 } } }],
  ['把交通的预算改成500', { help: { go: 'budget', told: { name: '交通', amount: 500 } } }],
  ['这个月预算3000', { help: { go: 'budget', todo: true, told: { name: null, amount: 3000 } } }],
  [
    'set the monthly budget to 3000',
    { help: { go: 'budget', told: { name: null, amount: 3000 } } },
  ],
  ['set a food budget of 500', { help: { go: 'budget', told: { name: 'food', amount: 500 } } }],
  ['预算超了也要买鞋650', { intent: 'record' }],
  ['从微信转到银行卡 1000', { help: { id: 'moved', go: 'accounts' } }],
  ['shifted 2000 from HSBC to Monzo', { help: { id: 'moved', go: 'accounts' } }],
  ['取了2000现金', { help: { id: 'moved' } }],
  ['put 400 into savings', { help: { id: 'moved' } }],
  // It may as well have been paid to somebody.
  ['从招行转了3000到工行还房贷用', { help: { id: 'moved' } }],
  ['微信没钱了从农行卡充了三百进去', { help: { id: 'moved' } }],
  ['下夜班顺路atm取了600', { help: { id: 'moved' } }],
  ['emptied my old Ping An account, 2130 went to the new one at CMB', { help: { id: 'moved' } }],
  ['swept the 85 that was left over into my rainy day pot', { help: { id: 'moved' } }],
  ['二手车报价六万', { intent: 'unknown' }],
  ['草莓39.9一盒，没买', { intent: 'unknown' }],
  ['strawberries 39.9 a box, didn’t buy', { intent: 'unknown' }],
  ['milk costs 12.8 at Aldi, remember the price', { help: { id: 'notes' } }],
  ['牛奶12.8，记个价', { help: { id: 'notes' } }],
  ['买了牛奶12.8，记住价格', { record: { amount: 12.8 } }],
  ['我同事换了台车花了二十三万', { record: { asks: true } }],
  // Who got it isn't said, so the card asks.
  ['张阿姨家水管修好了 收了180', { record: { amount: 180, asks: true } }],
  ['公交卡充了50', { record: { type: 'expense', amount: 50 } }],
  ['提现手续费 1.2', { record: { type: 'expense', amount: 1.2 } }],
]);

const note = (name: string) => ({ help: { go: 'notes', todo: true, told: { name } } });
table('what is to be noted', understood, [
  ['Note: the wifi password is banana42', note('the wifi password is banana42')],
  ['笔记 物业电话 62551234', note('物业电话 62551234')],
  ['write this down: locker 217', note('locker 217')],
  ['make a note that the spare key is under the pot', note('the spare key is under the pot')],
  ['记一下，wifi密码banana42', note('wifi密码banana42')],
  ['记住孩子的鞋码是32', note('孩子的鞋码是32')],
  ['备忘：小宝周末想去爬山', note('小宝周末想去爬山')],
  [`备忘：${'很长'.repeat(300)}`, note('很长'.repeat(300))],
  ['note: milk costs 12.8 at Aldi', note('milk costs 12.8 at Aldi')],
  ['Note: lunch 30', { record: { amount: 30, remark: 'lunch' } }],
  ['Note: dentist on Friday at 3', { reminder: { title: 'dentist' } }],
  ['note to self: buy milk', { reminder: { title: 'buy milk' } }],
  ['记一下，周五晚上去拿快递', { reminder: { title: '拿快递' } }],
  ['记一下电话费100', { record: { amount: 100 } }],
  ['记一下密码锁300', { record: { amount: 300 } }],
  ['记一下我想死', { intent: 'unknown' }],
]);

test('what others earn is no income that a single tap would store', () => {
  const { intent, record } = understood('同事一个月挣一万八');
  expect(intent === 'unknown' || record?.asks).toBe(true);
});

table('market prices and news', understood, [
  ['今天美元汇率多少', { quote: { symbol: 'usdcny' } }],
  ['How much is the dollar?', { quote: { symbol: 'usdcny' } }],
  ['最近有什么科技新闻', { info: { topic: 'tech' } }],
  ['any news about the economy', { info: { topic: 'finance' } }],
  ['明天天气怎么样', { info: { topic: null } }],
]);

table('what an account book can’t do for anybody', understood, [
  ['帮我转500给小王', { intent: 'refuse' }],
]);

test.each([
  '',
  '。。。',
  '哈哈哈',
  '你是谁',
  '1+1等于几',
  '今天天气不错',
  '我到家了',
  '孩子考了98分',
  '体重130斤',
  '电话13800138000',
  '我家在3号楼502',
  '猪肉涨到20块一斤了',
  '今天走了2万步',
  '今天一分钱没花',
  '取消',
  'how are you',
  '给'.repeat(501),
])('%s is not understood, and not guessed at', (text) => {
  expect(understood(text)).toMatchObject({ text, intent: 'unknown' });
});
