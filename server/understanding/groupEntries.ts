import type { IntentResult } from '../../contract/intent.ts';
import { money } from '../../src/core/money.ts';
import { speaksChinese } from '../../src/understand/traditional.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { groupsOf } from '../groups/groups.ts';
import { anyOf } from './words/people.ts';

const PUT = '(?:[记算放写加]|入账)(?:到|在|进|入)了?';

/** 记到团里, 团里吃饭450 */
const IN_THE_GROUP = new RegExp(`${PUT}(?:我们)?(?:那个)?(?:团|搭子)(?!购|建)|^(?:我们)?团里`);

/** 记到青岛三日, 青岛三日团里, for the Lisbon group */
const inGroup = (name: string) =>
  new RegExp(
    `${PUT}[「“"]?(?:${anyOf([name])})|(?:${anyOf([name])})[」”"]?(?:这个|那个|的)?(?:团(?!购|建)|搭子| group\\b)`,
    'i',
  );

/**
 * What is to be entered in a group with people of other households: at home it would count in full, and
 * nobody would owe their part of it.
 */
export function leadToGroup(
  db: Database,
  user: User,
  { text, record, records }: IntentResult,
): IntentResult | null {
  if (records || !record?.amount || record.type === 'income') return null;
  const open = groupsOf(db, user, false).items.filter(
    ({ status, readOnly }) => status === 'open' && !readOnly,
  );
  const [only, another] = open;
  const group =
    open.find(({ name }) => inGroup(name).test(text)) ??
    (!another && IN_THE_GROUP.test(text) ? only : undefined);
  if (!group) return null;
  const sum = money(record.amount);
  const guide = speaksChinese(text)
    ? {
        title: `这笔该记到「${group.name}」里`,
        steps: [`打开「${group.name}」，点「记一笔」`, `填 ${sum}，谁该给谁会自己算好`],
      }
    : {
        title: `This one belongs into “${group.name}”`,
        steps: [`Open “${group.name}” and add a record`, `Enter ${sum}; who owes whom follows`],
      };
  return { text, intent: 'help', help: { id: 'groups', go: 'group', ...guide, todo: true } };
}
