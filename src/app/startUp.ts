import { prepareEnvelope } from '../core/net/envelope';
import { getToken } from '../core/net/session';
import { loadTelemetryPref } from '../core/telemetry/switches';
import { chosenMode } from '../home/shell/mode';
import { loadLocale } from '../i18n/i18n';
import { loadBook } from '../ledger/book';
import { initAnimGate } from '../ui/theme/motion';
import { initThemeMode } from '../ui/theme/themeMode';

/** While "entering", the home is drawn behind the login screen, which still fades. */
export type Phase = 'booting' | 'login' | 'entering' | 'home';

/**
 * Restores what the phone remembers, one thing after another, and gives the first phase. None of
 * the steps fails: each falls back to its default.
 */
export async function startUp(): Promise<'login' | 'home'> {
  void prepareEnvelope();
  await initAnimGate();
  await initThemeMode();
  await loadLocale();
  await loadTelemetryPref();
  await loadBook();
  await chosenMode.load();
  return (await getToken()) ? 'home' : 'login';
}
