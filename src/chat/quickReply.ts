import { pause } from '../core/pause';
import { getLocale } from '../i18n/i18n';
import { loadAiCloudConsent } from './cloudConsent';
import { appendChat, recentTurns } from './log/chatLog';
import { chatQuestion, chatWithPemmo } from './service';

/** Nobody can read a first answer that gives way to another sooner. */
const READ_MS = 900;

/**
 * Her answer to a line of small talk outside the chat, where the talk can be taken up: `own` is what
 * the phone says meanwhile, and the answer where the server has none. Never fails.
 */
export async function quickReply(line: string, own: string): Promise<string> {
  const shownAt = Date.now();
  const reply = (await fromServer(line).catch(() => '')) || own;
  void appendChat(line, reply);
  if (reply !== own) await pause(Math.max(0, shownAt + READ_MS - Date.now()));
  return reply;
}

async function fromServer(line: string): Promise<string> {
  if (!(await loadAiCloudConsent())) return '';
  const question = chatQuestion(line, await recentTurns(), getLocale());
  const { reply, action, at_home } = await chatWithPemmo(question);
  // What she offers has its buttons in the chat, and a card of the home can't be shown from here.
  return action || at_home ? '' : (reply?.trim() ?? '');
}
