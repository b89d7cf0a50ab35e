/** Something that people say in many ways, and the one way that the readers know. */
export type Rewording = readonly [said: RegExp, known: string];

/** A text with all of some rewordings, each of which builds on those before it. */
export const reworded = (text: string, rewordings: readonly Rewording[]) =>
  rewordings.reduce((words, [said, known]) => words.replace(said, known), text);
