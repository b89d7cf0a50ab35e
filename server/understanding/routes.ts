import { Type } from 'typebox';
import { receiveImage } from '../http/images.ts';
import { createRepeats } from '../http/repeats.ts';
import type { Area } from '../http/routes.ts';
import { MaybeNull } from '../http/shapes.ts';
import { understandWithModel } from './modelReader.ts';
import { offeredModels } from './models.ts';
import { readBill } from './photos/bills.ts';
import { lookAt } from './photos/look.ts';
import { createTextReader } from './photos/textReader.ts';
import { countModelUse, keepLocalAnswer } from './reports.ts';
import { receiveVoice, understandVoice } from './voice.ts';

const REPORT_BYTES = 16 * 1024;
const ClientKey = MaybeNull(Type.String({ maxLength: 80 }));

export const understandingRoutes: Area = (route, services) => {
  const { db } = services;
  const once = createRepeats();
  const readText = createTextReader();

  route(
    'POST',
    '/ai/parse-text',
    { body: Type.Object({ text: Type.String(), client_key: ClientKey }) },
    ({ user, body: { text, client_key } }) => {
      const answer = () => understandWithModel(services, user, text);
      // Ten minutes from now must not move when the same sentence is sent again.
      return client_key ? once(`${user.id} ${client_key} ${text}`, answer) : answer();
    },
  );

  route('POST', '/ai/parse-image', { upload: receiveImage }, async ({ user, upload }) =>
    readBill(db, user, await readText(upload.content)),
  );

  route('POST', '/ai/parse-voice', { upload: receiveVoice }, ({ user, upload }) =>
    understandVoice(services, user, upload),
  );

  route('POST', '/ai/look', { upload: receiveImage }, ({ upload }) =>
    lookAt(services, upload.content),
  );

  route(
    'POST',
    '/ai/report-local',
    {
      bodyLimit: REPORT_BYTES,
      body: Type.Object({
        text: Type.String(),
        layer: Type.Union([Type.Literal('rules'), Type.Literal('ondevice')]),
        result: Type.Object({}),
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
        feature: Type.Union(['intent', 'persona', 'ocr', 'asr'].map((name) => Type.Literal(name))),
        ok: Type.Boolean(),
        ms: Type.Integer({ minimum: 0, maximum: 60_000 }),
      }),
    },
    ({ body }) => countModelUse(db, body),
  );

  route('GET', '/model/manifest', {}, ({ request }) => offeredModels(services, request));
};
