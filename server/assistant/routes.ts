/*
 * Ties the assistant's HTTP paths to the functions that do the work and says what shape a request
 * must have. The handlers are thin: they pick user, body, query or params and pass them on with
 * the database, so limits on length and number stand in the schemas here. Both chat routes share
 * one schema and one call of answer and differ only in how the reply is sent.
 */
import { Readable } from 'node:stream';
import { Type } from 'typebox';
import { addToRow } from '../db/rows.ts';
import { RawAnswer } from '../http/answers.ts';
import type { Area } from '../http/routes.ts';
import { Id, MaybeNull } from '../http/shapes.ts';
import { relationOf } from '../memory/relation.ts';
import { wallDay } from '../values/clock.ts';
import { answer } from './chat/answer.ts';
import { inTheirWay, tabooIn } from './chat/closeness.ts';
import { streamedReply, wholeReply } from './chat/reply.ts';
import { cardsFor } from './feed.ts';
import { allowFirstWords, answerFirstWord, firstWordsOf, latestFirstWord } from './firstWords.ts';
import { briefingFor, noticesFor } from './notices.ts';
import { openingLine } from './opening.ts';
import { styleFor } from './style.ts';

const Lang = Type.Union([Type.Literal('zh'), Type.Literal('en')]);
const Name = Type.String({ maxLength: 100 });

/** What is to be known of an entry that waits for a yes; the rest of it comes back as it was. */
const OfferedEntry = Type.Intersect([
  Type.Object({
    amount: Type.Number(),
    record_date: Type.String({ maxLength: 10 }),
    remark: Type.String({ maxLength: 500 }),
    category_name: Name,
  }),
  Type.Record(Type.String(), Type.Unknown()),
]);

/**
 * The talk so far comes with the question, at most 16 lines of it. pending carries what still
 * waits for the user's word, either a question of taste or an entry with its draft, and kind tells
 * the two apart.
 */
const Question = Type.Object({
  text: Type.String({ minLength: 1 }),
  history: Type.Array(
    Type.Object({
      role: Type.Union([Type.Literal('user'), Type.Literal('assistant')]),
      content: Type.String(),
    }),
    { maxItems: 16 },
  ),
  lang: Lang,
  scope: Type.Optional(Type.String({ maxLength: 10 })),
  pending: MaybeNull(
    Type.Union([
      Type.Object({
        kind: Type.Literal('taste'),
        record_id: Type.Integer(),
        stage: Type.String({ maxLength: 20 }),
        shop_name: MaybeNull(Name),
        shop_city: MaybeNull(Name),
      }),
      Type.Object({ kind: Type.Literal('record'), client_key: Name, draft: OfferedEntry }),
    ]),
  ),
});

export const assistantRoutes: Area = (route, services) => {
  const { db, settings } = services;
  const { model } = settings;
  route('POST', '/ai/chat', { body: Question }, async ({ user, body }) =>
    wholeReply(await answer(services, user, body), body, model),
  );

  // answer is awaited before the stream is made, so if it fails, no part of a reply has gone out
  // yet. The headers forbid storing the reply and tell a proxy such as nginx not to collect the
  // events before passing them on.
  route(
    'POST',
    '/ai/chat/stream',
    { body: Question },
    async ({ user, body }) =>
      new RawAnswer(Readable.from(streamedReply(await answer(services, user, body), body, model)), {
        'Content-Type': 'text/event-stream; charset=utf-8',
        'Cache-Control': 'no-store',
        'X-Accel-Buffering': 'no',
      }),
  );

  route(
    'GET',
    '/ai/opening',
    { query: Type.Object({ lang: Type.Optional(Lang) }) },
    ({ user, query: { lang = 'zh' } }) => {
      const relation = relationOf(db, user.id);
      // undefined leaves the time to its default, which is now; the taboos come from the same
      // relation that shapes the wording below.
      const line = openingLine(lang, undefined, tabooIn(relation));
      // An empty line is returned as it is, without being put through inTheirWay.
      return { say: line && inTheirWay(line, relation, [], lang) };
    },
  );

  route(
    'POST',
    '/ai/chat/sat',
    { body: Type.Object({ vote: Type.Union([Type.Literal('up'), Type.Literal('down')]) }) },
    ({ body }) => {
      // The vote is filed under its day and direction; who cast it is not passed on.
      addToRow(db, 'chat_votes', { day: wallDay(), vote: body.vote }, { count: 1 });
    },
  );

  route(
    'POST',
    '/style/direct',
    { body: Type.Object({ text: Type.String({ minLength: 2, maxLength: 60 }) }) },
    ({ body }) => styleFor(body.text),
  );

  // Without a limit five notices are returned. The schema keeps it between 1 and 100, so the slice
  // in noticesFor never gets a zero or negative number.
  route(
    'GET',
    '/notices',
    { query: Type.Object({ limit: Type.Optional(Type.Integer({ minimum: 1, maximum: 100 })) }) },
    ({ user, query }) => noticesFor(db, user, query.limit ?? 5),
  );

  route('GET', '/briefing/coldstart', {}, ({ user }) => briefingFor(db, user));

  // Any scene but home, or none at all, gets null without a query to the database.
  route(
    'GET',
    '/sdui/feed',
    { query: Type.Object({ scene: Type.Optional(Type.String({ maxLength: 40 })) }) },
    ({ user, query }) => (query.scene === 'home' ? cardsFor(db, user) : null),
  );

  route('GET', '/proactive/latest', {}, ({ user }) => latestFirstWord(db, user));

  route('GET', '/proactive/state', {}, ({ user }) => firstWordsOf(db, user));

  // The app sends 0 or 1, the same form in which proactive_optin comes back; only the function in
  // between works with a boolean.
  route(
    'POST',
    '/proactive/optin',
    { body: Type.Object({ on: Type.Union([Type.Literal(0), Type.Literal(1)]) }) },
    ({ user, body }) => allowFirstWords(db, user.id, body.on === 1),
  );

  // The id comes from the client, so the user goes along with it and the update can only reach
  // that user's own messages.
  route(
    'POST',
    '/proactive/:id/outcome',
    {
      params: Id,
      body: Type.Object({
        outcome: Type.Union([Type.Literal('accepted'), Type.Literal('rejected')]),
      }),
    },
    ({ user, params, body }) => answerFirstWord(db, user, params.id, body.outcome),
  );
};
