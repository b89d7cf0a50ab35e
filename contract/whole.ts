/** Fields that the app reads or sends and that the server doesn't know. */
export interface UnknownToServer<Field> {
  unknown: Field;
}

/**
 * Nothing when the server knows every field that the app reads or sends, however deep it lies. One that
 * may be missing would else go unnoticed once it has another name.
 */
export type Whole<App, Server> = [UnknownOf<App, Server>] extends [never]
  ? unknown
  : UnknownToServer<UnknownOf<App, Server>>;

type UnknownOf<App, Server> = [Server] extends [never]
  ? never
  : unknown extends Server
    ? never
    : App extends readonly (infer A)[]
      ? UnknownOf<A, Server extends readonly (infer S)[] ? S : never>
      : App extends object
        ? {
            [Field in keyof App]-?: Field extends FieldOf<Server>
              ? UnknownOf<
                  NonNullable<App[Field]>,
                  Exclude<ValueOf<Server, Field>, null | undefined>
                >
              : Field;
          }[keyof App]
        : never;

type FieldOf<Server> = Server extends unknown ? keyof Server : never;
type ValueOf<Server, Field> = Server extends unknown
  ? Field extends keyof Server
    ? Server[Field]
    : never
  : never;
