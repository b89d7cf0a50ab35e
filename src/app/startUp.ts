import { prepareEnvelope } from '../core/net/envelope';
import { getToken } from '../core/net/session';
import { loadTelemetryPref } from '../core/telemetry/switches';
import { loadLocale } from '../i18n/i18n';
import { loadBook } from '../ledger/book';
import { initAnimGate } from '../ui/theme/motion';
import { initThemeMode } from '../ui/theme/themeMode';

export type Phase = 'booting' | 'login' | 'home';

/**
 * Restores what the phone remembers, one thing after another, and gives the first phase. None of
 * the steps fails: each falls back to its default.
 */
export async function startUp(): Promise<Exclude<Phase, 'booting'>> {
  void prepareEnvelope();
  await initAnimGate();
  await initThemeMode();
  await loadLocale();
  await loadTelemetryPref();
  await loadBook();
  return (await getToken()) ? 'home' : 'login';
}
