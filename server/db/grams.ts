/**
 * What the search index holds of a remark: each character and each pair of neighbours, as words of
 * the family's own. In SQL it is the function `grams`. An entry leaves the index by the same words
 * by which it came in, so whoever changes them has to build the index anew.
 */
export function gramsOf(familyId: number, remark: string): string {
  return [...grams(familyId, remark, 1), ...grams(familyId, remark, 2)].join(' ');
}

/** Every run of so many characters of a text, each spelled as a word of the family's own. */
export function grams(familyId: number, text: string, length: number): Set<string> {
  const found = new Set<string>();
  const codes = Array.from(text.toLowerCase().split(''), (unit) =>
    unit.charCodeAt(0).toString(16).padStart(4, '0'),
  );
  for (let at = 0; at + length <= codes.length; at += 1) {
    found.add(`f${familyId}x${codes.slice(at, at + length).join('')}`);
  }
  return found;
}
