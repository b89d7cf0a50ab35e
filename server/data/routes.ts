import { Type } from 'typebox';
import type { Area } from '../http/routes.ts';
import { Id } from '../http/shapes.ts';
import { beginImport, closeImport, importRows, knownKeys, recentImports } from './imports.ts';
import { ledgerFile } from './ledgerCsv.ts';

const NewImport = Type.Object({
  row_total: Type.Integer({ minimum: 1, maximum: 500 }),
  file_name: Type.String({ maxLength: 255 }),
});

export const dataRoutes: Area = (route, { db }) => {
  route('POST', '/imports', { body: NewImport }, ({ user, body }) =>
    beginImport(db, user, body.file_name, body.row_total),
  );

  route(
    'POST',
    '/imports/known',
    { body: Type.Object({ keys: Type.Array(Type.String(), { maxItems: 10_000 }) }) },
    ({ user, body }) => knownKeys(db, user, body.keys),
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
    { query: Type.Object({ format: Type.Literal('ledger') }) },
    ({ user }) => ledgerFile(db, user),
  );
};
