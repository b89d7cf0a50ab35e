/** White space, quotes and the punctuation that people and keyboards put into a command. */
const MARKS = '\\s"\'，。,.!！?？、:：;；“”‘’()（）【】[\\]';
const ALL_MARKS = new RegExp(`[${MARKS}]`, 'g');

/** The text without white space, quotes and punctuation; takes any text. */
export function withoutMarks(text: string | null | undefined): string {
  return (text ?? '').replace(ALL_MARKS, '');
}
