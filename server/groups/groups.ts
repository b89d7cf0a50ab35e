/*
 * Manages groups whose members share expenses, from founding and joining to leaving, ending and
 * deleting. A group starts as a draft, is opened by its founder and can be revoked, after which it
 * is only read. Functions that take a group id go through requireGroup first, which gives both the
 * group and the user's own row in it; later checks on founder, status and leaving build on that
 * pair. Rows of people who leave are kept, because entries and debts refer to them. Balances and
 * debts themselves are computed in debts.ts.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { toYuan } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
import { newInviteCode, readInviteCode } from '../values/inviteCode.ts';
import { balancesOf, debtsWith } from './debts.ts';

export interface Group {
  id: number;
  name: string;
  status: 'draft' | 'open' | 'revoked';
  invite_code: string;
  expected_people: number | null;
  created_at: string;
}

/** Somebody in a group. */
export interface Person {
  /**
   * Identifies the membership and not the account. It stays when user_id becomes null on deletion
   * of the account, so balances are kept by this id.
   */
  id: number;
  user_id: number | null;
  is_founder: 0 | 1;
  has_left: 0 | 1;
}

/** More than anybody is in at a time. */
const MOST_GROUPS = 500;
/**
 * Counts everybody who has a row in the group, those who left included.
 */
const MOST_PEOPLE = 200;

/** What people are called, those too who have no account any more. */
const NAME = "coalesce(users.nickname, users.username, '已注销')";

/** How a person is named in replies: by the account, or by a number that no account has. */
export const idOf = ({ id, user_id }: Pick<Person, 'id' | 'user_id'>) => user_id ?? -id;

/**
 * The left join keeps people whose account is gone. Sorting by id gives the order of first
 * joining, and somebody who comes back keeps their old place.
 */
export const peopleOf = (db: Database, groupId: number) =>
  db.all<Person & { name: string; family_id: number | null }>(
    `SELECT group_people.*, ${NAME} AS name, family_id
       FROM group_people LEFT JOIN users ON users.id = user_id
      WHERE group_id = ? ORDER BY group_people.id`,
    groupId,
  );

/** A group that the user is or was in, and who they are there; refuses every other id alike. */
export function requireGroup(db: Database, user: User, id: number) {
  const group = db.get<Group>('SELECT * FROM groups WHERE id = ?', id);
  const me = db.get<Person>(
    'SELECT * FROM group_people WHERE group_id = ? AND user_id = ?',
    id,
    user.id,
  );
  if (!group || !me) throw new Refusal(404, '没有这个团');
  return { group, me };
}

/**
 * Decided per person: a revoked group is read-only for everybody, an open one just for those who
 * left.
 */
const isReadOnly = (group: Group, me: Pick<Person, 'has_left'>) =>
  group.status === 'revoked' || me.has_left === 1;

/** The groups that the user is or was in, or founded, newest first. */
export function groupsOf(db: Database, user: User, onlyCreated: boolean) {
  // Of the person's row only has_left and is_founder are selected, so id is that of the group.
  // Members who left aren't counted as joined, nor entries whose net is 0 as records.
  const items = db
    .all<Group & Person & { group_id: number; joined: number; entries: number }>(
      `SELECT groups.*, me.has_left, me.is_founder,
              (SELECT count(*) FROM group_people
                WHERE group_id = groups.id AND NOT has_left) AS joined,
              (SELECT count(*) FROM group_entries
                WHERE group_id = groups.id AND net <> 0) AS entries
         FROM group_people me JOIN groups ON groups.id = me.group_id
        WHERE me.user_id = :userId AND (me.is_founder OR NOT :onlyCreated)
        ORDER BY groups.id DESC LIMIT :most`,
      { userId: user.id, onlyCreated: onlyCreated ? 1 : 0, most: MOST_GROUPS },
    )
    .map((group) => ({
      id: group.id,
      name: group.name,
      status: group.status,
      createdAt: group.created_at,
      joinedCount: group.joined,
      recordCount: group.entries,
      myStatus: statusOf(group),
      readOnly: isReadOnly(group, group),
    }));
  return { items };
}

const statusOf = ({ has_left }: Pick<Person, 'has_left'>) =>
  has_left ? ('left' as const) : ('joined' as const);

/** One group with everybody in it. */
export function groupFor(db: Database, user: User, id: number) {
  const { group, me } = requireGroup(db, user, id);
  const balances = balancesOf(db, id);
  const members = peopleOf(db, id).map((person) => {
    // Somebody without any entry has no balance and is shown with zeros.
    const { paid = 0, share = 0, net = 0 } = balances.get(person.id) ?? {};
    return {
      userId: idOf(person),
      name: person.name,
      isMe: person.id === me.id,
      role: person.is_founder ? ('owner' as const) : ('member' as const),
      status: statusOf(person),
      paid: toYuan(paid),
      share: toYuan(share),
      net: toYuan(net),
    };
  });
  const joinedCount = members.filter(({ status }) => status === 'joined').length;
  // With 5 expected and 3 joined the text says that 2 are missing. It is null when no number was
  // given or enough have come.
  const { expected_people: expected } = group;
  const readOnly = isReadOnly(group, me);
  return {
    id,
    name: group.name,
    status: group.status,
    joinedCount,
    groupRecordCount: db.get<{ count: number }>(
      'SELECT count(*) AS count FROM group_entries WHERE group_id = ? AND net <> 0',
      id,
    )?.count as number,
    myStatus: statusOf(me),
    readOnly,
    isOwner: me.is_founder === 1,
    inviteCode: readOnly ? null : group.invite_code,
    expectedText:
      expected && joinedCount < expected
        ? `说好 ${expected} 个人，还差 ${expected - joinedCount} 个`
        : null,
    readOnlyNote: me.has_left
      ? '你已经退出这个团，账还能看。'
      : group.status === 'revoked'
        ? '这个团已经撤销，账还能看。'
        : null,
    members,
  };
}

