/*
 * Binds the HTTP endpoints for memory cards, places, profile words, the relation, the timeline and
 * growth to the functions that do the work. Each route names its method, path and the shapes of
 * its input, and its handler passes on the shared db and the user of the request. The handlers
 * keep no state, and apart from the relation profile, which is renamed and partly trimmed here,
 * they hand input on as it came.
 */
import { Type } from 'typebox';
import type { Area } from '../http/routes.ts';
import { Day, Id, MaybeNull, Month } from '../http/shapes.ts';
import { cardsFor, forgetAllOf, forgetCard } from './cards.ts';
import { growthFor, growthStateOf, letReport } from './growth.ts';
import { rememberPlace } from './places.ts';
import { relationFor, saveRelation } from './relation.ts';
import { timelineFor } from './timeline.ts';
import { deleteWord, letNoteWords, profileWordsFor } from './words.ts';

/**
 * Numbers rather than booleans, since letNoteWords writes the value straight into a column that is
 * later compared with 1.
 */
const Switch = { body: Type.Object({ on: Type.Union([Type.Literal(1), Type.Literal(0)]) }) };
const Name = Type.String({ maxLength: 100 });
/** The app's editors take less; what is longer came from elsewhere and stays as it is. */
const Lines = Type.Array(Type.String({ maxLength: 200 }), { maxItems: 200 });

export const memoryRoutes: Area = (route, { db }) => {
  route(
    'GET',
    '/memory/cards',
    {
      query: Type.Object({
        page: Type.Optional(Type.Integer({ minimum: 1, maximum: 10_000 })),
        pageSize: Type.Optional(Type.Integer({ minimum: 1, maximum: 200 })),
        whose: Type.Optional(Type.Union([Type.Literal('mine'), Type.Literal('family')])),
      }),
    },
    ({ user, query }) => cardsFor(db, user, query),
  );

  route('DELETE', '/memory/cards/:id', { params: Id }, ({ user, params }) =>
    forgetCard(db, user, params.id),
  );

  // The body must carry the literal word DELETE, so a stray empty POST can't wipe the memory.
  route(
    'POST',
    '/memory/forget-all',
    { body: Type.Object({ confirm: Type.Literal('DELETE') }) },
    ({ user }) => forgetAllOf(db, user),
  );

  // The pattern asks for one character that isn't blank, because rememberPlace trims the name:
  // three spaces would otherwise be stored as a shop without a name.
  route(
    'POST',
    '/memory/place',
    {
      body: Type.Object({
        shop_name: Type.String({ pattern: '\\S', maxLength: 100 }),
        shop_city: MaybeNull(Name),
        rating: MaybeNull(Type.Integer({ minimum: 1, maximum: 5 })),
        quote: MaybeNull(Type.String({ maxLength: 500 })),
      }),
    },
    ({ user, body }) => rememberPlace(db, user.id, body),
  );

  route('GET', '/profile/tags', {}, ({ user }) => profileWordsFor(db, user.id));

  // The user's id goes along because deleteWord looks for both together; the id of somebody else's
  // word ends in a 404.
  route('DELETE', '/profile/tags/:id', { params: Id }, ({ user, params }) =>
    deleteWord(db, user.id, params.id),
  );

  route('POST', '/profile/optin', Switch, ({ user, body }) => letNoteWords(db, user.id, body.on));

  route('GET', '/relation/overview', {}, ({ user }) => relationFor(db, user));

  // The whole profile is stored as one JSON text, so a caller has to send every field, also those
  // that didn't change. The names turn from snake_case to the camelCase of Relation, which is also
  // how the overview gives them back.
  route(
    'PUT',
    '/relation/profile',
    {
      body: Type.Object({
        self_call: Name,
        partner_call: Name,
        bottoms: Lines,
        taboos: Lines,
        style: Type.Object({ len: Name, catchphrase: Name }),
      }),
    },
    ({ user, body: { self_call, partner_call, bottoms, taboos, style } }) =>
      saveRelation(db, user.id, {
        selfCall: self_call.trim(),
        partnerCall: partner_call.trim(),
        bottoms,
        taboos,
        style: { len: style.len, catchphrase: style.catchphrase.trim() },
      }),
  );

  // Either end may be missing. timelineFor fills it in, and refuses a range that is reversed or
  // too long.
  route(
    'GET',
    '/timeline',
    { query: Type.Object({ from: Type.Optional(Day), to: Type.Optional(Day) }) },
    ({ user, query }) => timelineFor(db, user, query),
  );

  route('GET', '/growth/optin', {}, ({ user }) => growthStateOf(db, user.id));

  route('POST', '/growth/optin', Switch, ({ user, body }) => letReport(db, user.id, body.on));

  route(
    'GET',
    '/growth/monthly',
    { query: Type.Object({ month: Type.Optional(Month) }) },
    ({ user, query }) => growthFor(db, user, query.month),
  );
};
