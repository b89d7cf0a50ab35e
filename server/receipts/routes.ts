/*
 * Serves receipts without a sign-in, as the number is the key; lookups go through one `tryFor` per
 * server, counted by the caller's address.
 */
import { Type } from 'typebox';
import type { Area } from '../http/routes.ts';
import { createTries } from '../http/tries.ts';
import { readReceipt } from './receipts.ts';

export const receiptRoutes: Area = (route, { db }) => {
  const tryFor = createTries();

  route(
    'GET',
    '/receipts/:number',
    { access: 'none', params: Type.Object({ number: Type.String({ maxLength: 100 }) }) },
    ({ params, address }) => tryFor(address, address, () => readReceipt(db, params.number)),
  );
};