export function createGroup(
  db: Database,
  user: User,
  { name, expected_people = null }: { name: string; expected_people?: number | null },
) {
  const title = name.trim();
  if (!title) throw new Refusal(400, '给团起个名字');
  // The check for room and both inserts belong together: without the founder's row nobody could
  // reach the group, as requireGroup would refuse them all.
  return db.transaction(() => {
    requireRoomForGroup(db, user);
    const invite_code = newInviteCode();
    const id = insertRow(db, 'groups', {
      name: title,
      invite_code,
      expected_people,
      created_at: wallTime(),
    });
    insertRow(db, 'group_people', { group_id: id, user_id: user.id, is_founder: 1 });
    return { id, name: title, invite_code, expected_people };
  });
}

function requireRoomForGroup(db: Database, user: User) {
  // Skips 499 rows and looks for one more, so a row is found exactly when the user has 500 groups
  // or more. Groups that they left count too.
  const isFull = db.get(
    'SELECT 1 FROM group_people WHERE user_id = ? LIMIT 1 OFFSET ?',
    user.id,
    MOST_GROUPS - 1,
  );
  if (isFull) throw new Refusal(400, '这里放不下更多了');
}

/** Brings the user into the group of an invite code, also back into one that they left. */
export function joinGroup(db: Database, user: User, typed: string) {
  // Looking for an existing row and adding one happen in one transaction, so that nothing changes
  // between the two. Drafts can be joined as well; only a revoked group is refused like an unknown
  // code.
  return db.transaction(() => {
    const code = readInviteCode(typed);
    const group = db.get<Group>('SELECT * FROM groups WHERE invite_code = ?', code);
    if (!group || group.status === 'revoked')
      throw new Refusal(404, '入团码不对，或者团已经撤销了');
    const me = db.get<Person>(
      'SELECT * FROM group_people WHERE group_id = ? AND user_id = ?',
      group.id,
      user.id,
    );
    // Joining again while still in the group changes nothing and is no error.
    if (me && !me.has_left) return { already: true, name: group.name };
    if (me) {
      // The old row is used again, so earlier shares and debts stay with the person. No limit is
      // checked, since this row was counted all along.
      db.run('UPDATE group_people SET has_left = 0 WHERE id = ?', me.id);
    } else {
      requireRoomForGroup(db, user);
      if (peopleOf(db, group.id).length >= MOST_PEOPLE) throw new Refusal(400, '这个团已经满了');
      db.run('INSERT INTO group_people (group_id, user_id) VALUES (?, ?)', group.id, user.id);
    }
    return { already: false, name: group.name };
  });
}

function requireFounder({ is_founder }: Person) {
  if (!is_founder) throw new Refusal(403, '只有发起人能这么做');
}

export function openGroup(db: Database, user: User, id: number) {
  const { group, me } = requireGroup(db, user, id);
  requireFounder(me);
  // Opening works once, from draft; a revoked group can't be opened again.
  if (group.status !== 'draft') throw new Refusal(400, '这个团已经开过了');
  db.run("UPDATE groups SET status = 'open' WHERE id = ?", id);
}

export function deleteGroup(db: Database, user: User, id: number) {
  const { group, me } = requireGroup(db, user, id);
  requireFounder(me);
  // Looks for entries of any kind, also those with a net of 0, which the counts above leave out.
  const isUsed = db.get('SELECT 1 FROM group_entries WHERE group_id = ?', id);
  if (group.status !== 'draft' || isUsed) throw new Refusal(400, '开过的团不能删，可以撤销');
  db.run('DELETE FROM groups WHERE id = ?', id);
}

/** Takes the user out of a group; what they owe there stays. */
export function leaveGroup(db: Database, user: User, id: number) {
  const { me } = requireGroup(db, user, id);
  // A founder who left would leave nobody able to revoke the group, as requireFounder lets no
  // other member do it.
  if (me.is_founder) throw new Refusal(400, '发起人不能退团，可以撤销这个团');
  if (me.has_left) throw new Refusal(400, '你已经退出这个团了');
  db.run('UPDATE group_people SET has_left = 1 WHERE id = ?', me.id);
  // Debts have a direction: only those that start from this person are owed by them, while money
  // that others owe them doesn't change the note.
  const owes = debtsWith(db, me.id).some(({ from }) => from === me.id);
  return { note: owes ? '退出了。还没结清的钱还在，结清后在这里说一声。' : '退出了，账还能看。' };
}

/** Ends a group: what was spent and what is owed stays. */
export function revokeGroup(db: Database, user: User, id: number) {
  const { group, me } = requireGroup(db, user, id);
  requireFounder(me);
  // A draft can be revoked too, not only an open group.
  if (group.status === 'revoked') throw new Refusal(400, '这个团已经撤销了');
  db.run("UPDATE groups SET status = 'revoked' WHERE id = ?", id);
  return { note: '撤销了。账和份额都在，随时能回看。' };
}
