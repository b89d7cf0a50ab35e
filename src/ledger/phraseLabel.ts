/** Such as the 花了30元 of 打车花了30元. */
const SUM_AT_END = /\s*(?:花了)?\s*\d+(?:\.\d+)?\s*[元块]?$/;

/** How a learned phrase is shown: without its sum, unless too little would be left. */
export function phraseLabel(phrase: string): string {
  const label = phrase.replace(SUM_AT_END, '').trim();
  return label.length < 2 || /[-/]$/.test(label) ? phrase : label;
}
