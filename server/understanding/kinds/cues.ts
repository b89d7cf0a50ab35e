import { ELDERS } from '../people.ts';

/** Not 给我妈. */
const ME = '我(?![妈爸爷奶哥姐弟妹姑舅姨叔公婆老])';

/** Wordings that say more than others about what a sentence wants, however rarely they come up. */
export const CUES: readonly RegExp[] = [
  // Money that comes in.
  new RegExp(
    `退(?:了|款|货|钱|回|税|押金|给?${ME})|返(?:现|还|利|了)|(?:[退还赔转报结打发]了?|给了|[塞转打发报结补]给)${ME}|给我了|原路|refund|reimburse`,
    'i',
  ),
  /赚|挣|到[账手]了?|进账|收入|收(?:到|了(?!我)|的|租|款|钱)|领[了到]|抢到|中了?奖|卖(?:了|掉|出|给)|转让|出了个|分到|打过来|转[来我]|打款|结款|提现|兑现|捡到|报下来|发下来|到了$/,
  /工资|薪|奖金|稿费|提成|绩效|补贴|津贴|补助|加班费|夜班费|课时费|订单|营业额|流水|分红|利息|收益|退休金|养老金|公积金|奖学金|租客|房客|客户|甲方|摆摊|收摊|跑单|兼职|家教|代购|小费|打赏|红包|压岁/,
  new RegExp(
    `^我?(?:${ELDERS}|老公|老婆|儿子|女儿|公司|单位|工会|学校|老板|平台).{0,6}(?:给|发|转|打|塞|补)`,
  ),
  /\b(?:got paid|salary|wages?|pay ?check|payday|sold|received|earned|made|won|refunded|reimbursed|cashback|tenant|lodger|bonus|dividend|interest|came in|landed|back from|paid me|gave me|sent me|tips)\b/i,
  // Money that goes.
  /买|花了|付了|[付还订打]的|交[了给的]|缴|请客|充了?值?|扣了|罚|丢了|亏|输了|续[费了]|报[名了]|给(?!我).{1,5}[发转买交]|退给(?!我)|还了(?!我)|收了?我/,
  /\b(?:bought|spent|paid|cost|charged|ordered|for the|renewed|fee|bill|fine)\b/i,
  // What is neither.
  /没买|没花|忍住|等我?.{0,4}有钱|要是|假如|羡慕|没舍得|就走了|\bif i\b|\bwish\b|不买|算了|涨到|太贵|多少|[?？]|吗$|请的客/,
  /提醒|别忘|记得|闹钟|叫我|喊我|remind|don't forget|remember to/i,
  /改成|改为|记错|不对|不是.*是|应该是|更正|should(?:'ve| have)? be(?:en)?|wrong|not \d/i,
  /取消|不用|别再|删|cancel|no need/i,
  /^(?:帮我|请|替我)?(?:[跟和对给].{1,6}[说讲]|告诉|转告|留.?[句个]|捎)|^(?:tell|let|ask|message) \w+/i,
  /攒|存够|目标|saving|save up|goal/i,
  /家里.*(?:还有|还剩|登记|物品|囤)|登记|入库|\bleft\b/i,
  /花了多少|多少钱|几[笔次]|how much|what did/i,
  /什么时候|几[点号]|哪[天里儿个些]|是不是|有没有|还有没|^(?:is|are|do|does|did|have|has|what|when|where|who|how|any|can|could)\b/i,
];
