import { Readable } from 'node:stream';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Static, TSchema } from 'typebox';
import type { BodyOf, CallName, QueryOf, ReplyOf } from '../../contract/calls.ts';
import type { Whole } from '../../contract/whole.ts';
import { findUser, sameUser, type User } from '../auth/sessions.ts';
import type { Services } from '../services.ts';
import { type Answer, RawAnswer, replyOf } from './answers.ts';
import { callerAddress, SEALED } from './caller.ts';
import { Refusal } from './refusal.ts';
import { createReplies } from './replies.ts';
import { countStored, requireSpace } from './space.ts';
import { createUploads } from './uploads.ts';

/** Who may call: signed-in users, anyone while a user is noted when there is one, or anyone. */
type Access = 'user' | 'optional' | 'none';
type Caller<A extends Access> = A extends 'user'
  ? User
  : A extends 'optional'
    ? User | undefined
    : undefined;

interface Shape<A extends Access, P extends TSchema, Q extends TSchema, B extends TSchema, U> {
  access?: A;
  params?: P;
  query?: Q;
  body?: B;
  /** Receives what a call uploads; the handler runs once all of it is here. */
  upload?: (request: FastifyRequest) => Promise<U>;
  /** The largest body in bytes, where 1 MiB is not right. */
  bodyLimit?: number;
  /** True for a call that must work for who has used up their space, too. */
  whenFull?: boolean;
  /** True for a call that only brings another one, which knows its repeats by itself. */
  carrier?: boolean;
}

export interface Call<
  A extends Access = 'user',
  P = unknown,
  Q = unknown,
  B = unknown,
  U = unknown,
