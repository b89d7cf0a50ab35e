import { useEffect, useEffectEvent, useState } from 'react';
import type { ImageURISource } from 'react-native';
import { getToken } from '../../core/net/session';

/** What an image shows of an address behind the sign-in, null until it is known; `onError` hears that it can't be. */
export function usePicture(url: string, onError?: () => void): ImageURISource | null {
  const [token, setToken] = useState<string | null>(null);
  const adopt = useEffectEvent((stored: string | null) => {
    setToken(stored);
    if (!stored) onError?.();
  });
  useEffect(() => {
    void getToken().then((stored) => adopt(stored));
  }, []);
  return token ? { uri: url, headers: { Authorization: `Bearer ${token}` } } : null;
}
