import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useScreenBack } from '../ui/kit/backLayers';
import { themedStyles } from '../ui/theme/tokens';
import { createShell } from './shell/createShell';
import { backSteps } from './shell/navigation';
import { ShellContext, useShell, useShellState } from './shell/ShellContext';
import { TalkPage } from './talk/TalkPage';

/** The frame around everything after the login. */
export default function HomeShell({ onUnauthorized }: { onUnauthorized: () => void }) {
  const [[shell, end]] = useState(() => createShell(onUnauthorized));
  useEffect(() => {
    shell.loops.start();
    return end;
  }, [shell, end]);

  return (
    <ShellContext value={shell}>
      <Frame />
    </ShellContext>
  );
}

/** Everything that the shell shows, from back to front. */
function Frame() {
  const { navigation } = useShell();
  useScreenBack(useShellState(backSteps), navigation.handleBack);
  return (
    <View style={styles.frame}>
      <TalkPage />
    </View>
  );
}

const styles = themedStyles(() => ({ frame: { flex: 1 } }));
