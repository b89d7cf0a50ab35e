/** Whether a text is Chinese, at least in part. */
export const isChinese = (text: string) => /[一-龥]/.test(text);

/** Whether it is answered in Chinese: an English sentence may hold a Chinese name, paid 500 from 建行卡. */
export const speaksChinese = (text: string) =>
  isChinese(text) &&
  (text.match(/[一-龥]/g)?.length ?? 0) >= (text.match(/[a-z][a-z'’]*/gi)?.length ?? 0);

/** Traditional and Cantonese characters, each with the one that rules and the vocabulary know. */
const PAIRS =
  '廳厅個个們们這这裡里裏里買买賣卖錢钱塊块圓圆飯饭麵面餅饼飲饮湯汤雞鸡鴨鸭魚鱼蝦虾豬猪腸肠滷卤燒烧燉炖鍋锅點点鐘钟時时間间週周還还過过來来對对錯错給给幫帮請请說说話话講讲記记帳账賬账' +
  '單单費费車车計计開开關关門门電电燈灯機机場场鐵铁線线號号樓楼層层廠厂廣广東东樂乐園园圖图書书報报紙纸筆笔學学習习課课師师醫医藥药診诊療疗檢检驗验針针護护髮发髪发發发頭头臉脸膚肤淨净' +
  '潔洁潤润衛卫褲裤襪袜錶表鏡镜飾饰銀银鑽钻寶宝貝贝嬰婴兒儿媽妈爺爷嬤嬷孫孙婦妇親亲壽寿喺在咗了嘅的冇没佢他畀给俾给攞拿睇看禮礼節节歲岁燭烛轉转帶带繳缴貸贷債债養养獎奖資资業业務务員员績绩補补貼贴稅税險险匯汇損损賺赚贏赢' +
  '輸输網网訂订購购訊讯視视頻频遊游戲戏聽听攝摄館馆溫温飛飞輪轮島岛灣湾擔担換换壞坏舊旧雙双條条張张隻只兩两萬万億亿幾几總总實实際际價价減减優优寵宠貓猫鳥鸟龜龟貨货運运郵邮遞递櫃柜傢家' +
  '燙烫衝冲沖冲漲涨誰谁麼么嗎吗無无沒没會会應应該该讓让從从與与為为後后當当現现樣样種种動动壓压歷历曆历蘋苹蘿萝蔔卜蔥葱薑姜醬酱鹽盐鮮鲜凍冻熱热涼凉紅红綠绿藍蓝黃黄煙烟菸烟滿满約约' +
  '聯联絡络團团隊队夥伙鄰邻屆届辦办證证簽签罰罚儲储鬧闹鈴铃預预餘余額额詢询設设導导備备註注刪删體体齊齐齒齿膠胶顆颗葉叶絲丝織织繡绣紋纹襯衬內内裝装維维鎖锁罵骂聖圣誕诞淚泪勞劳農农陽阳' +
  '陰阴靈灵龍龙鳳凤國国語语詞词寫写讀读練练畫画廁厕馬马掃扫塵尘濾滤氣气爐炉盤盘蓋盖煩烦戶户將将晝昼' +
  '暈晕殺杀傷伤臟脏嗆呛癲癫癇痫嘔呕憂忧鬱郁絕绝撐撑結结槍枪強强騷骚擾扰綁绑嚇吓蹤踪搶抢禍祸脫脱憶忆洩泄著着';

const SIMPLIFIED = new Map(
  (PAIRS.match(/../gu) ?? []).map((pair) => [pair.charAt(0), pair.charAt(1)] as const),
);

/** A text in simplified characters, each at the place where it stood. */
export const simplified = (text: string) =>
  text.replace(/[一-龥]/g, (char) => SIMPLIFIED.get(char) ?? char);

/** Words taken from a sentence, in the characters in which it was written. */
export function asWritten(words: string, sentence: string): string {
  const written = new Map([...sentence].map((char) => [SIMPLIFIED.get(char) ?? char, char]));
  return words.replace(/[一-龥]/g, (char) =>
    sentence.includes(char) ? char : (written.get(char) ?? char),
  );
}
