/** The words that a remark marks with "#", as in "住宿 #大理之旅"; a closing "#" may follow. */
export function tagsOf(remark: string): string[] {
  const marked = remark.matchAll(/[#＃]([^\s#＃，。；！？、,;!?]{1,20})[#＃]?/g);
  return [...new Set(Array.from(marked, ([, tag = '']) => tag))];
}
