/** White space, quotes and the punctuation that people and keyboards put into a command. */
const MARKS = /(?!(?<=\d)\.\d)[\s"'，。,.!！?？、:：;；“”‘’「」『』《》()（）【】[\]]/g;

/** The text without white space, quotes and punctuation, decimal points kept; takes any text. */
export function withoutMarks(text: string | null | undefined): string {
  return (text ?? '').replace(MARKS, '');
}
