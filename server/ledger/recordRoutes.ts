/*
 * Binds the HTTP paths under /records to the functions of the ledger. Each route declares the
 * shapes of its input, and its handler passes the user on to the function that does the work, so
 * access is checked there or by requireRecord and not by the path. Creating goes three ways by the
 * type in the body: refund, repayment or plain entry. Changing an entry is the one longer path:
 * the sent fields are narrowed, compared with what the user had seen, written, and then perhaps
 * remembered as a correction of the assistant.
 */
import { Type } from 'typebox';
import { Answer } from '../http/answers.ts';
import { imageAnswer, receiveImage } from '../http/images.ts';
import type { Area } from '../http/routes.ts';
import { Day, Id, MaybeNull } from '../http/shapes.ts';
import { countCorrection } from '../memory/corrections.ts';
import { rememberCorrection } from '../memory/forming.ts';
import { wallDay } from '../values/clock.ts';
import { updateRecord } from './changes.ts';
import { refuseClash } from './clashes.ts';
import { priceHistory } from './history.ts';
import { checkIntegrity } from './integrity.ts';
import { recordFor, recordsFor } from './list.ts';
import { addPhoto, deletePhoto, photosOf, readPhoto } from './photos.ts';
import { Changes, Entry, type RecordChanges, Refund, Remark, Repayment } from './recordShapes.ts';
import { createRecord, rateRecord, requireRecord } from './records.ts';
import { refundedFor, refundRecord } from './refunds.ts';
import { isRepayment, repayMember } from './repayments.ts';
import { settlementFor } from './settlement.ts';
import { decideRecord, restoreRecord, voidRecord } from './status.ts';

const Photo = Type.Object({ id: Type.Integer(), photoId: Type.Integer() });

const Filters = Type.Object({
  page: Type.Optional(Type.Integer({ minimum: 1, maximum: 1_000_000 })),
  pageSize: Type.Optional(Type.Integer({ minimum: 1, maximum: 200 })),
  sort: Type.Optional(Type.String()),
  remark: Type.Optional(Remark),
  about: Type.Optional(Remark),
  member: Type.Optional(Type.String()),
  author: Type.Optional(Type.String()),
  visibility: Type.Optional(Type.String()),
  type: Type.Optional(Type.String()),
  start: Type.Optional(Day),
  end: Type.Optional(Day),
  category_id: Type.Optional(Type.Integer()),
  trip: Type.Optional(Type.String()),
  tag: Type.Optional(Type.String()),
  group_id: Type.Optional(Type.Integer()),
  card_id: Type.Optional(Type.Integer()),
  scope: Type.Optional(Type.String()),
  include_voided: Type.Optional(Type.String()),
});

const ShopVisit = Type.Object({
  shop_name: Type.String({ minLength: 1, maxLength: 100 }),
  shop_city: MaybeNull(Type.String({ maxLength: 50 })),
  taste_rating: Type.Integer({ minimum: 1, maximum: 5 }),
  quote: MaybeNull(Remark),
});

/**
 * Of a row that was sent whole only what its user changed, where the header says so: the rest may be
 * older than what another member has made of it.
 */
function changedFields(row: RecordChanges, header: string | string[] | undefined): RecordChanges {
  // Without the header the whole row counts as changed. An empty header is still a string: it
  // splits into one empty name, which matches no field, so nothing is changed.
  if (typeof header !== 'string') return row;
  const changed = header.split(',').map((field) => field.trim());
  // With the header "category_id", a row of amount 30, a remark and category 7 comes down to
  // category 7 alone, and an amount that someone else has set to 35 meanwhile stays.
  return Object.fromEntries(Object.entries(row).filter(([field]) => changed.includes(field)));
}

/** What the assistant has to understand of an entry. */
const UNDERSTOOD = ['amount', 'category_id', 'record_date'];

