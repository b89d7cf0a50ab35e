import type { Group, GroupClaim, GroupRecordDraft } from '../../../contract/groups';
import { money } from '../../core/money';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import { bookOnce } from '../../ledger/lostAnswers';

type Id = Group['id'];

/** The groups that the user is or was in, newest first; works without a connection. */
export const fetchGroups = (scope?: 'mine' | 'created') =>
  cachedRead(`groups.list.${scope ?? 'mine'}`, () =>
    request('GET /groups', { query: { scope: scope === 'created' ? scope : null } }),
  );

/** What the user paid for others in all groups and has not got back. */
export const fetchMyAdvance = () =>
  cachedRead('groups.advance', () => request('GET /groups/mine/advance'));

/** Founds a group; one, though the user tries again after a lost answer. */
export const createGroup = createSendOnce('POST /groups');

export const joinGroup = (code: string) => request('POST /groups/join', { body: { code } });

export const fetchGroup = (id: Id) =>
  cachedRead(`groups/${id}`, () => request('GET /groups/:id', { params: { id } }));

export const fetchGroupRecords = (id: Id) =>
  cachedRead(`groups/${id}/records`, () => request('GET /groups/:id/records', { params: { id } }));

/** Who has to pay whom, as the server has it now. */
export const fetchGroupSettlement = (id: Id) =>
  request('GET /groups/:id/settlement', { params: { id } });

/** The nudge of a group; `seen` and `off` tell the server what became of it. */
export const fetchGroupReminder = (
  id: Id,
  { seen, off, restore }: { seen?: boolean; off?: boolean; restore?: boolean } = {},
) => {
  const flag = (on: boolean | undefined) => (on ? '1' : null);
  const query = { seen: flag(seen), off: flag(off), restore: flag(restore) } as const;
  return request('GET /groups/:id/reminder', { params: { id }, query });
};

/** How what is booked in a group is named among payments that may be tried again. */
export const recordAction = (id: Id) => `group-rec-${id}`;

export const createGroupRecord = (id: Id, draft: GroupRecordDraft) =>
  bookOnce(recordAction(id), `${money(draft.amount)} ${draft.remark}`.trim(), (client_key) =>
    request('POST /groups/:id/records', { params: { id }, body: { ...draft, client_key } }),
  );

/** Entries can be added from now on. */
export const openGroup = (id: Id) => request('POST /groups/:id/open', { params: { id } });
export const leaveGroup = (id: Id) => request('POST /groups/:id/leave', { params: { id } });
/** Ends a group for everybody; what was spent stays. */
export const revokeGroup = (id: Id) => request('POST /groups/:id/revoke', { params: { id } });
export const deleteGroupDraft = (id: Id) => request('DELETE /groups/:id', { params: { id } });

/** The user got the money of a payment. */
export const confirmGroupDues = (id: Id, userId: number, payment_id?: number) =>
  request('POST /groups/:id/dues/:userId/confirm', {
    params: { id, userId },
    query: { payment_id },
  });

/** The user didn't get it after all. */
export const unconfirmGroupDues = (id: Id, userId: number, payment_id?: number) =>
  request('POST /groups/:id/dues/:userId/unconfirm', {
    params: { id, userId },
    query: { payment_id },
  });

/** The user says that they have paid all that they owe somebody in a group, as they saw it. */
export const sayGroupDuesPaid = (id: Id, userId: number, { payeeUserId, amount }: GroupClaim) =>
  request('POST /groups/:id/dues/:userId/say-paid', {
    params: { id, userId },
    query: { to: payeeUserId, amount },
  });
