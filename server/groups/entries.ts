import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { requireCategory } from '../ledger/categories.ts';
import { addEntry } from '../ledger/entries.ts';
import { requireRoomForTags } from '../ledger/tags.ts';
import { toCents, toPositiveCents, toYuan } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
import { peopleOf, requireGroup } from './groups.ts';
import { bearersOf, settleEven } from './payments.ts';
import { evenParts, sharesAtHome } from './shares.ts';

const LISTED = 500;

export interface GroupEntryForm {
  amount: number;
  record_date: string;
  remark: string;
  category_id?: number | null;
  /** The author's own part; left out, everybody bears the same. */
  my_share?: number;
  client_key: string;
}

/** The latest entries of a group, newest day first. */
export function entriesOf(db: Database, user: User, groupId: number) {
  const { me } = requireGroup(db, user, groupId);
  const items = db
    .all<{
      id: number;
      payer_id: number;
      name: string;
      record_date: string;
      remark: string;
      net: number;
      own: number | null;
    }>(
      `SELECT entry.id, entry.payer_id, record_date, remark, net, share.amount AS own,
              coalesce(users.nickname, users.username, '已注销') AS name
         FROM group_entries entry
         JOIN group_people payer ON payer.id = entry.payer_id
         LEFT JOIN users ON users.id = payer.user_id
         LEFT JOIN group_shares share ON share.entry_id = entry.id AND share.person_id = :me
        WHERE entry.group_id = :groupId AND net <> 0
        ORDER BY record_date DESC, entry.id DESC LIMIT :most`,
      { me: me.id, groupId, most: LISTED },
    )
    .map(({ id, payer_id, name, record_date, remark, net, own }) => ({
      id,
      recordDate: record_date,
      userName: name,
      isMine: payer_id === me.id,
      remark,
      amount: toYuan(net),
      advance: payer_id === me.id ? toYuan(net) : null,
      myShare: toYuan(own ?? 0),
    }));
  return { items };
}

/** Whether what a person bears is spending of the user's household. */
const livesWith = (user: User, { family_id }: { family_id: number | null }): 0 | 1 =>
  family_id === user.familyId ? 1 : 0;

/**
 * Books what the user paid for a group, and keeps who bears how much of it: all who are in it now. The
 * same key with the same amount and remark is the same entry.
 */
export function addGroupEntry(db: Database, user: User, groupId: number, form: GroupEntryForm) {
  db.transaction(() => {
    const { group, me } = requireGroup(db, user, groupId);
    if (group.status !== 'open') throw new Refusal(400, '开团以后才能记账');
    if (me.has_left) throw new Refusal(403, '你已经退出这个团了');
    const amount = toPositiveCents(form.amount);
    const remark = form.remark.trim();
    const isKnown = db.get(
      `SELECT 1 FROM group_entries entry LEFT JOIN records ON records.id = record_id
        WHERE payer_id = :me AND entry.client_key = :key AND entry.value = :amount
          AND entry.remark = :remark AND records.voided_at IS NULL`,
      { me: me.id, key: form.client_key, amount, remark },
    );
    if (isKnown) return;
    requireRoomForTags(db, user.familyId, remark);

    const others = peopleOf(db, groupId)
      .filter(({ id, has_left }) => !has_left && id !== me.id)
      .map((person) => ({ ...person, counted: livesWith(user, person) }));
    const own =
      form.my_share === undefined
        ? (evenParts(amount, others.length + 1)[0] ?? amount)
        : toCents(form.my_share);
    if (own < 0 || own > amount) throw new Refusal(400, '我承担的不能比这笔金额多');
    if (others.length === 0 && own < amount) throw new Refusal(400, '团里还没有别人，没人分担');
    const entry = {
      type: 'expense' as const,
      amount,
      record_date: form.record_date,
      record_time: `${form.record_date}${wallTime().slice(10)}`,
      remark,
      category_id: form.category_id ?? null,
      group_id: groupId,
      ...sharesAtHome(amount, own, others),
      // Others of the household who are in the group bear their part there.
      shared_by: JSON.stringify(bearersOf(db, { ...user, groupId })),
    };
    requireCategory(db, user.familyId, { ...entry, book: 'home' });
    const { id: recordId } = addEntry(db, user, entry, false);
    const id = insertRow(db, 'group_entries', {
      group_id: groupId,
      payer_id: me.id,
      record_id: recordId,
      value: amount,
      net: amount,
      record_date: form.record_date,
      remark,
      is_even: form.my_share === undefined ? 1 : 0,
      client_key: form.client_key,
    });
    const parts = evenParts(amount - own, others.length || 1);
    const share = (personId: number, part: number, counted: 0 | 1) =>
      insertRow(db, 'group_shares', {
        entry_id: id,
        person_id: personId,
        payer_id: me.id,
        amount: part,
        counted,
      });
    share(me.id, own, 1);
    others.forEach((person, at) => {
      share(person.id, parts[at] ?? 0, person.counted);
    });
    settleEven(db, recordId);
  });
}
