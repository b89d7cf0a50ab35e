/** What tells a reminder apart from others. */
interface Titled {
  title: string;
  status: string;
  /** It only tells of something. */
  is_notice?: boolean;
}

const IGNORED = /[\s,.!?:;"'()[\]，！？：；（）。、【】“”‘’]/g;

/** The same thing in other words; each text on the left turns into the one on the right, in this order. */
const SYNONYMS = [
  ['交房租', '房租'],
  ['交租', '房租'],
  ['开会', '会议'],
  ['拿快递', '快递'],
] as const;

/** A title, or what somebody calls it, without blanks and punctuation. */
export const cleaned = (text: string | null | undefined) => (text ?? '').replace(IGNORED, '');

/** Each two neighbouring characters of a text; of letters four, since any two words share a pair. */
export const pairsOf = (text: string) =>
  [...text.matchAll(/(?=([a-z]{4}|(?![a-z]{2})..))/gis)].map(([, pair = '']) => pair);

/** Whether one of two cleaned texts holds the other, or they have a pair of characters in common. */
export function resembles(title: string, hint: string): boolean {
  const pairs = new Set(pairsOf(title));
  return title.includes(hint) || hint.includes(title) || pairsOf(hint).some((p) => pairs.has(p));
}

const inOneWording = (text: string) =>
  SYNONYMS.reduce((said, [from, to]) => said.replaceAll(from, to), text);

/** Whether a reminder is something that is still to be done. */
export const isToDo = ({ status, is_notice }: Pick<Titled, 'status' | 'is_notice'>) =>
  !is_notice && (status === 'pending' || status === 'sent');

/** The open reminders that somebody may mean by a few words; all of them when there are none. */
export function matchReminders<Reminder extends Titled>(
  reminders: readonly Reminder[] | null | undefined,
  hint: string | null | undefined,
): Reminder[] {
  const open = (reminders ?? []).filter(isToDo);
  const meant = cleaned(hint);
  if (!meant) return open;
  return open.filter((reminder) => {
    const title = cleaned(reminder.title);
    return title !== '' && resembles(inOneWording(title), inOneWording(meant));
  });
}
