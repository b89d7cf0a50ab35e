const RELATIVES =
  /爸爸|妈妈|老爸|老妈|爷爷|奶奶|外公|外婆|姥姥|姥爷|老公|老婆|儿子|女儿|孩子|宝宝|哥哥|姐姐|弟弟|妹妹|岳父|岳母|公公|婆婆|\b(?:mom|mum|dad|grandma|grandpa|husband|wife|son|daughter|kids|brother|sister)\b/gi;

/** The people of the family whom a text names. */
export const relativesIn = (text: string): string[] => text.match(RELATIVES) ?? [];
