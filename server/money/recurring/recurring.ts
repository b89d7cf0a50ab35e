import { recurText } from '../../../src/core/dates.ts';
import { nextDay } from '../../../src/core/recurrence.ts';
import { catchAllCategory } from '../../../src/understand/categoryMatch.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { requireRoom } from '../../db/room.ts';
import { insertRow, updateRow } from '../../db/rows.ts';
import { clash, joinedForm } from '../../http/clashes.ts';
import { Refusal } from '../../http/refusal.ts';
import { categoriesOf } from '../../ledger/categories.ts';
import { addEntry } from '../../ledger/entries.ts';
import { fittingRemark } from '../../ledger/tags.ts';
import { sendPush } from '../../push/push.ts';
import { tellOfEntry } from '../../reminders/requests.ts';
import type { Services } from '../../services.ts';
import { fileEntries } from '../../understanding/household.ts';
import { entryOf } from '../../understanding/readers/entry.ts';
import { inOneWording } from '../../understanding/wording/wording.ts';
import { moneyText, toPositiveCents, toYuan } from '../../values/cents.ts';
import { addDays, addMonths, laterOf, wallDay } from '../../values/clock.ts';

export interface RuleForm {
  type: 'expense' | 'income';
  amount: number;
  freq: 'monthly' | 'weekly';
  remark: string;
  day_of_month?: number;
  /** 0 is Sunday. */
  day_of_week?: number;
}

interface Rule {
  id: number;
  family_id: number;
  user_id: number;
  type: RuleForm['type'];
  amount: number;
  recurrence: string;
  remark: string;
  category_id: number | null;
  enabled: 0 | 1;
  next_run_at: string;
  last_run_at: string | null;
}

/** The rules of a family: those that run, the next one first, then the stopped ones. */
export function rulesOf(db: Database, familyId: number) {
  const rules = db.all<Rule & { category_name: string | null }>(
    `SELECT recurring_rules.*, categories.name AS category_name
       FROM recurring_rules LEFT JOIN categories ON categories.id = category_id
      WHERE recurring_rules.family_id = ? ORDER BY enabled DESC, next_run_at, recurring_rules.id`,
    familyId,
  );
  return rules.map(({ recurrence, ...rule }) => {
    const [freq, day] = recurrence.split(':') as [RuleForm['freq'], string];
    return {
      id: rule.id,
      type: rule.type,
      amount: toYuan(rule.amount),
      freq,
      day_of_month: freq === 'monthly' ? Number(day) : null,
      day_of_week: freq === 'weekly' ? Number(day) : null,
      remark: rule.remark,
      enabled: rule.enabled === 1,
      next_run_at: rule.enabled ? rule.next_run_at : null,
      last_run_at: rule.last_run_at,
      category_name: rule.category_name,
      account_name: null,
      visibility: 'family',
    };
  });
}

function valuesOf(form: RuleForm) {
  const day = form.freq === 'monthly' ? form.day_of_month : form.day_of_week;
  if (day === undefined) throw new Refusal(400, '选一下哪天记');
  return {
    type: form.type,
    amount: toPositiveCents(form.amount),
    recurrence: `${form.freq}:${day}`,
    remark: form.remark.trim(),
  };
}

/** Tells what a rule is by now in some fields that its user wanted changed too. */
function ruleClash(db: Database, rule: Rule, fields: (keyof ReturnType<typeof valuesOf>)[]) {
  const facts = {
    type: null,
    amount: ` ${moneyText(rule.amount)}`,
    recurrence: recurText(rule.recurrence),
    remark: rule.remark && `「${rule.remark}」`,
  };
  return clash(
    '这条周期记账',
    fields.map((field) => facts[field]),
    rulesOf(db, rule.family_id).find(({ id }) => id === rule.id),
  );
}

export function addRule(db: Database, user: User, form: RuleForm) {
  const { type, amount, recurrence, remark } = valuesOf(form);
  requireRoom(db, 'recurring_rules', user.familyId);
  insertRow(db, 'recurring_rules', {
    family_id: user.familyId,
    user_id: user.id,
    type,
    amount,
    recurrence,
    remark,
    category_id: categoryFor(db, user, remark, type),
    next_run_at: firstDay(recurrence),
  });
}

/**
 * Never today: who sets the day of a payment on that very day has mostly written it down already,
 * and a slip in the form can still be mended.
 */
const firstDay = (recurrence: string) => nextDay(recurrence, addDays(wallDay(), 1));

/** The category that the remark names to this family, else the one for all other things. */
function categoryFor(db: Database, user: User, remark: string, type: RuleForm['type']) {
  const read = { ...entryOf(inOneWording(remark), null, null, type), remark };
  const { record } = fileEntries(db, user, { text: remark, intent: 'record', record: read });
  const candidates = record?.type === type ? record.category_candidates : [];
  const others = catchAllCategory(categoriesOf(db, user.familyId, 'home', true), type);
  return (candidates.find(({ id }) => id !== null) ?? others)?.id ?? null;
}

