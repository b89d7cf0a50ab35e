export interface GroupCalls {
  'GET /groups': { query: { scope?: 'created' }; reply: { items: Group[] } };
  'POST /groups': {
    body: { name: string; expected_people?: number };
    reply: { id: number; name: string; invite_code: string; expected_people: number | null };
  };
  'GET /groups/:id': { reply: GroupDetail };
  'DELETE /groups/:id': null;
  'POST /groups/:id/leave': { reply: { note: string } };
  'POST /groups/:id/open': null;
  'GET /groups/:id/records': { reply: { items: GroupRecord[] } };
  'POST /groups/:id/records': { body: GroupRecordDraft & { client_key: string } };
  'GET /groups/:id/reminder': {
    query: { seen?: '1'; off?: '1'; restore?: '1' };
    reply: GroupReminder;
  };
  'POST /groups/:id/revoke': { reply: { note: string } };
  'GET /groups/:id/settlement': { reply: GroupSettlement };
  'POST /groups/:id/dues/:userId/confirm': { query: { payment_id?: number } };
  'POST /groups/:id/dues/:userId/say-paid': { query: { to: number; amount: number } };
  'POST /groups/:id/dues/:userId/unconfirm': { query: { payment_id?: number } };
  'POST /groups/join': { body: { code: string }; reply: { already: boolean; name: string } };
  'GET /groups/mine/advance': { reply: { amount: number | null } };
}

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
  /** Below 0: they have no account any more. */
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
