import { expect, test } from 'vitest';
import { createRecord } from '../ledger/records.ts';
import { startHousehold } from '../ledger/testHousehold.ts';

test('the exported ledger holds all that its reader may see, safe to open', async () => {
  const { anna, ben, app, services, entry, categoryOf } = await startHousehold();
  const purse = await ben.ask('POST', '/accounts', { name: '私房钱', visibility: 'private' });
  const category_id = await categoryOf('餐饮');
  const day = '2026-03-05';
  const dinner = { record_date: day, record_time: `${day} 18:30`, category_id };
  await ben.ask('POST', '/records', entry({ ...dinner, remark: '=1+1', account_id: purse.id }));
  await anna.ask(
    'POST',
    '/records',
    entry({ record_date: '2026-03-04', remark: '面, "大碗"\n加蛋' }),
  );
  await ben.ask('POST', '/records', entry({ visibility: 'private', remark: '礼物' }));
  const voided = await anna.ask('POST', '/records', entry({ remark: '记错了' }));
  await anna.ask('DELETE', `/records/${voided.id}`);
  const abroad = { currency: 'USD', fx_rate: 7.2, amount: 10, record_date: '2026-03-03' };
  await anna.ask('POST', '/records', entry({ ...abroad, remark: '书', scope: 'shop' }));

  const file = await app.inject({
    url: '/api/export/all?format=ledger',
    headers: { authorization: `Bearer ${anna.token}` },
  });
  expect(file.headers['content-disposition']).toMatch(/filename\*=UTF-8''%E6%88%91.*\.csv$/);
  const [head, ...lines] = file.rawPayload.toString().split('\r\n');
  expect(head).toMatch(/^\uFEFF日期,时间,类型,分类,金额,/);
  expect(lines).toEqual([
    "2026-03-05,18:30,支出,餐饮,30,CNY,,30,30,,,'=1+1,小本,家庭,全家,",
    expect.stringMatching(/^2026-03-04,.*,"面, ""大碗""\n加蛋",安娜,家庭,全家,$/s),
    expect.stringMatching(/^2026-03-03,.*,10,USD,7.2,72,72,,,书,安娜,小店,全家,$/),
    '',
  ]);

  const user = { ...anna, sessionId: 0 };
  for (let n = 0; n < 1010; n += 1) {
    createRecord(services.db, user, { ...entry(), type: 'expense', client_key: `many-${n}` });
  }
  const long = await app.inject({
    url: '/api/export/all?format=ledger',
    headers: { authorization: `Bearer ${anna.token}` },
  });
  expect(long.payload.split('\r\n')).toHaveLength(1010 + 5);
  expect((await app.inject('/api/export/all?format=ledger')).json().code).toBe(401);
});
