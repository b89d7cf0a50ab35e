import type { NewAccount } from '../auth/accounts.ts';
import { startTestApp, type TestOptions } from '../testApp.ts';
import { wallDay } from '../values/clock.ts';

/** Two people who keep a ledger together, and somebody of another family, for tests. */
export async function startHousehold(options?: TestOptions) {
  const { app, call, services, signUp } = await startTestApp(options);
  const join = (account?: Partial<NewAccount>) => {
    const { id, familyId, token } = signUp(account);
    /** Makes a call as this person and gives its data; a refusal gives its status instead. */
    const ask = async (method: string, path: string, body?: object) => {
      const reply = await call(method, path, body, token);
      return reply.code === 0 ? reply.data : reply.status;
    };
    return { id, familyId, token, ask };
  };
  const anna = join({ nickname: '安娜' });
  const { inviteCode } = await anna.ask('GET', '/family/me');
  const ben = join({ nickname: '小本', inviteCode });
  const stranger = join();

  const today = wallDay();
  let keys = 0;
  /** The body of a new entry: ¥30 for lunch today, unless told otherwise. */
  const entry = (changes: object = {}) => {
    keys += 1;
    return {
      type: 'expense',
      amount: 30,
      record_date: today,
      client_key: `key-${keys}`,
      remark: '午饭',
      ...changes,
    };
  };
  const categoryOf = async (name: string, person = anna, scope = '') => {
    const all = await person.ask('GET', `/categories?children=1&scope=${scope}`);
    return all.find((category: { name: string }) => category.name === name).id as number;
  };
  return { anna, ben, stranger, join, app, call, services, today, entry, categoryOf };
}
