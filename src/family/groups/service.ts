import { money } from '../../core/money';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { queryOf } from '../../core/net/query';
import { createSendOnce } from '../../core/net/sendOnce';
import { bookOnce } from '../../ledger/lostAnswers';

/** People of different households who split the costs of one occasion. */
export interface Group {
  id: number;
  name: string;
  /** "draft" until its founder starts it; "revoked" once they have ended it. */
  status: 'draft' | 'open' | 'revoked';
  createdAt: string;
  joinedCount: number;
  recordCount: number;
  myStatus: 'joined' | 'left';
  /** The user may only look at it. */
  readOnly: boolean;
}

export interface GroupMember {
  userId: number;
  name: string;
  isMe: boolean;
  role: 'owner' | 'member';
  status: 'joined' | 'left';
  /** What they paid for the group, what of its spending is theirs, and what they are owed (below 0: owe). */
  paid: number;
  share: number;
  net: number;
}

export interface GroupDetail extends Omit<Group, 'createdAt' | 'recordCount'> {
  groupRecordCount: number;
  /** The user founded it. */
  isOwner: boolean;
  inviteCode: string | null;
  expectedText: string | null;
  readOnlyNote: string | null;
  members: GroupMember[];
}

export interface GroupRecord {
  id: number;
  recordDate: string;
  userName: string;
  isMine: boolean;
  remark: string;
  amount: number | null;
  /** What the user paid in it. */
  advance: number | null;
  myShare: number;
}

export interface GroupRecordDraft {
  amount: number;
  record_date: string;
  remark: string;
  visibility: 'family';
  category_id?: number;
  /** Left out, everybody bears the same. */
  my_share?: number;
}

/** A payment that would settle the group. */
export interface GroupTransfer {
  fromId: number;
  from: string;
  toId: number;
  to: string;
  amount: number;
}

/** All that is open between the user and somebody, or a payment that was made of it. */
export interface DebtState {
  /** Null: it is open. */
  paymentId: number | null;
  amount: number;
  /** Who owes it says that it is paid. */
  saidPaid: boolean;
  /** Who is owed it has got it. */
  received: boolean;
}

/** What somebody owes the user, or gave them. */
export interface GroupDue extends DebtState {
  userId: number;
  name: string;
}

/** What the user owes somebody, or gave them. */
export interface GroupClaim extends DebtState {
  payeeUserId: number;
}

export interface GroupSettlement {
  total: number;
  myShare: number;
  /** What the user paid for others and has not got back. */
  mineAdvance: number | null;
  /** Empty when the group is settled. */
  transfers: GroupTransfer[];
  members: GroupMember[];
  dues: GroupDue[];
  myClaims: GroupClaim[];
}

/** Asks once whether the user has paid. */
export interface GroupReminder {
  show: boolean;
  ask: string;
  note: string;
}

type Id = Group['id'];

/** The groups that the user is or was in, newest first; works without a connection. */
export const fetchGroups = (scope?: 'mine' | 'created') =>
  cachedRead(`groups.list.${scope ?? 'mine'}`, () =>
    request<{ items: Group[] }>(`/groups${scope === 'created' ? '?scope=created' : ''}`),
  );

/** What the user paid for others in all groups and has not got back. */
export const fetchMyAdvance = () =>
  cachedRead('groups.advance', () => request<{ amount: number | null }>('/groups/mine/advance'));

/** Founds a group; one, though the user tries again after a lost answer. */
export const createGroup: (body: { name: string; expected_people?: number }) => Promise<{
  id: Id;
  name: string;
  invite_code: string;
  expected_people: number | null;
}> = createSendOnce('/groups');

export const joinGroup = (code: string) =>
  request<{ already: boolean; name: string }>('/groups/join', { method: 'POST', body: { code } });

export const fetchGroup = (id: Id) =>
  cachedRead(`groups/${id}`, () => request<GroupDetail>(`/groups/${id}`));

export const fetchGroupRecords = (id: Id) =>
  cachedRead(`groups/${id}/records`, () =>
    request<{ items: GroupRecord[] }>(`/groups/${id}/records`),
  );

/** Who has to pay whom, as the server has it now. */
export const fetchGroupSettlement = (id: Id) =>
  request<GroupSettlement>(`/groups/${id}/settlement`);

/** The nudge of a group; `seen` and `off` tell the server what became of it. */
export const fetchGroupReminder = (
  id: Id,
  { seen, off, restore }: { seen?: boolean; off?: boolean; restore?: boolean } = {},
) => {
  const flag = (on: boolean | undefined) => (on ? '1' : undefined);
  const query = queryOf({ seen: flag(seen), off: flag(off), restore: flag(restore) });
  return request<GroupReminder>(`/groups/${id}/reminder${query}`);
};

const post = <T = unknown>(path: string, body?: unknown) =>
  request<T>(`/groups/${path}`, { method: 'POST', body });

/** How what is booked in a group is named among payments that may be tried again. */
export const recordAction = (id: Id) => `group-rec-${id}`;

export const createGroupRecord = (id: Id, draft: GroupRecordDraft) =>
  bookOnce(recordAction(id), `${money(draft.amount)} ${draft.remark}`.trim(), (client_key) =>
    post(`${id}/records`, { ...draft, client_key }),
  );

/** Entries can be added from now on. */
export const openGroup = (id: Id) => post(`${id}/open`);
export const leaveGroup = (id: Id) => post<{ note: string }>(`${id}/leave`);
/** Ends a group for everybody; what was spent stays. */
export const revokeGroup = (id: Id) => post<{ note: string }>(`${id}/revoke`);
export const deleteGroupDraft = (id: Id) => request(`/groups/${id}`, { method: 'DELETE' });

/** The user got the money of a payment. */
export const confirmGroupDues = (id: Id, userId: number, payment_id?: number) =>
  post(`${id}/dues/${userId}/confirm${queryOf({ payment_id })}`);

/** The user didn't get it after all. */
export const unconfirmGroupDues = (id: Id, userId: number, payment_id?: number) =>
  post(`${id}/dues/${userId}/unconfirm${queryOf({ payment_id })}`);

/** The user says that they have paid all that they owe somebody in a group, as they saw it. */
export const sayGroupDuesPaid = (id: Id, userId: number, { payeeUserId, amount }: GroupClaim) =>
  post(`${id}/dues/${userId}/say-paid${queryOf({ to: payeeUserId, amount })}`);
