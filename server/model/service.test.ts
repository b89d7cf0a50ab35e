import { afterAll, expect, test, vi } from 'vitest';
import { complete, completeInPieces } from './service.ts';
import { startStandIn } from './standIn.ts';

const reply = vi.fn();
const { service, stop } = await startStandIn(reply);
afterAll(stop);

const question = {
  messages: [{ role: 'user', content: '你好' }],
  maxTokens: 50,
  timeoutMs: 10_000,
} as const;

async function pieces(asked: Parameters<typeof complete>[1] = question) {
  const written: string[] = [];
  for await (const piece of completeInPieces(service, asked)) written.push(piece);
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

test('an answer without end fails the call before it fills the memory', async () => {
  // Each character takes three bytes in UTF-8, so this makes 6 MiB, above the service's limit of 4
  // MiB.
  reply.mockReturnValue('啊'.repeat(2 ** 21));
  await expect(complete(service, question)).rejects.toThrow('more than');
});

test.each([
  ['refuses', 500, /status 500/],
  ['has nothing to say', '', /empty/],
  ['stays silent', null, /timeout/i],
])('a service that %s fails the call', async (_, answer, error) => {
  reply.mockReturnValue(answer);
  // Null is never answered, so a short timeout spares waiting ten seconds twice.
  const asked = answer === null ? { ...question, timeoutMs: 200 } : question;
  await expect(complete(service, asked)).rejects.toThrow(error);
  await expect(pieces(asked)).rejects.toThrow(error);
});
