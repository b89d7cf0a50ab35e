import type { ModelManifest } from '../../../contract/assistant';
import type { DownloadProgress, InstalledModel } from '../../platform/ocrModel';
import {
  fetchModelCapabilities,
  fetchModelStatus,
  type InstallFailure,
} from '../models/languageModels';
import { fetchModelManifest, type ModelKind, modelFileOf, pickOcrFile } from '../models/manifest';
import { fetchOcrStatus } from '../models/textModel';

/** What the sheet has a card for: the language models, and the one that reads pictures. */
export type CardKind = ModelKind | 'ocr';

/** The texts of each card, and how large its model mostly is. */
export const CARDS = {
  intent: { title: 'ms.model.intentTitle', blurb: 'ms.model.intentBlurb', size: '656 MB' },
  persona: { title: 'ms.model.personaTitle', blurb: 'ms.model.personaBlurb', size: '505 MB' },
  intent2b: { title: 'ms.model.intent2bTitle', blurb: 'ms.model.intent2bBlurb', size: '1.2 GB' },
  ocr: { title: 'ms.ocr.title', blurb: 'ms.ocr.shortBlurb', size: '16 MB' },
} as const;

export const SHORT_NAMES = {
  intent: 'ms.model.shortIntent',
  persona: 'ms.model.shortPersona',
  intent2b: 'ms.model.shortIntent2b',
} as const;

/** Why a model wasn't installed. */
export const REASONS = {
  'no-native': 'ms.model.reasonNoNative',
  'not-wifi': 'ms.model.reasonNotWifi',
  'no-manifest': 'ms.model.reasonNoManifest',
  'no-model-file': 'ms.model.reasonNoModelFile',
  'not-in-rollout': 'ms.model.reasonNotInRollout',
  busy: 'ms.model.reasonBusy',
  'download-failed': 'ms.model.reasonDownloadFailed',
  'up-to-date': 'ms.model.installFailed',
} as const satisfies Record<InstallFailure, string>;

/** Everything that the sheet shows, as far as the phone and the server can tell. */
export async function fetchModels() {
  const [status, manifest, phone, ocr] = await Promise.all([
    fetchModelStatus(),
    fetchModelManifest().catch(() => null),
    fetchModelCapabilities(),
    fetchOcrStatus(),
  ]);
  const installed: Record<CardKind, InstalledModel | null> = { ...status.models, ocr };
  return { status, manifest, phone, installed };
}

export type Models = Awaited<ReturnType<typeof fetchModels>>;

export function sizeText(bytes: number | undefined): string {
  return bytes && bytes > 0 && Number.isFinite(bytes) ? `${Math.round(bytes / 1_048_576)} MB` : '—';
}

/** How much there is to download for a model. */
export function downloadSize(manifest: ModelManifest | null, kind: CardKind): string {
  const file =
    manifest && (kind === 'ocr' ? pickOcrFile(manifest.files) : modelFileOf(manifest, kind));
  return Number(file?.size) > 0 ? sizeText(Number(file?.size)) : CARDS[kind].size;
}

export const percentOf = ({ bytes, total }: DownloadProgress) =>
  total > 0 ? Math.min(100, Math.round((bytes / total) * 100)) : 0;

export const isUnfinished = (progress: DownloadProgress | undefined) =>
  progress !== undefined && progress.total > 0 && progress.bytes < progress.total;
