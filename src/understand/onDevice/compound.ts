/** Words with which people add something to be reminded of. */
const FOLLOW_UP_CUES = /另外|顺便|还有|记得|提醒我|别忘了|回头/;
/** Shorter ones are no clause. */
const SHORTEST = 4;
const MARKS = String.raw`[，,。；;、\s]+`;
const AT_END = new RegExp(`${MARKS}$`);
const AT_ENDS = new RegExp(`^${MARKS}|${MARKS}$`, 'g');

export interface Compound {
  cue: string;
  /** What stands before the cue. */
  main: string;
  /** What follows it. */
  tail: string;
}

/** Takes apart a sentence that adds something to its main clause; null when it doesn't. */
export function splitCompound(text: string): Compound | null {
  const found = FOLLOW_UP_CUES.exec(text);
  if (!found) return null;
  const { 0: cue, index } = found;
  const main = text.slice(0, index).replace(AT_END, '');
  if (main.length < SHORTEST) return null;
  return { cue, main, tail: text.slice(index + cue.length).replace(AT_ENDS, '') };
}
