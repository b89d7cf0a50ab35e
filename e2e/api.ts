/** Signs an account in beside the browser and gives what asks the server on its behalf. */
export async function signIn(url: string, phone: string) {
  let token = '';
  async function ask(call: string, body?: object) {
    const [method, path] = call.split(' ');
    const isForm = body instanceof FormData;
    const headers = {
      authorization: `Bearer ${token}`,
      ...(body && !isForm && { 'content-type': 'application/json' }),
    };
    const reply = await fetch(`${url}/api${path}`, {
      method,
      headers,
      body: isForm ? body : JSON.stringify(body),
    });
    const { code, msg, data } = await reply.json();
    if (code !== 0) throw new Error(`${call}: ${msg}`);
    return data;
  }
  const account = { username: phone, password: 'green tea' };
  token = (await ask('POST /auth/app-login', account)).token;
  return ask;
}

export type Ask = Awaited<ReturnType<typeof signIn>>;

export const today = () => new Date().toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' });

/** Records spendings of today, each with its category, and gives their ids. */
export async function spend(ask: Ask, entries: [category: string, remark: string][], amount = 30) {
  const categories: { id: number; name: string }[] = await ask('GET /categories');
  const ids: number[] = [];
  for (const [category, remark] of entries) {
    const { id } = await ask('POST /records', {
      type: 'expense',
      amount,
      record_date: today(),
      remark,
      category_id: categories.find(({ name }) => name === category)?.id,
      client_key: crypto.randomUUID(),
    });
    ids.push(id);
  }
  return ids;
}

/** Registers somebody else, with an invite code as a second member, and signs them in. */
export async function join(url: string, phone: string, invite_code?: string) {
  await fetch(`${url}/api/auth/phone-register`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ phone, password: 'green tea', invite_code }),
  });
  return signIn(url, phone);
}
