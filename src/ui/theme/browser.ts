import css from './browser.css?inline';
import { themeMode } from './themeMode';

// Brought by the script, since the page would show nothing before a file of its own had come.
const sheet = document.createElement('style');
sheet.textContent = css;
document.head.append(sheet);

// Fetched beside the first screen, so that amounts don't wait for it later.
void document.fonts.load('1em tbk_mono');

// Safari on the iPhone zooms into text fields that it finds small. This stops it and, there, leaves
// people their own zoom.
if (CSS.supports('-webkit-touch-callout', 'none')) {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport) viewport.content += ', maximum-scale=1';
}

// The page begins in the chosen look: its head reads this before anything shows.
themeMode.subscribe(() => {
  const mode = themeMode.get();
  document.documentElement.dataset.mode = mode;
  try {
    localStorage.setItem('tbk.theme.mode', mode);
  } catch {
    // Then it begins as the phone has it.
  }
});
