/*
 * Starts the app and holds the phase that decides which screen is drawn. Once mounted it sets up
 * push, restores what was remembered, and then sets the first phase and starts telemetry. From
 * then on, coming to the foreground and going to the background drive presence and the sending of
 * telemetry. The phase is passed down with its setter, so the screens below move it on.
 */
import { useEffect, useState } from 'react';
import { AppState, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { hydrateCardIp } from '../answers/kit/cardIp';
import { markAppStart } from '../core/telemetry/counting';
import { flushTelemetry } from '../core/telemetry/flush';
import { presencePause, presenceStart } from '../core/telemetry/presence';
import { initPush } from '../platform/push';
import { TapGuard } from '../ui/kit/TapGuard';
import { ThemeProvider } from '../ui/theme/ThemeProvider';
import { startModelAutoDownload } from '../understand/modelUpdates';
import { FailureGuard } from './FailureGuard';
import { Root } from './Root';
import { type Phase, startUp } from './startUp';

const FIRST_FLUSH_MS = 4_000;

export function App() {
  const [phase, setPhase] = useState<Phase>('booting');

  useEffect(() => {
    // The start can't be cancelled, so this flag keeps a late result from setting state or
    // starting timers after unmounting.
    let gone = false;
    // Does nothing until the home starts the real updates, so the cleanup can call it in either
    // case.
    let stopModelUpdates = () => {};
    initPush();
    void hydrateCardIp();
    startUp().then((first) => {
      if (gone) return;
      setPhase(first);
      if (first === 'home') stopModelUpdates = startModelAutoDownload();
      void markAppStart();
      setTimeout(flushTelemetry, FIRST_FLUSH_MS);
      if (first === 'home') void presenceStart();
    });
    // Other states, such as the brief "inactive" on iOS, change nothing here.
    const watching = AppState.addEventListener('change', (state) => {
      if (state === 'active') void presenceStart();
      if (state === 'background') {
        void flushTelemetry();
        void presencePause();
      }
    });
    return () => {
      gone = true;
      stopModelUpdates();
      watching.remove();
    };
  }, []);

  // The failure guard sits inside the theme because its own screen draws with the theme's colours;
  // an error thrown by the theme itself would pass it by.
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider>
        <ThemeProvider>
          <TapGuard>
            <FailureGuard>
              <Root phase={phase} setPhase={setPhase} />
            </FailureGuard>
          </TapGuard>
        </ThemeProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
