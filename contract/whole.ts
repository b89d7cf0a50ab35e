/** Fields that the app reads of a reply and that the server never sends. */
export interface Unsent<Field> {
  unsent: Field;
}

/**
 * Nothing when the server sends every field that the app reads, however deep it lies. One that may be
 * missing would else go unnoticed once it has another name.
 */
export type Whole<Read, Sent> = [UnsentOf<Read, Sent>] extends [never]
  ? unknown
  : Unsent<UnsentOf<Read, Sent>>;

type UnsentOf<Read, Sent> = [Sent] extends [never]
  ? never
  : Read extends readonly (infer R)[]
    ? UnsentOf<R, Sent extends readonly (infer S)[] ? S : never>
    : Read extends object
      ? {
          [Field in keyof Read]-?: Field extends FieldOf<Sent>
            ? UnsentOf<NonNullable<Read[Field]>, NonNullable<ValueOf<Sent, Field>>>
            : Field;
        }[keyof Read]
      : never;

type FieldOf<Sent> = Sent extends unknown ? keyof Sent : never;
type ValueOf<Sent, Field> = Sent extends unknown
  ? Field extends keyof Sent
    ? Sent[Field]
    : never
  : never;
