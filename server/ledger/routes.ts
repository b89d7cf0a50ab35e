/*
 * Connects the ledger's calls under `/summary`, `/dict`, `/accounts`, `/categories` and
 * `/memories` to the functions that do the work. Each route declares the shape of its input with
 * TypeBox, and its handler passes the parts on along with the one open database. Accounts and the
 * summary get the whole user, since what is seen there depends on the person; categories and
 * phrases get just the family's id, so all members share them.
 */
import { Type } from 'typebox';
import { requireFeature } from '../family/features.ts';
import type { Area } from '../http/routes.ts';
import { Count, Id, MaybeNull, Visibility } from '../http/shapes.ts';
import { rememberPhrase } from '../memory/forming.ts';
import {
  ACCOUNT_TYPES,
  accountsOf,
  addAccount,
  deleteAccount,
  renameAccount,
  setBalance,
} from './accounts.ts';
import { addCategory, categoriesOf, orderCategories } from './categories.ts';
import {
  lookUpPhrase,
  phrasesOf,
  purgePhrase,
  retirePhrase,
  teachPhrase,
  updatePhrase,
} from './phrases.ts';
import { bookOf } from './seeds.ts';
import { summaryFor } from './summary.ts';

const Name = Type.String({ minLength: 1, maxLength: 20 });
const CategoryType = Type.Union([Type.Literal('expense'), Type.Literal('income')]);
const Phrase = Type.String({ minLength: 1, maxLength: 100 });
/**
 * A mapping may leave out its intent, but the one intent that it can name is 'record'.
 */
const Mapping = Type.Object({
  intent: Type.Optional(Type.Literal('record')),
  type: Type.Optional(CategoryType),
  category_id: MaybeNull(Type.Integer()),
});

export const ledgerRoutes: Area = (route, { db }) => {
  route('GET', '/summary/today', {}, ({ user }) => summaryFor(db, user));

  route('GET', '/dict', {}, () => ({ account_types: ACCOUNT_TYPES }));

  route('GET', '/accounts', {}, ({ user }) => accountsOf(db, user));

  route(
    'POST',
    '/accounts',
    {
      body: Type.Object({
        name: Name,
        type: Type.Optional(Type.String()),
        balance: Type.Optional(Type.Number()),
        visibility: Type.Optional(Visibility),
      }),
    },
    ({ user, body }) => addAccount(db, user, body),
  );

  route(
    'PUT',
    '/accounts/:id',
    {
      params: Id,
      body: Type.Object({ name: Name, seen: Type.Optional(Type.Object({ name: Name })) }),
    },
    ({ user, params, body }) => renameAccount(db, user, params.id, body.name, body.seen?.name),
  );

  // `balance_before` may be left out and then arrives as undefined, which differs from a balance
  // of 0. Neither number has a lower bound here, so an overdrawn account passes the shape.
  route(
    'PATCH',
    '/accounts/:id/balance',
    {
      params: Id,
      body: Type.Object({
        balance: Type.Number(),
        balance_before: Type.Optional(Type.Number()),
      }),
    },
    ({ user, params, body }) => setBalance(db, user, params.id, body.balance, body.balance_before),
  );

  route('DELETE', '/accounts/:id', { params: Id }, ({ user, params }) =>
    deleteAccount(db, user, params.id),
  );

  // `children` is a text in the query: just '1' asks for the children, while 'true' or '0' count
  // as no. A scope other than 'shop', or none, means the book of the home.
  route(
    'GET',
    '/categories',
    {
      query: Type.Object({
        children: Type.Optional(Type.String()),
        scope: Type.Optional(Type.String()),
      }),
    },
    ({ user, query }) =>
      categoriesOf(db, user.familyId, bookOf(query.scope), query.children === '1'),
  );

  // Unlike the listing above, this hands the scope on as it came, so `addCategory` has to turn it
  // into a book.
  route(
    'POST',
    '/categories',
    {
      body: Type.Object({
        name: Type.String({ minLength: 1, maxLength: 12 }),
        type: CategoryType,
        parent_id: MaybeNull(Type.Integer()),
        scope: Type.Optional(Type.String()),
      }),
    },
    ({ user, body }) => addCategory(db, user.familyId, body),
  );

  route(
    'PUT',
    '/categories/order',
    {
      body: Type.Array(
        Type.Object({
          category_id: Type.Integer(),
          sort_order: Count,
          moved: Type.Optional(Type.Boolean()),
        }),
        { maxItems: 1000 },
      ),
    },
    ({ user, body }) => orderCategories(db, user.familyId, body),
  );

  // The result of the feature check isn't used, so it can stop the call only by throwing, and it
  // has to stand before the phrases are read.
  route('GET', '/memories', {}, ({ user }) => {
    requireFeature(db, user.familyId, 'memories');
    return phrasesOf(db, user.familyId);
  });

  route('GET', '/memories/lookup', { query: Type.Object({ phrase: Phrase }) }, ({ user, query }) =>
    lookUpPhrase(db, user.familyId, query.phrase),
  );

  route(
    'POST',
    '/memories',
    {
      body: Type.Object({
        phrase: Phrase,
        kind: Type.Literal('phrase_map'),
        mapping: MaybeNull(Mapping),
        declined: Type.Optional(Type.Boolean()),
      }),
    },
    ({ user, body }) => {
      // The phrase has to be stored first, because remembering it needs its id.
      const id = teachPhrase(db, user.familyId, body);
      // A declined phrase is still taught to the family, but isn't remembered for the user.
      if (!body.declined) rememberPhrase(db, user.id, id);
    },
  );

  route(
    'PUT',
    '/memories/:id',
    {
      params: Id,
      body: Type.Object({ phrase: Type.Optional(Phrase), mapping: MaybeNull(Mapping) }),
    },
    ({ user, params, body }) => updatePhrase(db, user.familyId, params.id, body),
  );

  route('DELETE', '/memories/:id', { params: Id }, ({ user, params }) =>
    retirePhrase(db, user.familyId, params.id),
  );

  // Purging has a path of its own, so a plain DELETE of the same phrase just retires it.
  route('DELETE', '/memories/:id/purge', { params: Id }, ({ user, params }) =>
    purgePhrase(db, user.familyId, params.id),
  );
};
