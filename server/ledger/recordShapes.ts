import { type Static, Type } from 'typebox';
import { ClientKey, Day, MaybeNull, Time, Visibility } from '../http/shapes.ts';

export const Remark = Type.String({ maxLength: 500 });

/** What is said of an entry when it is made, and can be changed of it later. */
const Details = {
  amount: Type.Number(),
  record_date: Day,
  remark: Type.Optional(Remark),
  category_id: MaybeNull(Type.Integer()),
  account_id: MaybeNull(Type.Integer()),
  card_id: MaybeNull(Type.Integer()),
  currency: Type.Optional(Type.String()),
  fx_rate: MaybeNull(Type.Number()),
  // These are for the author alone to change.
  visibility: Type.Optional(Visibility),
  for_user_id: MaybeNull(Type.Integer()),
};

/** Sent with what the user had to put right of what the assistant understood. */
const Corrected = Type.Optional(Type.Literal(true));

export const Entry = Type.Object({
  ...Details,
  type: Type.Union([Type.Literal('expense'), Type.Literal('income')]),
  client_key: ClientKey,
  record_time: Type.Optional(Time),
  scope: Type.Optional(Type.String()),
  /** The members who bear it; left out, all do. */
  shared_by: Type.Optional(Type.Array(Type.Integer(), { maxItems: 50 })),
  via: Type.Optional(Type.Union([Type.Literal('text_ai'), Type.Literal('manual')])),
  import_batch_id: Type.Optional(Type.Integer()),
  import_line_no: Type.Optional(Type.Integer({ minimum: 1 })),
  /** The bill names the payment by a number, so it is the same in the bill of another member. */
  numbered: Type.Optional(Type.Boolean()),
  corrected: Corrected,
});
export type RecordForm = Static<typeof Entry>;

export const Refund = Type.Object({
  type: Type.Literal('refund'),
  amount: Type.Number(),
  refund_of: Type.Integer(),
  record_date: Day,
  remark: Type.Optional(Remark),
});

/** Money that the user gave to another member, or got from them, to get even or as a loan. */
export const Repayment = Type.Object({
  type: Type.Union([Type.Literal('debt_out'), Type.Literal('debt_in')]),
  amount: Type.Number(),
  for_user_id: Type.Integer(),
  record_date: Day,
  account_id: MaybeNull(Type.Integer()),
  /** That of the other member, in which the money moves the other way. */
  to_account_id: MaybeNull(Type.Integer()),
  /**
   * The other one's entry of the same sum that the user knows of and adds to; null for none. Pages of
   * before leave it out, and aren't asked.
   */
  known_id: MaybeNull(Type.Integer()),
  is_loan: Type.Optional(Type.Literal(true)),
  client_key: ClientKey,
});
export type RepaymentForm = Static<typeof Repayment>;

const Fields = Type.Partial(
  Type.Object({
    ...Details,
    type: Type.String(),
    to_account_id: MaybeNull(Type.Integer()),
  }),
);
export type RecordChanges = Static<typeof Fields>;

/** `seen`: what the user saw of an entry before changing it. */
export const Changes = Type.Object({
  ...Fields.properties,
  seen: Type.Optional(Fields),
  corrected: Corrected,
});
