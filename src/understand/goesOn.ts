/** A question that only names what is different from the one before: 上个月呢, "and groceries?" */
const GOES_ON =
  /^(?:那么?|还有|再看看?)?[，,\s]*([^，,。?？]{1,12}?)呢[?？。!！]*$|^(?:(?:and|so|then|ok(?:ay)?)[, ]+)*(?:(?:what|how) about |and )(.{2,40}?)[?. ]*$/i;

/** 主要花在哪了 asks of the same days what they went on. */
const WHERE_TO =
  /^(?:主要|都|钱|那|大头)*(?:花|用)(?:在|到|去)?(?:哪|什么)(?:儿|里|上|地方|方面)*(?:了|去了)?[呢啊？?]*$|^(?:and )?(?:on what|what on|where did it (?:all )?go)[?. ]*$/i;
export const asksWhereTo = (question: string) => WHERE_TO.test(question.trim());

/** What such a question names; null for one that stands alone. */
export function namedAnew(question: string): string | null {
  const [, zh, en] = GOES_ON.exec(question.trim()) ?? [];
  return zh ?? en ?? null;
}
