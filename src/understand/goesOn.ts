/** A question that only names what is different from the one before: 上个月呢, "and groceries?" */
const GOES_ON =
  /^(?:那么?|还有|再看看?)?[，,\s]*([^，,。?？]{1,12}?)呢[?？。!！]*$|^(?:(?:and|so|then|ok(?:ay)?)[, ]+)*(?:(?:what|how) about |and )(.{2,40}?)[?. ]*$/i;

/** What such a question names; null for one that stands alone. */
export function namedAnew(question: string): string | null {
  const [, zh, en] = GOES_ON.exec(question.trim()) ?? [];
  return zh ?? en ?? null;
}
