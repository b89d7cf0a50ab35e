/** A value with its name. */
export interface Named {
  label: string;
  value: number;
}

/** What the highest bar stands for; small values are drawn against 1. */
export const topOf = (values: readonly number[]) => Math.max(1, ...values);

/** What a screen reader says of one value, and of a whole chart. */
export const toldOf = ({ label, value }: Named, total: (amount: number) => string) =>
  `${label} ${total(value)}`;

export const allTold = (data: readonly Named[], total: (amount: number) => string) =>
  data.map((datum) => toldOf(datum, total)).join(', ');