export const recordRoutes: Area = (route, services) => {
  const { db } = services;

  route('GET', '/records', { query: Filters }, ({ user, query }) => recordsFor(db, user, query));

  route('POST', '/records', { body: Type.Union([Entry, Refund, Repayment]) }, ({ user, body }) => {
    // Refunds and repayments are taken out first, which leaves only a plain entry for
    // createRecord. The first two give an id, from which the answer is read back as this user sees
    // it.
    if (body.type === 'refund') return recordFor(db, user, refundRecord(db, user, body));
    if (isRepayment(body)) return recordFor(db, user, repayMember(db, user, body));
    const { id, known } = createRecord(db, user, body);
    // A known entry is answered like a new one, with the idempotent mark beside the data, so a
    // client that sends again after a lost answer gets its entry and can still tell the
    // difference.
    return new Answer(recordFor(db, user, id), known ? { idempotent: true } : {});
  });

  route('PUT', '/records/:id', { params: Id, body: Changes }, ({ user, params, body, request }) => {
    // Both are taken out of the body here, since they speak about the change and are no fields of
    // the entry.
    const { seen = {}, corrected, ...row } = body;
    const changes = changedFields(row, request.headers['x-changed']);
    requireRecord(db, user, params.id);
    // Must come before the update: afterwards the stored values would be the user's own, and no
    // clash could be found. It gets the narrowed changes, so stale fields that the header left out
    // raise none.
    refuseClash(db, user, params.id, changes, seen);
    updateRecord(db, user, params.id, changes);
    // A corrected body that changes amount and remark gives only amount here. A field sent as null
    // counts too, because its presence is asked and not its value.
    const putRight = corrected ? UNDERSTOOD.filter((field) => field in changes) : [];
    if (putRight.length > 0) {
      countCorrection(db, user.id);
      // The entry is read again after the update, so what is remembered starts from the corrected
      // values.
      rememberCorrection(db, user.id, requireRecord(db, user, params.id), putRight);
    }
    return recordFor(db, user, params.id);
  });

  route('GET', '/records/:id/refunded', { params: Id }, ({ user, params }) =>
    refundedFor(db, user, params.id),
  );

  route('DELETE', '/records/:id', { params: Id }, ({ user, params }) =>
    voidRecord(db, user, params.id),
  );

  route('POST', '/records/:id/restore', { params: Id }, ({ user, params }) =>
    restoreRecord(db, user, params.id),
  );

  route('POST', '/records/:id/confirm', { params: Id }, ({ user, params }) =>
    decideRecord(db, user, params.id, 'confirmed'),
  );

  route('POST', '/records/:id/reject', { params: Id }, ({ user, params }) =>
    decideRecord(db, user, params.id, 'rejected'),
  );

  route('PATCH', '/records/:id/taste', { params: Id, body: ShopVisit }, ({ user, params, body }) =>
    rateRecord(db, user, params.id, body),
  );

  route(
    'GET',
    '/records/price-history',
    { query: Type.Object({ remark: Remark, exclude_id: Type.Optional(Type.Integer()) }) },
    ({ user, query }) => priceHistory(db, user, query.remark, query.exclude_id),
  );

  route(
    'GET',
    '/records/integrity',
    { query: Type.Object({ start: Type.Optional(Day), end: Type.Optional(Day) }) },
    ({ user, query }) => {
      // Left out, the range runs from the first of the current month until today: on 2026-03-17
      // the slice gives 2026-03, and so the start 2026-03-01.
      const { start = `${wallDay().slice(0, 7)}-01`, end = wallDay() } = query;
      return checkIntegrity(db, user, start, end);
    },
  );

  route('GET', '/records/settlement', {}, ({ user }) => settlementFor(db, user));

  route('GET', '/records/:id/photos', { params: Id }, ({ user, params }) =>
    photosOf(services, user, params.id),
  );

  route(
    'POST',
    '/records/:id/photos',
    { params: Id, upload: receiveImage },
    ({ user, params, upload }) => addPhoto(services, user, params.id, upload),
  );

  route('GET', '/records/:id/photos/:photoId', { params: Photo }, async ({ user, params }) =>
    imageAnswer(await readPhoto(services, user, params.id, params.photoId)),
  );

  route('DELETE', '/records/:id/photos/:photoId', { params: Photo }, ({ user, params }) =>
    deletePhoto(services, user, params.id, params.photoId),
  );
};
