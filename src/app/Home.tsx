import { memo, useEffect, useState } from 'react';
import { LegalConsentGate } from '../auth/LegalConsentGate';
import { PinLockScreen } from '../auth/PinLockScreen';
import { useScript } from '../home/shell/useScript';
import { useT } from '../i18n/i18n';
import { withdrawQuestions } from '../ui/kit/Dialog';
import { EmptyState } from '../ui/kit/EmptyState';
import { OpeningEnd } from './OpeningEnd';
import type { Phase } from './startUp';
import { useLock } from './useLock';

// A script of its own, so that the login screen doesn't wait for it.
export const loadHome = async () => (await import('../home/HomeShell')).default;

/** The home, or the PIN lock in its place. */
export const Home = memo(function Home({ setPhase }: { setPhase: (phase: Phase) => void }) {
  const t = useT();
  const [lock, unlock] = useLock();
  const [failed, setFailed] = useState(false);
  // Not by React's `lazy`, which draws in pieces and begins anew whenever anything moves above it.
  const HomeShell = useScript(loadHome, lock === 'open', () => setFailed(true));
  if (failed) throw new Error('The home could not be fetched');

  // Nobody may read, or answer over the lock, what the home had asked.
  useEffect(() => {
    if (lock === 'open') return withdrawQuestions;
  }, [lock]);

  if (lock === 'locked') {
    return (
      <>
        <PinLockScreen onUnlocked={unlock} />
        <OpeningEnd />
      </>
    );
  }
  if (lock === 'unreadable') {
    return (
      <>
        <EmptyState pose="surprise" title={t('app.nothingKept')} body={t('app.nothingKeptSub')} />
        <OpeningEnd />
      </>
    );
  }
  return (
    lock === 'open' &&
    HomeShell && (
      <>
        <HomeShell onUnauthorized={() => setPhase('login')} />
        <LegalConsentGate />
        <OpeningEnd />
      </>
    )
  );
});
