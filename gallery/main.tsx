import { createRoot } from 'react-dom/client';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { setLocale } from '../src/i18n/i18n';
import { DialogHost } from '../src/ui/kit/Dialog';
import { ToastHost } from '../src/ui/kit/ToastHost';
import '../src/ui/theme/browser';
import { ThemeProvider } from '../src/ui/theme/ThemeProvider';
import { themeMode } from '../src/ui/theme/themeMode';
import { Gallery } from './Gallery';

// ?show=button&dark=1&lang=en opens one exhibit; without `show` there is a list of all.
const query = new URLSearchParams(location.search);
await themeMode.load();
void themeMode.set(query.has('dark') ? 'dark' : 'light');
setLocale(query.get('lang') === 'en' ? 'en' : 'zh');

createRoot(document.getElementById('root') as HTMLElement).render(
  <SafeAreaProvider>
    <ThemeProvider>
      <Gallery query={query} />
      <ToastHost />
      <DialogHost />
    </ThemeProvider>
  </SafeAreaProvider>,
);
