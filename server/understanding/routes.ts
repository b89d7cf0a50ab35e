/*
 * Registers the HTTP routes through which a phone has text, pictures and speech understood, and
 * reports what it did by itself. Each route declares the shape of its input, and its handler
 * passes the checked values on to a function that does the work, mostly together with the
 * signed-in user. The handlers share the database, one store of repeated requests and one picture
 * reader, all set up when the routes are registered.
 */
import { Type } from 'typebox';
import { receiveImage } from '../http/images.ts';
import { createRepeats } from '../http/repeats.ts';
import type { Area } from '../http/routes.ts';
import { Count, MaybeNull, Time } from '../http/shapes.ts';
import { bookOf } from '../ledger/seeds.ts';
import { goOnFrom } from './goingOn.ts';
import { understandWithModel } from './modelReader.ts';
import { offeredModels } from './models.ts';
import { readBill } from './photos/bills.ts';
import { lookAt } from './photos/look.ts';
import { createPictureReader } from './photos/pictureReader.ts';
import { countModelUse, keepLocalAnswer } from './reports.ts';
import { countTyping, letSenseTyping, MOST_MS, typingStateOf } from './typing.ts';
import { receiveVoice, understandVoice } from './voice.ts';

/**
 * The result in a report may be an object with any fields, so its size is bounded by this limit on
 * the body: 16,384 bytes.
 */
const REPORT_BYTES = 16 * 1024;
/** When a sentence that waited on the phone was said; now when left out. */
const SaidAt = Type.Optional(Time);
/** "shop" while the shop's book is open. */
const Scope = Type.Optional(Type.String({ maxLength: 10 }));
const ClientKey = MaybeNull(Type.String({ maxLength: 80 }));

/**
 * Carries lengths and durations but none of the typed text.
 */
const TypingEvent = Type.Object({
  kind: Type.Union([Type.Literal('pause'), Type.Literal('rewrite'), Type.Literal('abandon')]),
  duration_ms: Type.Integer({ minimum: 0, maximum: MOST_MS }),
  chars_before: Count,
  chars_after: Count,
  source: Type.Union([Type.Literal('chat'), Type.Literal('record_remark')]),
});

export const understandingRoutes: Area = (route, services) => {
  const { db } = services;
  // Made once for all requests: one made inside the handler would know nothing of the sentence
  // that was sent before.
  const once = createRepeats();
  const pictures = createPictureReader();

  route(
    'POST',
    '/ai/parse-text',
    {
      body: Type.Object({
        text: Type.String(),
        client_key: ClientKey,
        said_at: SaidAt,
        scope: Scope,
        // The questions that this one goes on from, oldest first.
        before: Type.Optional(Type.Array(Type.String(), { maxItems: 5 })),
      }),
    },
    async ({ user, body: { text, client_key, said_at, scope, before = [] } }) => {
      // The book is settled first because it is part of the key for repeats, along with the user,
      // the client key and the text. The sentence is then tried as a continuation of the earlier
      // questions, and goes to the model only when that yields nothing. Without a client key, null
      // or empty, each request is worked out anew.
      const open = bookOf(scope);
      const answer = async () => {
        const asked = await goOnFrom(db, user, before, text, open);
        return asked
          ? { ...asked, text }
          : understandWithModel(services, user, text, said_at, open);
      };
      // Ten minutes from now must not move when the same sentence is sent again.
      return client_key ? once(`${user.id} ${client_key} ${open} ${text}`, answer) : answer();
    },
  );

  route(
    'POST',
    '/ai/parse-image',
    { upload: receiveImage, query: Type.Object({ scope: Scope }) },
    async ({ user, upload, query }) =>
      readBill(db, user, await pictures.readText(user.id, upload.content), bookOf(query.scope)),
  );

  route(
    'POST',
    '/ai/parse-voice',
    { upload: receiveVoice, query: Type.Object({ said_at: SaidAt, scope: Scope }) },
    ({ user, upload, query }) => understandVoice(services, user, upload, query),
  );

  // The picture is handed over as a function, so it is shrunk only if and when lookAt calls for
  // it.
  route('POST', '/ai/look', { upload: receiveImage }, ({ user, upload }) =>
    lookAt(services, () => pictures.shrink(user.id, upload.content)),
  );

  // The schema checks that the result is an object, while its type stays unknown, so nothing here
  // may rely on its fields.
  route(
    'POST',
    '/ai/report-local',
    {
      bodyLimit: REPORT_BYTES,
      body: Type.Object({
        text: Type.String(),
        layer: Type.Union([Type.Literal('rules'), Type.Literal('ondevice')]),
        result: Type.Unsafe<unknown>(Type.Object({})),
        client_key: ClientKey,
      }),
    },
    ({ user, body }) => keepLocalAnswer(db, user, body),
  );

  route(
    'POST',
    '/ai/usage-local',
    {
      body: Type.Object({
        feature: Type.Union([
          Type.Literal('intent'),
          Type.Literal('persona'),
          Type.Literal('ocr'),
          Type.Literal('asr'),
        ]),
        ok: Type.Boolean(),
        ms: Type.Integer({ minimum: 0, maximum: 60_000 }),
        audio_ms: Type.Optional(Type.Integer({ minimum: 1, maximum: 600_000 })),
      }),
    },
    ({ body }) => countModelUse(db, body),
  );

  route('GET', '/typing/state', {}, ({ user }) => typingStateOf(db, user.id));

  route(
    'POST',
    '/typing/optin',
    { body: Type.Object({ on: Type.Union([Type.Literal(1), Type.Literal(0)]) }) },
    ({ user, body }) => letSenseTyping(db, user.id, body.on),
  );

  // Takes events in batches of 1 to 50; an empty list is turned down by the schema.
  route(
    'POST',
    '/typing/events',
    { body: Type.Object({ events: Type.Array(TypingEvent, { minItems: 1, maxItems: 50 }) }) },
    ({ user, body }) => countTyping(db, user.id, body.events),
  );

  route('GET', '/model/manifest', {}, ({ request }) => offeredModels(services, request));
};
