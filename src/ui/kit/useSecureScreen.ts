import { useEffect } from 'react';
import { setSecure } from '../../platform/secureScreen';

let secretScreens = 0;

// A mark left over from an earlier run would stay for ever.
setSecure(false);

/** Keeps screenshots off the window while this screen, or any other that asks, shows a secret. */
export function useSecureScreen(on: boolean) {
  useEffect(() => {
    if (!on) return;
    secretScreens += 1;
    if (secretScreens === 1) setSecure(true);
    return () => {
      secretScreens -= 1;
      if (secretScreens === 0) setSecure(false);
    };
  }, [on]);
}
