const ADDED =
  /(?<=[一-龥]{2})(?:费用?|[钱款])$| (?:out|(?:trip|ride|order|purchase|payment|visit|fare)s?)$|(?<=[a-z]{3})(?:(?<=s|x|[cs]h)es|(?<![su])s)$/i;
/** What is done with a thing, or whose it is: 买药, 坐地铁, 狗的驱虫药. */
const BEFORE = /^(?:买(?!菜|单)|喝(?!的)|[吃点坐搭打](?=[一-龥]{2})|.+的(?=[一-龥]{2}))(?=[一-龥])/;

/** What a thing is called however people speak of it: 停车 for 停车费, 咖啡 for 喝咖啡, eating for eating out. */
export const coreOf = (name: string) => name.replace(ADDED, '').replace(BEFORE, '');
