import { useEffect, useEffectEvent, useState } from 'react';
import type { ImageURISource } from 'react-native';
import { getToken } from '../../core/net/session';

interface Picture {
  address: Promise<string>;
  users: number;
}

/** Pictures that nobody shows any more are kept up to this number, so that a list needn't fetch again. */
const SPARE = 40;
/** Everybody who shows a picture waits for the same answer, so one that never comes may not last. */
const LIMIT_MS = 60_000;

/** Least recently shown first. One login never gets what another has fetched. */
const pictures = new Map<string, Picture>();

// An image tag can't send the token, so the picture is fetched and handed to the tag as a local address.
async function load(url: string, token: string): Promise<string> {
  const response = await fetch(url, {
    headers: { Authorization: `Bearer ${token}` },
    signal: AbortSignal.timeout(LIMIT_MS),
  });
  if (!response.ok) throw new Error(`${url} answered ${response.status}`);
  return URL.createObjectURL(await response.blob());
}

function borrow(url: string, token: string): Picture {
  const key = `${token} ${url}`;
  const picture = pictures.get(key) ?? { address: load(url, token), users: 0 };
  picture.users += 1;
  pictures.delete(key);
  pictures.set(key, picture);
  picture.address.catch(() => {
    if (pictures.get(key) === picture) pictures.delete(key);
  });
  return picture;
}

function giveBack(picture: Picture) {
  picture.users -= 1;
  const spare = [...pictures].filter(([, { users }]) => users === 0);
  for (const [key, { address }] of spare.slice(0, -SPARE)) {
    pictures.delete(key);
    address.then(URL.revokeObjectURL, () => {});
  }
}

export function usePicture(url: string, onError?: () => void): ImageURISource | null {
  const [loaded, setLoaded] = useState<{ url: string; source: ImageURISource } | null>(null);
  const failed = useEffectEvent(() => onError?.());

  useEffect(() => {
    let wanted = true;
    let picture: Picture | undefined;

    async function show() {
      const token = await getToken();
      if (!token) throw new Error('Nobody is signed in');
      if (!wanted) return;
      picture = borrow(url, token);
      const uri = await picture.address;
      if (wanted) setLoaded({ url, source: { uri } });
    }

    show().catch(() => {
      if (wanted) failed();
    });
    return () => {
      wanted = false;
      if (picture) giveBack(picture);
    };
  }, [url]);

  return loaded?.url === url ? loaded.source : null;
}
