/*
 * Follows one message through the running app: sent, sent again, given pictures, answered and read
 * back, with a second user who must see none of it. The steps build on each other, so their order
 * matters.
 */
import { expect, test, vi } from 'vitest';
import { startTestApp } from '../testApp.ts';

const { app, services, call, signUp } = await startTestApp();
const anna = signUp();
const ben = signUp();
/**
 * The first eight bytes are the signature of a PNG. In latin1 \x89 stays one byte; UTF-8 would
 * make two of it.
 */
const PNG = Buffer.from('\x89PNG\r\n\x1a\n-a picture-', 'latin1');

function upload(id: number, token: string) {
  // A multipart body by hand: the empty line ends the part's headers, and the boundary "x" must
  // match the one in content-type.
  const head = '--x\r\nContent-Disposition: form-data; name="file"; filename="a.png"\r\n\r\n';
  return app.inject({
    method: 'POST',
    url: `/api/feedback/${id}/images`,
    headers: {
      authorization: `Bearer ${token}`,
      'content-type': 'multipart/form-data; boundary=x',
    },
    payload: Buffer.concat([Buffer.from(head), PNG, Buffer.from('\r\n--x--\r\n')]),
  });
}

test('what somebody writes is kept once, with its pictures and the reply, for nobody else', async () => {
  const send = (content: string, token = anna.token) =>
    call('POST', '/feedback', { content }, token);
  expect(await send('   ')).toMatchObject({ status: 400, msg: '反馈内容不能为空' });
  const { id } = (await send('流水页面太慢')).data;
  expect((await send('流水页面太慢')).data).toEqual({ id });
  // Eleven minutes on, just past the ten in which equal words count as one message. Only Date is
  // faked, so real timers keep running for the requests.
  vi.useFakeTimers({ now: Date.now() + 11 * 60 * 1000, toFake: ['Date'] });
  expect((await send('流水页面太慢')).data.id).not.toBe(id);
  vi.useRealTimers();

  const statuses = [];
  for (let n = 0; n < 4; n++) statuses.push((await upload(id, anna.token)).statusCode);
  expect(statuses).toEqual([200, 200, 200, 400]);
  // The message is full by now, yet Ben gets 404 and not 400: whose it is gets checked before the
  // count.
  expect((await upload(id, ben.token)).statusCode).toBe(404);

  // Without a WHERE both messages get the reply.
  services.db.run("UPDATE feedback SET reply = '修好了', replied_at = '2026-12-20 10:00:00'");
  const mine = (await call('GET', '/feedback/mine', undefined, anna.token)).data;
  expect(mine).toMatchObject([{ images: [] }, { id, content: '流水页面太慢', reply: '修好了' }]);
  expect((await call('GET', '/feedback/mine', undefined, ben.token)).data).toEqual([]);

  const picture = (token: string) =>
    app.inject({
      url: `/api/feedback/${id}/images/${mine[1].images[0].id}`,
      headers: { authorization: `Bearer ${token}` },
    });
  expect((await picture(anna.token)).rawPayload).toEqual(PNG);
  expect((await picture(ben.token)).statusCode).toBe(404);
});
