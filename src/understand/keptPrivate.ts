const END = '(?=$|[，,。；;.！!\\s])';
const SEE = `(?:看见|看到|看得见|看得到|看|瞧见|知道|晓得|发现)(?:就好|就行|的|了|吧)*${END}`;
const NOT = '(?:可|先|都|千万)*(?:别|不要|不能|不想|不许|不)';
const WHO = '[^，,。；;\\s\\d]{1,8}?';
const WISHES = [
  // 只我看, 就让我自己看见
  `(?:这笔|这个|这条)?(?:只|就|仅)(?:有|让|给)?(?:我|自己)(?:自己|一个人)?(?:能|可以)?${SEE}`,
  // 别让小雨看到, 不想被她发现, 别告诉小雨, 先别跟老公说
  `${NOT}(?:让|给|被)${WHO}${SEE}`,
  `${NOT}告诉${WHO}${END}`,
  `${NOT}[跟和对]${WHO}[说讲提](?:起|啊|哦|吧)?${END}`,
  `瞒着${WHO}(?=$|[，,。；;！!\\s买给花存吃去订送交充换])`,
  `(?:这笔|设成|设为|记成|算)?(?<=^|[，,。；;\\s\\d元块]|这笔|设成|设为|记成|算)(?:要|得|请)?(?:保密|私密)的?${END}`,
  "\\b(?:please )?keep (?:it|this|that)(?: one)? (?:private|secret|hidden|to myself|from [a-z']+(?: [a-z']+)?)",
  "\\b(?:but )?(?:please )?(?:don't|do not|dont) (?:let|tell|show) (?:my )?[a-z]+(?: (?:see|know|find out|about)(?: (?:it|this|about it))?)?(?=$|[,;.!\\s])",
  '\\b(?:only i|only me|just me) (?:can |may |should )?(?:to )?see(?: (?:it|this))?|\\bfor my eyes only',
  '(?<=[,;.]\\s*)(?:as |make it |mark it )?(?:private|secret)(?=\\s*[.!]*$)',
];
const WISH = new RegExp(WISHES.join('|'), 'i');

/**
 * What is left of a sentence that wants an entry hidden from the others, without the wish: 礼物 520，别让小雨看到.
 * Null when it says nothing of it.
 */
export function keptPrivate(text: string): string | null {
  const found = WISH.exec(text);
  if (!found) return null;
  const before = text.slice(0, found.index).replace(/[，,；;、\s]+$/, '');
  const after = text.slice(found.index + found[0].length).replace(/^[，,；;。.!！、\s]+/, '');
  const rest = [before, after].filter(Boolean).join(' ');
  return rest || null;
}
