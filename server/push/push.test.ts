/*
 * Checks when a push is due and whether it is made at all, by reading the rows that sendPush
 * leaves in `pushes`. For the quiet hours the clock is set anew for each case; the switch of a
 * kind is set through the API.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { startTestApp } from '../testApp.ts';
import { sendPush } from './push.ts';

afterEach(() => vi.useRealTimers());

test('quiet hours hold a push back until they end, but not a reminder', async () => {
  const { services, signUp } = await startTestApp();
  const { db } = services;
  const { id } = signUp();
  // From 22:00 to 07:30 runs across midnight: 23:10 waits for the next day, 00:10 for the same
  // morning. The end no longer belongs to the quiet hours, so at 07:30 a push is due at once.
  const cases = [
    { quiet: ['22:00', '07:30'], at: '2026-03-01 23:10:00', due: '2026-03-02 07:30:00' },
    { quiet: ['22:00', '07:30'], at: '2026-03-01 00:10:00', due: '2026-03-01 07:30:00' },
    { quiet: ['22:00', '07:30'], at: '2026-03-01 07:30:00', due: '2026-03-01 07:30:00' },
    { quiet: ['12:00', '14:00'], at: '2026-03-01 13:00:00', due: '2026-03-01 14:00:00' },
    { quiet: ['12:00', '14:00'], at: '2026-03-01 23:00:00', due: '2026-03-01 23:00:00' },
    { quiet: [null, null], at: '2026-03-01 23:10:00', due: '2026-03-01 23:10:00' },
  ];
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const {
    quiet: [start = null, end = null],
    at,
    due,
  } of cases) {
    vi.setSystemTime(`${at.replace(' ', 'T')}+08:00`);
    db.run('UPDATE families SET quiet_start = ?, quiet_end = ?', start, end);
    db.run('DELETE FROM pushes');
    sendPush(db, id, { title: 'report', content: '' });
    sendPush(db, id, { title: 'reminder', content: '', onTime: true });
    expect(db.all('SELECT title, send_at FROM pushes ORDER BY id')).toEqual([
      { title: 'report', send_at: due },
      { title: 'reminder', send_at: at },
    ]);
  }
});

test('a kind that the user switched off is not sent, the others still are', async () => {
  const { call, services, signUp } = await startTestApp();
  const { id, token } = signUp();
  // Only one switch is sent; that 'assign' still arrives shows that the others keep their value.
  await call('PATCH', '/users/me', { push_prefs: { partner: false } }, token);
  for (const pref of ['partner', 'assign'] as const) {
    sendPush(services.db, id, { title: pref, content: '', pref });
  }
  expect(services.db.all('SELECT title FROM pushes')).toEqual([{ title: 'assign' }]);
});
