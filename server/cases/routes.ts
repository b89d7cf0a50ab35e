/*
 * Ties the addresses under /cases and /inbox to the functions that do the work. Each route states
 * the shape of its parameters, query or body, and its handler passes on the database, the user of
 * the request and the checked values. States, membership and blank texts are judged further in, by
 * the functions of cases.ts and inbox.ts, which answer with a `Refusal`.
 */
import { Type } from 'typebox';
import type { Area } from '../http/routes.ts';
import { ClientKey, Day, Id, MaybeNull, Time } from '../http/shapes.ts';
import {
  acceptCase,
  addCase,
  assignCase,
  beginCase,
  cancelCase,
  casesOf,
  declineCase,
  finishCase,
  readCase,
} from './cases.ts';
import { capture, confirmItem, inboxOf, letGo, readInboxItem } from './inbox.ts';

/**
 * Serves both for adding a card and for confirming a sentence. It names no detail, since
 * `confirmItem` fills that in from the sentence.
 */
const Task = Type.Object({
  title: Type.String({ maxLength: 120 }),
  next_step: MaybeNull(Type.String()),
  due_at: MaybeNull(Type.Union([Day, Time])),
  amount: MaybeNull(Type.Number()),
  assignee_user_id: MaybeNull(Type.Integer()),
});
/**
 * Plain properties and not a `Type.Object`, so that assign can spread them beside its `user_id`.
 */
const Note = { note: Type.Optional(Type.String()) };

export const caseRoutes: Area = (route, { db }) => {
  // Without a status the live cards are given.
  route(
    'GET',
    '/cases',
    {
      query: Type.Object({
        status: Type.Optional(Type.Union([Type.Literal('live'), Type.Literal('closed')])),
      }),
    },
    ({ user, query }) => ({ cards: casesOf(db, user.familyId, query.status ?? 'live') }),
  );

  route('GET', '/cases/:id', { params: Id }, ({ user, params }) => readCase(db, user, params.id));

  route('POST', '/cases', { body: Task }, ({ user, body }) => addCase(db, user, body));

  route('POST', '/cases/:id/accept', { params: Id }, ({ user, params }) =>
    acceptCase(db, user, params.id),
  );

  route(
    'POST',
    '/cases/:id/progress',
    { params: Id, body: Type.Object(Note) },
    ({ user, params, body }) => beginCase(db, user, params.id, body.note),
  );

  // The receipt is required here, but a blank one passes this shape and is refused by
  // `finishCase`.
  route(
    'POST',
    '/cases/:id/done',
    { params: Id, body: Type.Object({ receipt_text: Type.String() }) },
    ({ user, params, body }) => finishCase(db, user, params.id, body.receipt_text),
  );

  route(
    'POST',
    '/cases/:id/decline',
    { params: Id, body: Type.Object(Note) },
    ({ user, params, body }) => declineCase(db, user, params.id, body.note),
  );

  route(
    'POST',
    '/cases/:id/cancel',
    { params: Id, body: Type.Object(Note) },
    ({ user, params, body }) => cancelCase(db, user, params.id, body.note),
  );

  // Naming oneself for an untaken card ends in `acceptCase`, which drops the note.
  route(
    'POST',
    '/cases/:id/assign',
    { params: Id, body: Type.Object({ user_id: Type.Integer(), ...Note }) },
    ({ user, params, body }) => assignCase(db, user, params.id, body.user_id, body.note),
  );

  // The query speaks of tabs, not of stored statuses; `inboxOf` translates pending.
  route(
    'GET',
    '/inbox',
    {
      query: Type.Object({
        status: Type.Optional(
          Type.Union([Type.Literal('pending'), Type.Literal('done'), Type.Literal('cancelled')]),
        ),
      }),
    },
    ({ user, query }) => inboxOf(db, user.familyId, query.status ?? 'pending'),
  );

  route('GET', '/inbox/:id', { params: Id }, ({ user, params }) =>
    readInboxItem(db, user, params.id),
  );

  // A missing key becomes null. A client that sends the same sentence again under its key gets no
  // second one.
  route(
    'POST',
    '/inbox',
    {
      body: Type.Object({
        text: Type.String({ maxLength: 500 }),
        client_key: Type.Optional(ClientKey),
      }),
    },
    ({ user, body }) => capture(db, user, body.text, body.client_key ?? null),
  );

  // The id is that of the sentence, and the body describes the card to be made of it.
  route('POST', '/inbox/:id/confirm', { params: Id, body: Task }, ({ user, params, body }) =>
    confirmItem(db, user, params.id, body),
  );

  route('POST', '/inbox/:id/cancel', { params: Id }, ({ user, params }) =>
    letGo(db, user, params.id),
  );
};
