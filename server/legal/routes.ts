/*
 * Serves the legal documents and keeps each user's consent to them. Reading a document asks for no
 * access, while the consent routes work on the calling user's id. Both routes with a :doc check
 * first that it is a known document and refuse with 404 otherwise; a consent is then recorded only
 * for a version that was published.
 */
import { Type } from 'typebox';
import { Refusal } from '../http/refusal.ts';
import type { Area } from '../http/routes.ts';
import { consentStatus, recordConsent } from './consents.ts';
import { currentEdition, currentText, isLegalDoc, wasPublished } from './documents.ts';

const Doc = Type.Object({ doc: Type.String() });

function knownDoc(key: string) {
  if (!isLegalDoc(key)) throw new Refusal(404, '没有这份协议');
  return key;
}

export const legalRoutes: Area = (route, { db }) => {
  route('GET', '/legal/consent', {}, ({ user }) => ({ items: consentStatus(db, user.id) }));

  route(
    'GET',
    '/legal/:doc',
    {
      access: 'none',
      params: Doc,
      query: Type.Object({
        meta: Type.Optional(Type.String()),
        lang: Type.Optional(Type.Union([Type.Literal('zh'), Type.Literal('en')])),
      }),
    },
    ({ params, query }) => {
      const doc = knownDoc(params.doc);
      const edition = currentEdition(doc);
      return query.meta === '1' ? edition : { ...edition, nodes: currentText(doc, query.lang) };
    },
  );

  route(
    'PUT',
    '/legal/consent/:doc',
    {
      params: Doc,
      body: Type.Object({
        version: Type.String(),
        agreed: Type.Literal(true),
        source: Type.String({ maxLength: 40 }),
      }),
    },
    ({ user, params, body }) => {
      const doc = knownDoc(params.doc);
      // An older published edition passes as well: the version is checked against what was
      // published, not against the current edition.
      if (!wasPublished(doc, body.version)) throw new Refusal(400, '没有这个版本的协议');
      recordConsent(db, user.id, doc, body.version, body.source);
    },
  );
};
