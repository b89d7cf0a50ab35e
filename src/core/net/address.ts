import type { BodyOf, ParamOf, QueryOf } from '../../../contract/calls';
import type { Whole } from '../../../contract/whole';
import { queryOf } from './query';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
type Value = string | number;

/** What goes with a call: the values in its path, its query and its body. */
export interface Content {
  params?: Readonly<Record<string, Value>>;
  query?: Readonly<Record<string, Value | null | undefined>>;
  body?: unknown;
}

/** What the call of a name needs; it can be given no field that the server doesn't know. */
export type ContentOf<Name, Body> = Part<'params', Record<ParamOf<Name>, Value>> &
  Part<'query', Unset<QueryOf<Name>>> &
  Part<'body', Body & Whole<Body, BodyOf<Name>>>;

/** The last argument of a function; it may be left out where nothing has to be said. */
export type Needed<Content> =
  Partial<Content> extends Content ? [content?: Content] : [content: Content];

/** May be left out where nothing of it has to be said. */
type Part<Key extends string, Value> =
  Partial<Value> extends Value ? { [K in Key]?: Value } : { [K in Key]: Value };

/** What may be missing may be null as well: neither is sent. */
type Unset<Query> = {
  readonly [Field in keyof Query]: undefined extends Query[Field]
    ? Query[Field] | null
    : Query[Field];
};

/** The method and the whole path of a call, "PUT /goals/:id" with the id in its place. */
export function addressed(name: string, { params = {}, query = {} }: Content = {}) {
  const [method = '', path = ''] = name.split(' ');
  const filled = path.replace(/:(\w+)/g, (_, param) => encodeURIComponent(params[param] ?? ''));
  return { method: method as Method, path: filled + queryOf(query) };
}
