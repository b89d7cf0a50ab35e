/*
 * Drives the privacy sheet against a fake server: first its switches without a connection, then
 * its two reads, once answered and once failing. The host's callbacks are mocks, so the tests see
 * what the sheet asks of it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { hideTotals, setHideTotals } from '../../core/hiddenTotals';
import { markOffline, markOnline } from '../../core/net/connection';
import { keyValue } from '../../core/store/keyValue';
import { telemetryEnabled } from '../../core/telemetry/switches';
import { fakeServer } from '../../testServer';
import { PrivacyCenterSheet } from './PrivacyCenterSheet';

// Vitest lifts this above the imports, so the sheet loads with no envelope crypto.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

let server: ReturnType<typeof fakeServer>;
const host = {
  visible: true,
  aiCloudOn: true,
  onClose: vi.fn(),
  onToggleAiCloud: vi.fn(),
  onOpenSheet: vi.fn(),
  onLoggedOut: vi.fn(),
};

// Puts store, totals and connection back to a known start, as the first test changes all three.
beforeEach(async () => {
  await keyValue.clear();
  await setHideTotals(false);
  markOnline();
  // Clears the calls counted so far, since all tests share host.
  vi.clearAllMocks();
  server = fakeServer({
    'GET /legal/privacy_app?meta=1': { data: { version: '2.1', effective_date: '2026-11-01' } },
    'GET /backup/mine': { data: [{ created_at: '2026-11-14 10:02:00' }] },
  });
});

const open = () => act(async () => render(<PrivacyCenterSheet {...host} />));
const press = (name: string, role = 'button') =>
  act(async () => fireEvent.click(screen.getByRole(role, { name })));

test('each switch acts at once, also without a connection, and says what it did', async () => {
  await open();
  act(markOffline);
  // The switch's label tells its state and what a press does.
  await press('总金额正在显示，点一下隐藏', 'switch');
  screen.getByText('已隐藏，账上一分没少');
  expect(hideTotals()).toBe(true);
  await press('帮助改进产品', 'switch');
  expect(telemetryEnabled()).toBe(false);
  // The choice must reach the store, not only the running app.
  expect(await keyValue.getItem('tbk.tel.on')).toBe('0');
  await press('云端识别', 'switch');
  // The prop stays true here, so the text below comes from the press itself.
  expect(host.onToggleAiCloud).toHaveBeenCalledOnce();
  screen.getByText('已关，之后拿不准的会转手动');
  await press('密码锁');
  expect(host.onOpenSheet).toHaveBeenCalledWith('pin');
});

test('what could not be read says so in its own row', async () => {
  const { unmount } = await open();
  screen.getByText('v2.1 · 2026-11-01');
  screen.getByText('上次 11-14');
  // The next opening has to mount anew to read again.
  unmount();
  // Both reads fail now, and each must tell it in its own words.
  server.answers['GET /legal/privacy_app?meta=1'] = 'lost';
  server.answers['GET /backup/mine'] = 'lost';
  await open();
  screen.getByText('版本号暂时取不到');
  screen.getByText('备份状态取不到');
});
