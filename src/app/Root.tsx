import { lazy, Suspense, useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { LegalConsentGate } from '../auth/LegalConsentGate';
import { LoginScreen } from '../auth/LoginScreen';
import { PinLockScreen } from '../auth/PinLockScreen';
import { DialogHost, withdrawQuestions } from '../ui/kit/Dialog';
import { ToastHost } from '../ui/kit/ToastHost';
import { useTheme } from '../ui/theme/ThemeProvider';
import { OpeningEnd } from './OpeningEnd';
import type { Phase } from './startUp';
import { useLock } from './useLock';

// A script of its own, so that the login screen doesn't wait for it.
const loadHome = () => import('../home/HomeShell');
const HomeShell = lazy(loadHome);

interface Props {
  phase: Phase;
  setPhase: (phase: Phase) => void;
}

/** Fills the screen by the phase; only the three callbacks handed out here lead from one to another. */
export function Root({ phase, setPhase }: Props) {
  const { dark, palette, tokens } = useTheme();
  const [lock, unlock] = useLock(phase === 'home');

  // It comes while the user signs in or unlocks; should that fail, entering the home tries again.
  useEffect(() => {
    if (phase !== 'booting') loadHome().catch(() => {});
  }, [phase]);

  // Nobody may read, or answer over the lock, what the home had asked.
  useEffect(() => {
    if (lock !== 'open') withdrawQuestions();
  }, [lock]);

  return (
    <View style={[styles.screen, { backgroundColor: dark ? tokens.bg : palette.bg }]}>
      <StatusBar barStyle={dark ? 'light-content' : 'dark-content'} />
      <View style={[styles.column, { maxWidth: tokens.layout.maxWidth }]}>
        <Suspense fallback={null}>
          {phase === 'login' && <LoginScreen onLoggedIn={() => setPhase('home')} />}
          {phase === 'home' && lock === 'locked' && <PinLockScreen onUnlocked={unlock} />}
          {phase === 'home' && lock === 'open' && (
            <>
              <HomeShell onUnauthorized={() => setPhase('login')} />
              <LegalConsentGate />
            </>
          )}
          {(phase === 'login' || lock !== 'unknown') && <OpeningEnd />}
        </Suspense>
      </View>
      <ToastHost />
      <DialogHost />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center' },
  column: { flex: 1, width: '100%' },
});