/** Changes a rule. `seen` is how the user saw it: what others have changed since stays. */
export function updateRule(
  db: Database,
  user: User,
  id: number,
  { seen, ...form }: RuleForm & { seen?: RuleForm },
) {
  db.transaction(() => {
    const rule = findRule(db, user.familyId, id);
    const { type, amount, recurrence, remark } = joinedForm(
      valuesOf(form),
      seen && valuesOf(seen),
      rule,
      (fields) => ruleClash(db, rule, fields),
    );
    const day = recurrence === rule.recurrence ? rule.next_run_at : movedDay(rule, recurrence);
    const isSame = type === rule.type && remark === rule.remark;
    updateRow(db, 'recurring_rules', id, {
      type,
      amount,
      recurrence,
      remark,
      category_id: isSame ? rule.category_id : categoryFor(db, user, remark, type),
      next_run_at: day,
    });
    // Who moves an entry to a day that is over finds it booked.
    const isMoved = day !== rule.next_run_at;
    if (isMoved && rule.enabled && day <= wallDay()) runRule(db, findRule(db, user.familyId, id));
  });
}

/**
 * The next day of a rule that gets another one: it stays in the month or week in which it was due, so
 * that each has its entry once. Where the one before has none, as the rule is new, rested or came at other
 * times, it begins like a new one.
 */
function movedDay(rule: Rule, recurrence: string) {
  const { recurrence: old, last_run_at: last, next_run_at: due } = rule;
  const [freq] = recurrence.split(':');
  const month = due.slice(0, 7);
  const monday = nextDay('weekly:1', addDays(due, -6));
  const [start, before] =
    freq === 'monthly'
      ? [`${month}-01`, `${addMonths(month, -1)}-01`]
      : [monday, addDays(monday, -7)];
  const goesOn = old.startsWith(`${freq}:`) && last !== null && last >= before;
  return goesOn ? nextDay(recurrence, start) : firstDay(recurrence);
}

/** Stops a rule, or lets it go on from today: what it would have booked meanwhile is left out. */
export function switchRule(db: Database, familyId: number, id: number, enabled: boolean) {
  const rule = findRule(db, familyId, id);
  if (enabled === (rule.enabled === 1)) return;
  updateRow(db, 'recurring_rules', id, {
    enabled: enabled ? 1 : 0,
    next_run_at: nextDay(rule.recurrence, laterOf(wallDay(), rule.next_run_at)),
  });
}

function findRule(db: Database, familyId: number, id: number): Rule {
  const rule = db.get<Rule>(
    'SELECT * FROM recurring_rules WHERE id = ? AND family_id = ?',
    id,
    familyId,
  );
  if (!rule) throw new Refusal(404, '这条规则不在了');
  return rule;
}

/** Few enough to hold nobody up. */
const AT_ONCE = 20;

/** Books some of the entries whose day has come and tells whether there may be more. */
export function runRules({ db }: Services): boolean {
  const due = db.all<Rule>(
    `SELECT * FROM recurring_rules
      WHERE enabled = 1 AND next_run_at <= ?
        -- Those of somebody who moves in with others wait until they are there.
        AND EXISTS (SELECT 1 FROM users WHERE users.family_id = recurring_rules.family_id)
      ORDER BY next_run_at, id LIMIT ?`,
    wallDay(),
    AT_ONCE,
  );
  // Each entry with its note that the day is done: a server that stops in between has done both or neither.
  for (const rule of due) db.transaction(() => runRule(db, rule));
  return due.length > 0;
}

function runRule(db: Database, rule: Rule) {
  const { id, type, amount, category_id, next_run_at: day } = rule;
  const remark = fittingRemark(db, rule.family_id, rule.remark);
  updateRow(db, 'recurring_rules', id, {
    last_run_at: day,
    next_run_at: nextDay(rule.recurrence, addDays(day, 1)),
  });
  const user = authorOf(db, rule);
  const entry = { type, amount, remark, category_id, record_date: day };
  const { id: recordId, waits } = addEntry(db, user, entry, true);
  if (!waits) tellOfEntry(db, recordId);
  sendPush(db, user.id, {
    title: waits ? '周期记账，等家里人点头' : '周期记账，替你记上了',
    content: [remark, moneyText(amount)].filter(Boolean).join(' '),
    pref: 'repay',
  });
}

/** Who set a rule, or once they have left, whose family it is. */
function authorOf(db: Database, { family_id: familyId, user_id: userId }: Rule) {
  const author = db.get<{ id: number }>(
    "SELECT id FROM users WHERE family_id = ? ORDER BY id = ? DESC, role = 'owner' DESC, id LIMIT 1",
    familyId,
    userId,
  );
  if (!author) throw new Error(`Nobody lives in family ${familyId}`);
  return { id: author.id, familyId };
}
