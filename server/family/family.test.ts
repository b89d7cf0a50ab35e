/*
 * Sends requests to a test app and checks who may see a person's picture, who may change a
 * family's rules and how closed features open. Each test starts its own app, and the token in a
 * call decides whose rights apply. Most results are read back through `/family/me`. Only the quiet
 * hours are read from the database, and only the closed features are written there directly.
 */
import { setTimeout } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { insertRow } from '../db/rows.ts';
import { startTestApp } from '../testApp.ts';
import { wallDay } from '../values/clock.ts';

/**
 * Sixteen bytes are enough here: no image data has to follow for the upload to be taken.
 */
const PNG = Buffer.from('89504e470d0a1a0a0000000d49484452', 'hex');

/**
 * Labels the content as JPEG whatever it is, under a name that climbs out of its folder. The
 * Response encodes the form and supplies the content type with the matching boundary.
 */
function upload(content: Buffer) {
  const form = new FormData();
  form.set('file', new Blob([content as BlobPart], { type: 'image/jpeg' }), '../avatar.jpg');
  return new Response(form);
}

test('a picture is shown to the family only, and only a real picture is taken', async () => {
  const { app, call, signUp } = await startTestApp();
  const anna = signUp();
  const stranger = signUp();
  const send = async (content: Buffer) => {
    const form = upload(content);
    return app.inject({
      method: 'POST',
      url: '/api/users/me/avatar',
      headers: {
        authorization: `Bearer ${anna.token}`,
        'content-type': form.headers.get('content-type') ?? '',
      },
      payload: Buffer.from(await form.arrayBuffer()),
    });
  };
  const look = (token: string) =>
    app.inject({
      url: `/api/users/${anna.id}/avatar`,
      headers: { authorization: `Bearer ${token}` },
    });

  expect((await send(Buffer.from('<svg onload="alert(1)"/>'))).statusCode).toBe(400);
  expect((await send(PNG)).statusCode).toBe(200);
  const shown = await look(anna.token);
  expect(shown.headers['content-type']).toBe('image/png');
  expect(shown.rawPayload.equals(PNG)).toBe(true);
  // A stranger gets the same 404 as anyone gets once the picture is gone, so the answer doesn't
  // tell whether there is one.
  expect((await look(stranger.token)).statusCode).toBe(404);
  const version = async () => {
    const { data } = await call('GET', '/family/me', undefined, anna.token);
    return data.members[0].photo_version as number;
  };
  const first = await version();
  // The same bytes are sent again, so the version must grow with the upload and not with the
  // content. The pause lets the clock move on in between.
  await setTimeout(2);
  await send(PNG);
  expect(await version()).toBeGreaterThan(first);

  await call('PATCH', '/users/me', { avatar: null }, anna.token);
  expect((await call('DELETE', '/users/me/avatar', undefined, anna.token)).code).toBe(0);
  expect((await look(anna.token)).statusCode).toBe(404);
});

test('only the owner changes the rules of a family', async () => {
  const { call, services, signUp } = await startTestApp();
  const owner = signUp();
  const { data: family } = await call('GET', '/family/me', undefined, owner.token);
  const member = signUp({ inviteCode: family.inviteCode });
  const settings = (body: object, token = owner.token) =>
    call('PATCH', '/family/settings', body, token);

  expect((await settings({ name: '我们的' }, member.token)).status).toBe(403);
  // Half a yuan must survive the way to cents and back: 500.5 is kept as 50050.
  const threshold = { large_amount_threshold: 500.5 };
  expect((await call('PUT', '/family/threshold', threshold, member.token)).status).toBe(403);
  await call('PUT', '/family/threshold', threshold, owner.token);
  await settings({ name: ' 我们家 ' });
  await settings({ quiet_start: '22:00', quiet_end: '07:00' });
  expect((await settings({ quiet_start: '24:00', quiet_end: '07:00' })).status).toBe(400);
  // One end of the quiet hours alone refuses the whole call. The name sent with it must not stick
  // either, which the check of the name below proves.
  expect((await settings({ name: '半个', quiet_start: '21:00' })).status).toBe(400);

  const seen = await call('GET', '/family/me', undefined, member.token);
  expect(seen.data).toMatchObject({ name: '我们家', role: 'member', largeAmountThreshold: 500.5 });
  expect(services.db.get('SELECT quiet_start, quiet_end FROM families')).toEqual({
    quiet_start: '22:00',
    quiet_end: '07:00',
  });
});

test('a closed feature says when it opens, and opens by itself on that day', async () => {
  const { call, services, signUp } = await startTestApp();
  const { familyId, token } = signUp();
  const close = (feature: string, opens_on: string) =>
    insertRow(services.db, 'closed_features', { family_id: familyId, feature, opens_on });
  close('goals', wallDay(new Date(Date.now() + 3 * 24 * 60 * 60 * 1000)));
  // A feature is closed only while its day is later than today, so this row no longer counts
  // although it is still there.
  close('savings', wallDay());
  const { data } = await call('GET', '/family/me', undefined, token);
  expect(data.features).toMatchObject({ goals: false, savings: true, groups: true });
  expect(data.featureEta).toEqual({ goals: { label: '攒钱目标', daysLeft: 3 } });
});
