/** A sentence with the sign that ends it and the blanks around it. */
const SENTENCE = /[^。！？；!?;\n]+[。！？；!?;]?\s*/g;
const MOST_PIECES = 3;
/** Up to this length a sentence joins the one before it. */
const JOINED_LENGTH = 60;

/** The bubbles in which a reply is said. */
export function splitReply(reply: string): string[] {
  const whole = reply.trim();
  const sentences = whole.match(SENTENCE) ?? [];
  if (sentences.length < 2) return whole ? [whole] : [];
  const pieces: string[] = [];
  for (const sentence of sentences) {
    const last = pieces.at(-1);
    const joins =
      last !== undefined &&
      (pieces.length === MOST_PIECES || (last + sentence).trim().length <= JOINED_LENGTH);
    if (joins) pieces[pieces.length - 1] = last + sentence;
    else pieces.push(sentence);
  }
  return pieces.map((piece) => piece.trim());
}

/** How many ms she takes before the bubble that follows one with this text. */
export const segmentGap = (text: string) => 800 + 10 * Math.min(text.length, 40);
