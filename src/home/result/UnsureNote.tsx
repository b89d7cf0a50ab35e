/*
 * Shows a note for an answer whose layer and confidence call for one, and lets the user put the
 * same answer to the cloud while the cloud is switched on.
 */
import { useState } from 'react';
import { needsLowConfidenceNote } from '../../understand/confidence';
import { LowConfidenceNote } from '../../understand/LowConfidenceNote';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShownResult } from './result';

/** Warns of an answer that the phone's own model wasn't sure of. */
export function UnsureNote({ shown }: { shown: ShownResult }) {
  const { talk } = useShell();
  const canRetry = useShellState((state) => state.aiCloudOn);
  const [busy, setBusy] = useState(false);
  const { confidence } = shown.result;
  // Stands below the hooks, since React needs the same hooks to run in each render.
  if (!needsLowConfidenceNote(shown.layer, confidence)) return null;

  async function retry() {
    setBusy(true);
    await talk.askCloud(shown);
    setBusy(false);
  }

  return (
    <LowConfidenceNote
      confidence={Number(confidence)}
      canRetry={canRetry}
      onRetry={() => void retry()}
      busy={busy}
    />
  );
}