> {
  user: Caller<A>;
  params: P;
  query: Q;
  body: B;
  upload: U;
  /** The network address of the caller. */
  address: string;
  /** For what the checked values don't hold. */
  request: FastifyRequest;
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/**
 * Adds one call of the API. The handler gets checked values and the signed-in user and returns the
 * reply's `data`, an `Answer` or a `RawAnswer`; it throws a `Refusal` to turn the call down.
 */
type AddRoute = <
  M extends Method,
  Path extends string,
  Result,
  A extends Access = 'user',
  P extends TSchema = TSchema,
  Q extends TSchema = TSchema,
  B extends TSchema = TSchema,
  U = undefined,
>(
  method: M,
  path: Path,
  shape: Shape<A, P, Q, B, U> & Knows<`${M} ${Path}`, Static<Q>, Static<B>>,
  handler: (
    call: Call<A, Static<P>, Static<Q>, Static<B>, U>,
  ) => Result & Fit<`${M} ${Path}`, Result>,
) => void;

/** Lets a route compile only when it takes what the app sends, and knows each field of it. */
type Knows<Name, Query, Body> = Name extends CallName
  ? Taken<'query', QueryOf<Name>, Query> & Taken<'body', BodyOf<Name>, Body>
  : unknown;

type Taken<Part extends string, Sent, Known> = [Sent] extends [undefined]
  ? unknown
  : [Sent] extends [Frozen<Known>]
    ? unknown extends Whole<Sent, Known>
      ? unknown
      : { [P in Part]: Whole<Sent, Known> }
    : { [P in Part]: { mustTake: Sent } };

/** The server gets a copy, so the app may send what it must not change. */
type Frozen<Value> = unknown extends Value
  ? Value
  : { readonly [Field in keyof Value]: Frozen<Value[Field]> };

/** Lets a handler compile only when what it returns is what the app reads of the reply. */
type Fit<Name, Result> = Name extends CallName ? FitOf<ReplyOf<Name>, Result> : unknown;
type FitOf<Read, Result> =
  DataOf<Awaited<Result>> extends Read
    ? Whole<Read, DataOf<Awaited<Result>>>
    : InPlaceOf<Result, Read>;

/** The data as a handler would have to return it. */
type InPlaceOf<Result, Data> =
  Result extends Promise<infer Later>
    ? Promise<InPlaceOf<Later, Data>>
    : Result extends Answer
      ? Answer<Data>
      : Data;
type DataOf<Result> = Result extends Answer<infer Data> ? Data : Result;

/** The routes of one area. */
export type Area = (route: AddRoute, services: Services) => void;

const METHODS: Method[] = ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'];

/** Registers the areas' routes, and a clear refusal for every wrong method on one of their paths. */
export function addRoutes(app: FastifyInstance, services: Services, areas: Area[]) {
  const methodsOf = new Map<string, Set<Method>>();
  const once = createReplies(services.db);
  const receive = createUploads();

  const route: AddRoute = (method, path, shape, handler) => {
    const { access = 'user', bodyLimit, carrier, whenFull, params, query, body, upload } = shape;
    methodsOf.set(path, (methodsOf.get(path) ?? new Set()).add(method));
    const admit = (request: FastifyRequest, user: User | undefined) => {
      if (access === 'user' && !user) throw new Refusal(401, '登录已过期，请重新登录');
      request.user = user;
    };
    app.route({
      method,
      url: path,
      ...(bodyLimit ? { bodyLimit } : {}),
      schema: {
        ...(params ? { params } : {}),
        ...(query ? { querystring: query } : {}),
        ...(body ? { body } : {}),
      },
      // Before the body is read: a dead session is told so whatever it sends.
      onRequest: async (request) => {
        if (access !== 'none') admit(request, findUser(services, request.headers.authorization));
      },
      // And after it: while it was on its way, the session may have ended or the user moved out.
      preHandler: async (request) => {
        if (upload) {
          request.upload = await receive(request.user?.id ?? 0, () => upload(request));
        }
        if (method !== 'GET' && request.user) admit(request, sameUser(services, request.user));
      },
      handler: async (request, reply) => {
        const call = {
          user: request.user as never,
          params: request.params as never,
          query: request.query as never,
          body: request.body as never,
          upload: request.upload as never,
          get address() {
            return callerAddress(request, services.settings.proxy);
          },
          request,
        };
        const { db } = services;
        const storing =
          carrier || method === 'GET' || method === 'DELETE' ? undefined : request.user;
        const work = async () => {
          if (storing && !whenFull) requireSpace(db, storing.id);
          const result = replyOf(await db.whenFree(() => handler(call)));
          // Who stores an upload counts it: most are only looked at.
          if (storing && db.isWriting()) {
            countStored(db, storing.id, JSON.stringify(request.body ?? '').length);
          }
          return result;
        };
        const id = request.headers['x-request-id'];
        // What names its action by a key in the body is known by that, for longer.
        const known = carrier || Object(request.body).client_key;
        const repeatable = method !== 'GET' && !known && typeof id === 'string' && id;
        try {
          const result =
            repeatable && request.user
              ? await once(request.user, `${method} ${request.url} ${id}`, work)
              : await work();
          await services.db.settled();
          if (request.headers[SEALED]) refuseStream(result);
          return send(reply, result);
        } catch (error) {
          // "Voided already" may rest on what is not on the disk yet.
          if (error instanceof Refusal) await services.db.settled();
          throw error;
        }
      },
    });
  };

  for (const area of areas) area(route, services);

  for (const [url, known] of methodsOf) {
    const method = METHODS.filter((m) => !known.has(m));
    app.route({
      method,
      url,
      onRequest: async () => {
        throw new Refusal(405, '这个请求的方式不对');
      },
      handler: async () => {},
    });
  }
}

/** What is sent while it is read can't be sealed: that takes all of it at once. */
function refuseStream(result: string | RawAnswer) {
  if (!(result instanceof RawAnswer && result.content instanceof Readable)) return;
  result.content.destroy();
  throw new Refusal(400, '请求的内容读不懂');
}

function send(reply: FastifyReply, result: string | RawAnswer) {
  return result instanceof RawAnswer
    ? reply.headers(result.headers).send(result.content)
    : reply.type('application/json; charset=utf-8').send(result);
}

declare module 'fastify' {
  interface FastifyRequest {
    user: User | undefined;
    upload: unknown;
  }
}
