import { t } from '../i18n/i18n';

const MAX_LENGTH = 24;

const LEDGER = /[\d元块钱花买付记账查借]|还(?![在有是没好])|提醒|余额|预算|工资/;

/** What small talk is about, with the canned replies to it; the first that matches a line decides. */
const TOPICS: readonly { about: RegExp; replies: readonly string[] }[] = [
  {
    about: /认识|第一次|初次|你好|您好|嗨/,
    replies: ['chat.greet.0', 'chat.greet.1', 'chat.greet.2'],
  },
  {
    about: /[聊说](?:一?会|两句|说话|聊天)|陪我[聊说]|想找你聊|跟你说说话|[和跟陪]你?[说聊]/,
    replies: ['chat.talk.0', 'chat.talk.1', 'chat.talk.2', 'chat.talk.3'],
  },
  {
    about: /^(?:糯糯|在吗|你在吗|我回来了|早上好|晚上好|嗨|hi|hello)[。！!？?~～\s]*$/i,
    replies: ['chat.hello.0', 'chat.hello.1', 'chat.hello.2', 'chat.hello.3'],
  },
  { about: /好累|有点累|累死|心累/, replies: ['chat.tired.0', 'chat.tired.1'] },
  {
    about: /(?<!麻)烦|难受|不开心|委屈|想哭/,
    replies: ['chat.upset.0', 'chat.upset.1'],
  },
  { about: /睡不着|失眠/, replies: ['chat.insomnia.0', 'chat.insomnia.1'] },
  { about: /无聊|没意思|好闲/, replies: ['chat.bored.0', 'chat.bored.1'] },
];

/** Whether a line has a figure or a word of the ledger in it. */
export const soundsLikeLedger = (line: string) => LEDGER.test(line);

const topicOf = (line: string) => TOPICS.find(({ about }) => about.test(line));

/** Whether a line is small talk and nothing for the ledger. */
export function matchChat(text: string | null | undefined): boolean {
  const line = (text ?? '').trim();
  return line.length <= MAX_LENGTH && !soundsLikeLedger(line) && topicOf(line) !== undefined;
}

/** The canned reply to any line; the same line always gets the same one. */
export function chatReply(text: string | null | undefined): string {
  const line = (text ?? '').trim();
  const { replies } = topicOf(line) ?? { replies: ['chat.fallback'] };
  let hash = 0;
  for (let i = 0; i < line.length; i += 1) hash = (hash * 31 + line.charCodeAt(i)) % 997;
  return t(replies[hash % replies.length] ?? 'chat.fallback');
}
