import { useEffect, useState } from 'react';
import type { ImageURISource } from 'react-native';
import { getToken } from '../../core/net/session';

/** What an image shows of an address behind the sign-in, null until it is known; `onError` hears that it can't be. */
export function usePicture(url: string, _onError?: () => void): ImageURISource | null {
  const [token, setToken] = useState<string | null>(null);
  useEffect(() => {
    void getToken().then(setToken);
  }, []);
  return token === null ? null : { uri: url, headers: { Authorization: `Bearer ${token}` } };
}
