/*
 * Binds the card functions to their HTTP paths. Each route declares the shape of its params and
 * body, and its handler hands the database, the user of the request and those values to cards.ts.
 * Sums pass through here in yuan; the conversion to cents, the range of days and the question of
 * whose card it is are settled there.
 */
import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { ClientKey, Day, Id, MaybeNull } from '../../http/shapes.ts';
import { addCard, cardsOf, chargeCard, deleteCard, repayCard, updateCard } from './cards.ts';

/**
 * Every field may be missing, as PUT shares this shape: an absent field leaves its column alone,
 * while null clears a day or the minimum payment. A new card without a name gets past this shape
 * and is refused by addCard.
 */
const Card = Type.Object({
  name: Type.Optional(Type.String()),
  bank: Type.Optional(Type.String()),
  credit_limit: Type.Optional(Type.Number()),
  bill_day: MaybeNull(Type.Number()),
  repay_day: MaybeNull(Type.Number()),
  min_payment: MaybeNull(Type.Number()),
});
const NewCard = Type.Object({ ...Card.properties, owed: MaybeNull(Type.Number()) });

const Payment = { amount: Type.Number(), record_date: Day, client_key: ClientKey };

export const cardRoutes: Area = (route, { db }) => {
  route('GET', '/cards', {}, ({ user }) => cardsOf(db, user.id));

  route('POST', '/cards', { body: NewCard }, ({ user, body }) => addCard(db, user.id, body));

  route('PUT', '/cards/:id', { params: Id, body: Card }, ({ user, params, body }) =>
    updateCard(db, user.id, params.id, body),
  );

  route('DELETE', '/cards/:id', { params: Id }, ({ user, params }) =>
    deleteCard(db, user.id, params.id),
  );

  route(
    'POST',
    '/cards/:id/consume',
    {
      params: Id,
      body: Type.Object({ ...Payment, category_id: MaybeNull(Type.Integer()) }),
    },
    ({ user, params, body }) => chargeCard(db, user, params.id, body),
  );

  route(
    'POST',
    '/cards/:id/repay',
    { params: Id, body: Type.Object({ ...Payment, account_id: MaybeNull(Type.Integer()) }) },
    ({ user, params, body }) => repayCard(db, user, params.id, body),
  );
};
