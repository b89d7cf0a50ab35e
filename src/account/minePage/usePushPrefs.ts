import { useState } from 'react';
import type { HomeSummary } from '../../../contract/ledger';
import type { PushPrefs } from '../../../contract/people';
import { useWrites } from '../../core/net/useWrites';
import { setPushPrefs } from '../../family/service';
import { useT } from '../../i18n/i18n';

const ALL_ON: PushPrefs = { repay: true, assign: true, report: true, partner: true };

/** What the server may push. A switch moves at once, and back when the server didn't take it. */
export function usePushPrefs(summary: HomeSummary | null, onChanged: () => void) {
  const t = useT();
  const { busy, note, write } = useWrites();
  /** Those flipped on this page; the summary may still be that of before. */
  const [flipped, setFlipped] = useState<Partial<PushPrefs>>({});
  const stored = { ...ALL_ON, ...summary?.me.push_prefs };
  const prefs = { ...stored, ...flipped };
  const keys = Object.keys(flipped) as (keyof PushPrefs)[];
  // Once the summary says the same it alone counts, as another phone may flip them too.
  if (!busy && keys.length > 0 && keys.every((key) => stored[key] === flipped[key])) setFlipped({});

  const toggle = (key: keyof PushPrefs) =>
    write(async () => {
      const change = { [key]: !prefs[key] };
      setFlipped({ ...flipped, ...change });
      try {
        await setPushPrefs(change);
      } catch (error) {
        setFlipped(flipped);
        throw error;
      }
      onChanged();
    }, t('pg.mine.pushSaveFailed'));

  return { prefs, busy, note, toggle };
}
