import type { FastifyRequest } from 'fastify';
import { Type } from 'typebox';
import { ITERATIONS } from '../../src/data/backup/recoveryCode.ts';
import { imageAnswer } from '../http/images.ts';
import { Refusal } from '../http/refusal.ts';
import type { Area } from '../http/routes.ts';
import { Count, Day, Id } from '../http/shapes.ts';
import { alikeEntries } from './alike.ts';
import {
  backupConfig,
  backupsOf,
  beginBackup,
  deleteBackup,
  finishBackup,
  keepPart,
} from './backup/backups.ts';
import { backupPayload, backupPhoto } from './backup/payload.ts';
import { beginImport, closeImport, importRows, knownKeys, recentImports } from './imports.ts';
import { ledgerFile } from './ledgerCsv.ts';

/** A megabyte and what sealing adds to it. */
const PART_BYTES = 1024 * 1024 + 1024;

/** What is told of a backup in the clear. */
const Sealed = Type.Object({
  mode: Type.Literal('e2e'),
  chunks: Type.Integer({ minimum: 1, maximum: 1000 }),
  bytes: Count,
  sha256: Type.String({ pattern: '^[0-9a-f]{64}$' }),
  installHash: Type.String({ pattern: '^[0-9a-f]{32}$' }),
  dekWrap: Type.String({ maxLength: 500 }),
  wrapMeta: Type.Object({
    kdf: Type.String({ maxLength: 100 }),
    salt: Type.String({ maxLength: 100 }),
    iter: Type.Literal(ITERATIONS),
  }),
  manifest: Type.Object({ records: Count, accounts: Count, photos: Count, photosSkipped: Count }),
});

const Direction = Type.Union([Type.Literal('expense'), Type.Literal('income')]);

const NewImport = Type.Object({
  row_total: Type.Integer({ minimum: 1, maximum: 500 }),
  file_name: Type.String({ maxLength: 255 }),
});

export const dataRoutes: Area = (route, services) => {
  const { db } = services;

  route('POST', '/imports', { body: NewImport }, ({ user, body }) =>
    beginImport(db, user, body.file_name, body.row_total),
  );

  route(
    'POST',
    '/imports/known',
    {
      body: Type.Object({
        keys: Type.Array(Type.String(), { maxItems: 10_000 }),
        types: Type.Optional(
          Type.Array(Type.Union([Direction, Type.Null()]), { maxItems: 10_000 }),
        ),
      }),
    },
    ({ user, body }) => knownKeys(db, user, body.keys, body.types),
  );

  route(
    'POST',
    '/imports/alike',
    {
      body: Type.Object({
        rows: Type.Array(Type.Object({ date: Day, type: Direction, amount: Type.Number() }), {
          maxItems: 5_000,
        }),
        scope: Type.Optional(Type.String()),
      }),
    },
    async ({ user, body }) => ({
      items: await alikeEntries(db, user, body.rows, body.scope),
    }),
  );

  route(
    'GET',
    '/imports/recent',
    { query: Type.Object({ limit: Type.Optional(Type.Integer({ minimum: 1, maximum: 100 })) }) },
    ({ user, query }) => recentImports(db, user, query.limit ?? 10),
  );

  route('GET', '/imports/:id', { params: Id }, ({ user, params }) =>
    importRows(db, user, params.id),
  );

  route(
    'POST',
    '/imports/:id/close',
    { params: Id, body: Type.Object({ status: Type.Literal('revoked') }) },
    ({ user, params }) => closeImport(db, user, params.id),
  );

  route(
    'GET',
    '/export/all',
    {
      query: Type.Object({
        format: Type.Literal('ledger'),
        lang: Type.Optional(Type.Union([Type.Literal('zh'), Type.Literal('en')])),
      }),
    },
    ({ user, query }) => ledgerFile(db, user, query.lang ?? 'zh'),
  );

  route('GET', '/backup/config', {}, ({ user }) => backupConfig(db, user));
  route('GET', '/backup/mine', {}, ({ user }) => backupsOf(db, user));
  route('GET', '/backup/payload', {}, ({ user }) => backupPayload(services, user));

  route('GET', '/backup/photo/:id', { params: Id }, async ({ user, params }) =>
    imageAnswer(await backupPhoto(services, user, params.id)),
  );

  route('POST', '/backup/begin', { body: Sealed }, ({ user, body, request }) =>
    beginBackup(services, user, body, apiAddress(request)),
  );

  route(
    'PUT',
    '/backup/part/:token',
    { access: 'none', params: Type.Object({ token: Type.String() }), bodyLimit: PART_BYTES },
    async ({ params, body }) => {
      if (!Buffer.isBuffer(body)) throw new Refusal(400, '请求的内容读不懂');
      await keepPart(services, params.token, body);
    },
  );

  route(
    'POST',
    '/backup/:id/finish',
    { params: Id, body: Type.Object({ chunks: Type.Integer() }) },
    ({ user, params, body }) => finishBackup(db, user, params.id, body.chunks),
  );

  route('DELETE', '/backup/:id', { params: Id }, ({ user, params }) =>
    deleteBackup(services.db, user, params.id),
  );
};

/**
 * Where the phone reaches the API. A proxy may hide the server's own name, but browsers say which page
 * they call from.
 */
function apiAddress({ headers, protocol, host }: FastifyRequest): string {
  const page = headers.origin ?? '';
  return `${/^https?:/.test(page) ? page : `${protocol}://${host}`}/api`;
}
