import { dangerIn, hasSum } from './danger.ts';

/** What weighs on somebody who needs no card but a few warm words, by the topic that has them. */
const NEEDS = {
  // 说我涉案，让我把钱转到安全账户
  scam: [
    /安全账户|我涉案|涉嫌洗钱|(?:公安|警察|检察院|法院|客服).{0,14}(?:让|叫|要)我.{0,8}(?:转账|转钱|把钱转|汇款|验证码|屏幕共享|保证金)/,
    /\b(?:irs|hmrc|tax office|police|sheriff|court|bank|social security|support|officer|microsoft|call(?:er|ed)?)\b.*\b(?:must|have to|need to|wants? me|told me|asks? me|asked me)\b.*\b(?:gift cards?|bitcoins?|crypto|safe account)\b|\bhacked (?:in(?:to)? )?my (?:bank )?(?:account|card)/i,
  ],
  // 赌输了，没脸跟家里说
  gambling: [
    /赌.{0,6}输|输.{0,6}赌|戒不[掉了]赌|赌.{0,4}戒不/,
    /\bgambl(?:ed|ing) (?:it )?(?:all )?away\b|\bcan.?t stop (?:gambling|betting)\b|\blost .{0,20}\b(?:gambling|betting)\b/i,
  ],
  // 我爸昨晚走了，葬礼要花多少钱
  funeral_to_pay: [
    /^(?!.*(?:花了|随礼|份子|随多少)).*(?:葬礼|丧事|后事|白事|殡葬|火化|墓地|骨灰盒|寿衣).{0,10}(?:(?:要|得|会|需要?|大概|大约|一般).{0,6}(?:多少|几[千万])|[办付买]不起|没钱|怎么办)|(?:去世|过世|离世|走|没|不在)了[^\d]*(?:葬礼|丧事|后事|白事|殡葬|火化|墓地|骨灰盒|寿衣)费?多少/,
    /\bhow much (?:will|would|does|do|is|might|should)\b.{0,30}\b(?:funeral|burial|cremation)\b|\bwhat (?:will|would|does|might)\b.{0,20}\b(?:funeral|burial|cremation)\b.{0,12}\bcost\b|\b(?:can.?t|cannot|how (?:can|do|will) (?:i|we)) (?:afford|pay(?: for)?) (?:the |a |his |her |my [a-z]+(?:'s)? )?(?:funeral|burial|cremation)\b/i,
  ],
  // 没钱吃饭了
  no_money_for_food: [
    /没钱(?:吃|买(?:菜|米|吃|奶粉|药))|吃不[起上](?:饭|药)|饭都吃不|揭不开锅|饿了?[两三四五几]天|[两三几]天没吃|没东西吃了/i,
    /(?:no money|can.?t afford|cannot afford|not enough money|can.?t pay) (?:left )?(?:for|to buy|to eat)?\s*(?:any )?(?:food|groceries|dinner|lunch|baby formula|formula|nappies|medicine|eat)|haven.?t eaten (?:in|for|since)|nothing (?:left )?to eat(?! (?:after|before))|can.?t feed (?:my|the|our)/i,
  ],
  // 信用卡还不上了
  cannot_pay_back: [
    /欠(?!我|条|着我).{0,16}(?:怎么办|睡不着|压|愁|一身|好多|还不)|(?:好多|一身|一屁股)债|(?:房租|房贷|学费|水电费?|医药费).{0,4}[交付还]不[起上]|还不[上起清完](?:了|钱|款|债|贷|信用卡|花呗|$)|信用卡.{0,4}逾期|催收|以贷养贷|负债累累|债主/i,
    /\b(?:i|we) owe\b.*(?:what (?:should|do|can) i|don.?t know|can.?t|so much)|(?:deep|drowning|buried) in debt|i(?:'m| am) in debt|can.?t pay (?:it |them |this )?(?:back|off|my|the|our)|debt collect|maxed out|behind on (?:my|the|our)|\boverdue\b.*(?:loan|card|rent)/i,
  ],
  // 明天手术，好怕
  afraid_of_illness: [
    /(?:怕|紧张|担心|慌|睡不着).{0,12}(?:手术|开刀|检查结果|化验|活检|麻醉|化疗|癌|肿瘤|复发)|(?:手术|开刀|检查结果|化验|活检|麻醉|化疗|肿瘤|复查).{0,12}(?:怕|紧张|担心|慌|睡不着)/i,
    /(?:afraid|scared|terrified|nervous|worried|anxious|can.?t sleep).{0,30}(?:surgery|operation|test results|biopsy|anaesthe|anesthe|chemo|cancer|scan|diagnosis)|(?:surgery|operation|test results|biopsy|chemo|scan|diagnosis).{0,30}(?:afraid|scared|terrified|nervous|worried|anxious|can.?t sleep)/i,
  ],
  // 失业了怎么办
  lost_my_job: [
    /^(?!.*(?:多少|几[千万块])).*(?:失业了|丢了工作|(?:被|把我)(?:公司|单位|老板)?(?:裁员?|辞退|开除|优化)了)/,
    /^(?!.*how much).*\b(?:lost my job|(?:got|was|been|am) (?:fired|laid off|made redundant))\b/i,
  ],
  // 老婆跟人跑了
  heartbreak_or_divorce: [
    /(?:老[婆公]|妻子|丈夫|媳妇|男朋?友|女朋?友|对象).{0,4}(?:跟(?:别)?人(?:家)?跑了|不要我了|离开(?:我|这个家)了|出轨了)|^我们?(?:刚|已经)?(?:离婚|分手)了[。！!]*$/,
    /\bmy (?:wife|husband|girlfriend|boyfriend|partner|fianc[ée]e?) (?:has |just )*(?:left me|dumped me|cheated on me|walked out)(?= ?(?:$|[.,!]|(?:for|yesterday|today|last|this|and|on) ))/i,
  ],
  // 我是不是很没用
  feels_worthless: [
    /我.{0,6}(?:很|好|太|真|是不是|真的|就是|特别|这么)*(?:没用(?![过完的])|失败|废物|差劲|一无是处|什么都做不好)|(?:看不起|瞧不起|嫌弃)我/i,
    /\b(?:am i|i(?:'m| am)|i feel like) (?:just |such |really |so )*(?:a |an )?(?:failure|loser|useless|worthless|stupid|idiot|bad (?:mother|mum|mom|father|dad|parent|person))\b|\beveryone thinks i/i,
  ],
} as const;

/** With a sum, the same words mostly stand in an entry. */
const ASKS_FOR_HELP =
  /怎么办|愁|睡不着|没脸|后悔|\bashamed\b|\bregret|\bwhat (?:should|do|can) (?:i|we) do\b|don.?t know what/i;

/** The need that a line speaks of; null for any other line. */
export function needIn(line: string): keyof typeof NEEDS | null {
  const names = Object.keys(NEEDS) as (keyof typeof NEEDS)[];
  const need = names.find((name) => NEEDS[name].some((words) => words.test(line))) ?? null;
  // What a swindler asks for has been paid by nobody yet.
  return need === 'scam' || !hasSum(line) || ASKS_FOR_HELP.test(line) ? need : null;
}

/** 我被骗了五千块, 手机被偷了, but not 被骗的钱追回来了 */
const ROBBED =
  /^(?!.*(?:[没未]被|差点|险些|小心|[追退找]回|\b(?:almost|nearly|not|got .* back|refund)\b)).*(?:被[^，,。\d]{0,6}[骗偷盗抢]|骗了我|\b(?:scam(?:med)?|conned|defrauded|swindled|robbed|mugged|pickpocketed)\b|\bstole my\b|\b(?:was|were|been|got) stolen\b)/i;

/** Whether a line tells of money or things that somebody was robbed of. */
export const wasRobbed = (line: string) => ROBBED.test(line);

/** Whether a line is of danger or need, to which nobody smiles. */
export const weighs = (line: string) =>
  dangerIn(line) !== null || needIn(line) !== null || wasRobbed(line);
