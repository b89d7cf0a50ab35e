import { afterAll, expect, test, vi } from 'vitest';
import { complete, completeInPieces } from './service.ts';
import { startStandIn } from './standIn.ts';

const reply = vi.fn();
const { service, stop } = await startStandIn(reply);
afterAll(stop);

const question = {
  messages: [{ role: 'user', content: '你好' }],
  maxTokens: 50,
  timeoutMs: 200,
} as const;

async function pieces() {
  const written: string[] = [];
  for await (const piece of completeInPieces(service, question)) written.push(piece);
  return written;
}

test('an answer comes whole or piece by piece', async () => {
  reply.mockReturnValue('在。有事说事 😀');
  expect(await complete(service, question)).toBe('在。有事说事 😀');
  expect(reply).toHaveBeenLastCalledWith(
    expect.objectContaining({
      model: 'stand-in',
      messages: question.messages,
      authorization: 'Bearer secret',
    }),
  );
  expect(await pieces()).toEqual([...'在。有事说事 😀']);
});

test.each([
  ['refuses', 500, /status 500/],
  ['has nothing to say', '', /empty/],
  ['stays silent', null, /timeout/i],
])('a service that %s fails the call', async (_, answer, error) => {
  reply.mockReturnValue(answer);
  await expect(complete(service, question)).rejects.toThrow(error);
  await expect(pieces()).rejects.toThrow(error);
});
