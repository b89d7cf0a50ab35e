import type { Reader } from '../line.ts';
import { entryMeant } from './corrections.ts';
import { guideTo } from './help.ts';

/** An entry that is to go: 把昨天的午饭删掉. */
const VOID = new RegExp(
  [
    '删(?:[掉了除]|一?[笔条个]|$)|多(?:记|打|输|写)了一[遍次条笔]|[去划抹]掉|不该有|作废|撤[销回掉]|取消|[笔条账]就?不(?:要|算|记)了|重复了|记重了',
    '\\b(?:delete|remove|void|undo|get rid of|take (?:off|out) (?:上一笔|the last|my last|that)|scratch (?:(?:that|this|the|my) )?(?:上一笔|(?:last|latest) (?:one|entry))|scratch (?:that|it)[.!]*$|(?:scrap|bin|ditch|wipe|forget) (?:it|this|that|上一笔|the (?:last|latest)|what i just))\\b',
    '\\b(?:went in (?:double|twice)|(?:lose|drop) one)\\b|\\b(?:put|typed|entered|logged|added|recorded|got) (?:it |(?:that|this|the)(?: \\w+){0,2} )?(?:in |down )?twice\\b(?! (?:as|the)\\b)|\\bduplicated? (?:entry|record|one)\\b|\\bduplicated?$|\\ba duplicate\\b',
  ].join('|'),
  'i',
);

/** Leads to the entry that is to go, where it is voided. */
export const leadToVoid: Reader = (line) => {
  const guide = guideTo('void')(line);
  return guide && { ...guide, correct: entryMeant(line) };
};

export const voidEntry: Reader = (line) =>
  [line.said, line.text].some((words) => VOID.test(words)) ? leadToVoid(line) : null;

/** Begins or ends a request to delete something, whose sum tells that it is an entry: 删除买菜的35, undo the 30 for milk. */
const DELETES =
  /^(?:请|帮我|麻烦|给我|你)*(?:删[掉除了]?|作废|撤[销回掉]|[去划抹]掉)(?!了?吧)|^(?:请|帮我|麻烦|给我|你)*把.*(?:删[掉除了]|作废|撤[销回掉]|[去划抹]掉)[了吧。！!]*$|(?:[那这]笔|[记写]的).*(?:不要|不算|别算|别记)了[吧。！!]*$|^(?:please |pls |can you |could you |just )*(?:delete|remove|void|undo|scrap|erase|strike|cross out|get rid of|take out|cancel|don't count) (?:the |that |my |our |those )?(?:[^\s\d]+ )?[¥￥$€£]?\d/i;
/** What has a sum and is no entry, or is to be changed and not to go. */
const OTHER_THING =
  /提醒|闹钟|预算|目标|计划|账户|会员|订阅|[改换]成|再记|重新|\b(?:remind\w*|alarm|budget|goal|plan|account|subscription|instead|change|make it)\b/i;

/** An entry that is to go, told by its sum, which nobody paid once more. */
export const deleteSum: Reader = (line) =>
  line.sums.length === 1 && DELETES.test(line.text.trim()) && !OTHER_THING.test(line.text)
    ? leadToVoid(line)
    : null;

/** Whether something is to be deleted, not called off, which may be said of entries and reminders alike. */
export const isDeletion = (text: string) =>
  /删|\b(?:delete|remove)\b/i.test(text) &&
  !/提醒|闹钟|日程|会议?|\b(?:reminder|alarm|event|appointment|meeting)s?\b/i.test(text);
