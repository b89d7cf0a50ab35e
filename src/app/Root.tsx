import { useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { LoginScreen } from '../auth/LoginScreen';
import { DialogHost } from '../ui/kit/Dialog';
import { ToastHost } from '../ui/kit/ToastHost';
import { useTheme } from '../ui/theme/ThemeProvider';
import { Home, loadHome } from './Home';
import { OpeningEnd } from './OpeningEnd';
import type { Phase } from './startUp';

interface Props {
  phase: Phase;
  setPhase: (phase: Phase) => void;
}

/** Fills the screen by the phase; only the callbacks handed out here lead from one to another. */
export function Root({ phase, setPhase }: Props) {
  const { dark, palette, tokens } = useTheme();

  // It comes while the user signs in or unlocks; should that fail, entering the home tries again.
  useEffect(() => {
    if (phase !== 'booting') loadHome().catch(() => {});
  }, [phase]);

  return (
    <View style={[styles.screen, { backgroundColor: dark ? tokens.bg : palette.bg }]}>
      <StatusBar barStyle={dark ? 'light-content' : 'dark-content'} />
      <View style={[styles.column, { maxWidth: tokens.layout.maxWidth }]}>
        {(phase === 'entering' || phase === 'home') && <Home setPhase={setPhase} />}
        {(phase === 'login' || phase === 'entering') && (
          <>
            <LoginScreen
              onLeaving={() => setPhase('entering')}
              onLoggedIn={() => setPhase('home')}
            />
            <OpeningEnd />
          </>
        )}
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
