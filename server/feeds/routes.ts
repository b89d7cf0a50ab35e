import type { FastifyRequest } from 'fastify';
import { Type } from 'typebox';
import type { Area } from '../http/routes.ts';
import { createNews } from './news.ts';
import { createQuotes } from './quotes.ts';

/** Whoever hosts the server learns that a source fails. */
const tell =
  ({ log }: FastifyRequest) =>
  (err: unknown) =>
    log.warn({ err }, 'a source failed');

export const feedRoutes: Area = (route, { settings }) => {
  const news = createNews(settings);
  const quoteOf = createQuotes(settings);

  route(
    'GET',
    '/market/quote',
    { query: Type.Object({ symbol: Type.String() }) },
    ({ query, request }) => quoteOf(query.symbol, tell(request)),
  );

  route(
    'GET',
    '/interest/digest',
    {
      query: Type.Object({
        topic: Type.String(),
        days: Type.Optional(Type.Integer({ minimum: 1, maximum: 30 })),
        limit: Type.Optional(Type.Integer({ minimum: 1, maximum: 20 })),
      }),
    },
    ({ query, request }) => news.digest(query, tell(request)),
  );

  route('POST', '/interest/request', { body: Type.Object({ topic: Type.String() }) }, ({ body }) =>
    news.request(body.topic),
  );
};
