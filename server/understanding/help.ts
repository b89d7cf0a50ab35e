import type { ParsedHelp } from '../../src/understand/intent.ts';
import { parsePageCommand } from '../../src/understand/pageCommand.ts';
import { entriesIn } from './entries.ts';
import { HELP_TOPICS, type HelpTopic } from './helpTopics.ts';
import type { Answer, Line, Reader } from './line.ts';

const ASKS_HOW =
  /能不能自己|可以.*一起|(?:删|撤).*(?:刚才|[上那这]一?笔)|(?:刚才|[上那这]一?笔).*(?:删|撤|作废)|怎么(?!样|还没|这么|不(?!让))|如何|怎样|在哪(?:里|儿)?(?:能|可以|设|改|看|加)|教我|不会用|你(?:都|还)?(?:能|会|可以)(?:做|干|帮我做)?(?:些|点)?(?:什么|啥)|what can you do/;

function answer({ text }: Line, topic: HelpTopic, more?: Pick<ParsedHelp, 'todo'>): Answer {
  const { id, go } = topic;
  const guide = topic[/[一-龥]/.test(text) ? 'zh' : 'en'];
  return { intent: 'help', help: { id, ...guide, ...(go && { go }), ...more } };
}

/** A question about how to do something in the app. */
export const help: Reader = (line) => {
  const topic = ASKS_HOW.test(line.said) && HELP_TOPICS.find(({ about }) => about.test(line.said));
  return topic ? answer(line, topic) : null;
};

/** Money that changes hands without being spent or earned, and the topic that tells where it goes. */
const NOT_AN_ENTRY: readonly (readonly [RegExp, string])[] = [
  [
    /(?<!归)还(?:了|清)?.{0,6}(?:信用卡|花呗|白条|借呗)|(?:信用卡|花呗|白条)还款|(?:pay(?:ing)? off|repaid|repay) .*card/i,
    'cards',
  ],
  [
    /借(?:给|了|出|钱)|还[给了](?:[小老阿]|同事|朋友|[他她])|欠(?:了|我|他|她|小)|\b(?:lent|lend|loaned|borrowed|owes?)\b/i,
    'debts',
  ],
  [
    /存了?.*(?:定期|银行|进|到)|[取提]了?.*现金?(?!.*手续费)|取了.*钱|转(?:到|进|入)(?:余额宝|零钱通|银行卡)/,
    'accounts',
  ],
];

/** A repayment, a loan or a move between one's own accounts: the sheet that keeps it, not an entry. */
export const keepElsewhere: Reader = (line) => {
  const told = line.sums.length > 0 && NOT_AN_ENTRY.find(([form]) => form.test(line.said))?.[1];
  // 朋友还钱200 came in, and no sheet has to be opened for it.
  const cameIn = entriesIn(line)[0]?.type === 'income';
  const id = told || (cameIn ? null : parsePageCommand(line.text)?.page);
  const topic = HELP_TOPICS.find((known) => known.id === id);
  return topic ? answer(line, topic, { todo: true }) : null;
};
