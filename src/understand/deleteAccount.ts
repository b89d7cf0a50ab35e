import { withoutMarks } from './plainText';

/** A bank account is 账户 and has a name; the one of this app is meant where neither is said. */
const COMMAND =
  /^(?:我?想|我?要|请|帮我|麻烦|怎么|如何|在哪里?|可以)*(?:注销|(?:删除?|销|删)掉?(?=.*[账帐]号))掉?(?:我的?|自己的)?(?:这个)?(?:[账帐]号|[账帐]户|用户)?(?:了|吧|吗|呢)*$/;

const IN_ENGLISH =
  /^(?:(?:please|i want to|i'd like to|how (?:do|can) i|can i|where can i)\s+)*(?:delete|close|remove)\s+(?:my|this)\s+account$/;

/** Whether a line asks to delete the user's own account with this app. */
export function asksToDeleteAccount(text: string): boolean {
  const english = text
    .trim()
    .toLowerCase()
    .replace(/[.!?]+$/, '')
    .replace(/’/g, "'");
  return IN_ENGLISH.test(english) || COMMAND.test(withoutMarks(text));
}
