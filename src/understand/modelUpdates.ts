import { AppState } from 'react-native';
import { modelUpdate } from '../platform/modelUpdate';

const EVERY_MS = 10 * 60 * 1000;
const LEAST_GAP_MS = 3 * 60 * 1000;

/**
 * Keeps the phone's own language models up to date for as long as the app runs; gives the function
 * that ends it. A download under way is finished all the same.
 */
export function startModelAutoDownload(): () => void {
  if (!modelUpdate()) return () => {};
  let running = false;
  let lastStart = Number.NEGATIVE_INFINITY;

  async function update() {
    if (running || Date.now() - lastStart < LEAST_GAP_MS) return;
    running = true;
    lastStart = Date.now();
    try {
      const { autoUpdateModels } = await import('./models/languageModels');
      await autoUpdateModels();
    } catch {
      // Whatever went wrong is tried again the next time.
    }
    running = false;
  }

  void update();
  const watching = AppState.addEventListener('change', (state) => {
    if (state === 'active') void update();
  });
  const timer = setInterval(() => {
    if (AppState.currentState === 'active') void update();
  }, EVERY_MS);
  return () => {
    watching.remove();
    clearInterval(timer);
  };
}
