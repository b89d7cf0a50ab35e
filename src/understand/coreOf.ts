/** What a thing is called however people speak of it: 停车 for 停车费, eating for eating out. */
export const coreOf = (name: string) =>
  name.replace(
    /(?<=[一-龥]{2})(?:费用?|[钱款])$| out$|(?<=[a-z]{3})(?:(?<=s|x|[cs]h)es|(?<![su])s)$/i,
    '',
  );
