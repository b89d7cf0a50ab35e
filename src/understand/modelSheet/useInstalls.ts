/*
 * A React hook that joins two sources of news on model downloads: the progress events, which come
 * for any download, and the outcomes of the installs begun through its own function. Events fill
 * the progress per kind, while an install keeps its kind marked as started until its outcome is
 * known; a kind runs if either says so. When a download reports all its bytes, the caller's
 * refresh follows after a pause.
 */
import { useEffect, useState } from 'react';
import type { ModelManifest } from '../../../contract/assistant';
import { t } from '../../i18n/i18n';
import { type DownloadProgress, onOcrProgress } from '../../platform/ocrModel';
import { installModel, onModelProgress } from '../models/languageModels';
import { installOcrModel } from '../models/textModel';
import { type CardKind, isUnfinished, REASONS } from './models';

/** After a download the model is still checked and put in its place. */
const SETTLE_MS = 3000;

type PerKind<T> = Partial<Record<CardKind, T>>;

/** The downloads that run, whoever began them, and what came of those that the sheet began. */
export function useInstalls(refresh: () => void) {
  const [started, setStarted] = useState<readonly CardKind[]>([]);
  const [progress, setProgress] = useState<PerKind<DownloadProgress>>({});
  const [failures, setFailures] = useState<PerKind<string>>({});

  // A new refresh function makes the effect subscribe again, and the cleanup drops a refresh still
  // waiting, so callers should pass a stable one.
  useEffect(() => {
    let settling: ReturnType<typeof setTimeout> | undefined;
    const note = (kind: CardKind, { bytes, total }: DownloadProgress) => {
      setProgress((all) => ({ ...all, [kind]: { bytes, total } }));
      clearTimeout(settling);
      // A total of 0 is never complete, though 0 bytes would equal it. Each report clears the
      // timer first, so repeated reports at full size lead to a single refresh.
      if (total > 0 && bytes >= total) settling = setTimeout(refresh, SETTLE_MS);
    };
    const ended = [
      onModelProgress((news) => note(news.kind, news)),
      onOcrProgress((news) => note('ocr', news)),
    ];
    return () => {
      clearTimeout(settling);
      for (const end of ended) end();
    };
  }, [refresh]);

  const isRunning = (kind: CardKind) => started.includes(kind) || isUnfinished(progress[kind]);

  /** Tells whether the model is there. */
  async function install(
    kind: CardKind,
    manifest: ModelManifest | null,
    forceCellular: boolean,
  ): Promise<boolean> {
    setFailures({});
    setProgress((all) => ({ ...all, [kind]: undefined }));
    setStarted((all) => [...all, kind]);
    const outcome =
      kind === 'ocr'
        ? await installOcrModel(manifest)
        : await installModel(kind, manifest, { forceCellular });
    setStarted((all) => all.filter((each) => each !== kind));
    setProgress((all) => ({ ...all, [kind]: undefined }));
    // Both kinds of outcome carry a reason only on failure, so one test serves both.
    if ('reason' in outcome) setFailures({ [kind]: t(REASONS[outcome.reason]) });
    return !('reason' in outcome);
  }

  return { started, progress, failures, isRunning, install };
}

export type Installs = ReturnType<typeof useInstalls>;
