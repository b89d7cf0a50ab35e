const END = '(?=$|[，,。；;.！!\\s)）])';
const SEEN = '(?:看见|看到|看得见|看得到|看|瞧见|知道|晓得|发现)(?:就好|就行|的|了|吧)*';
const NOT = '(?:可|先|都|千万|我)*(?:别|不要|不能|不想|不许|不)';
/** Never the user: 别让我知道. */
const WHO = '(?!我(?![妈爸爹娘老媳姐哥弟妹家女男]))[^，,。；;\\s\\d]{1,8}?';
const WISHES = [
  // 只我看, 就让我自己看见
  `(?:只|就|仅)(?:有|让|给)?(?:我|自己)(?:自己|一个人)?(?:能|可以)?${SEEN}${END}`,
  // 别让小雨看到, 不想被她发现, 别告诉我妈我花了300, 先别跟老公说
  `${NOT}(?:让|给|被)${WHO}${SEEN}(?:${END}|(?=我))`,
  `${NOT}告诉${WHO}(?:${END}|(?=我(?:今天|昨天|刚|又)?[买花]))`,
  `${NOT}[跟和对]${WHO}[说讲提](?:起|啊|哦|吧)?${END}`,
  `瞒着${WHO}(?=$|[，,。；;！!\\s买给花存吃去订送交充换])`,
  `对${WHO}保密${END}|^(?:私密|保密)地?记(?:一笔|一下|上)?`,
  `(?:这笔|设成|设为|记成|算)?(?<=^|[，,。；;\\s\\d元块]|这笔|设成|设为|记成|算)(?:要|得|请)?(?:保密|私密)的?${END}`,
  '\\b(?:please )?(?:keep|hide) (?:it|this|that)(?: one)? (?:private|secret|hidden|to myself|from (?:my |the )?[a-z]+)',
  "\\b(?:but )?(?:please )?(?:don't|do not|dont) (?:let|tell|show) (?!me\\b|off\\b|up\\b)(?:my |the )?[a-z]+(?: (?:see|know|find out|about)(?: (?:it|this|about it))?)?(?=$|[,;.!\\s])",
  '\\b(?:only i|only me|just me) (?:can |may |should )?(?:to )?see(?: (?:it|this))?|\\bfor my eyes only',
  '(?<=[,;.]\\s*)(?:as |make it |mark it )?(?:private|secret)(?=\\s*[.!]*$)|\\((?:private|secret)\\)',
];
const WISH = new RegExp(WISHES.join('|'), 'i');

/**
 * What is left of a sentence that wants an entry hidden from the others, without the wish: 礼物 520，别让小雨看到.
 * Null when it says nothing of it.
 */
export function keptPrivate(text: string): string | null {
  const found = WISH.exec(text);
  if (!found) return null;
  const before = text.slice(0, found.index).replace(/[，,；;、\s]*(?:这笔|这个)?$/, '');
  const after = text.slice(found.index + found[0].length).replace(/^[，,；;。.!！、\s]+/, '');
  const rest = [before, after].filter(Boolean).join(' ');
  return rest || null;
}
