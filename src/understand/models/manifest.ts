import type { ModelFile, ModelManifest } from '../../../contract/assistant';
import { request } from '../../core/net/client';

export const MODEL_KINDS = ['intent', 'persona', 'intent2b'] as const;
export type ModelKind = (typeof MODEL_KINDS)[number];

/** What the server offers; fails with `ApiError`. */
export async function fetchModelManifest(): Promise<ModelManifest> {
  const manifest: Partial<ModelManifest> = await request('GET /model/manifest');
  return { ...manifest, version: manifest.version ?? '', files: manifest.files ?? [] };
}

const isWhole = ({ sha256 }: ModelFile) => /^[0-9a-f]{64}$/i.test(sha256);

/** The kind that a file says it is, or else the one in its name. */
export function kindOfFile({ kind, path }: Pick<ModelFile, 'kind' | 'path'>): ModelKind | null {
  const said = MODEL_KINDS.find((each) => each === kind?.trim());
  if (said) return said;
  const name = path.toLowerCase();
  if (/intent-?2b/.test(name)) return 'intent2b';
  return name.includes('persona') ? 'persona' : name.includes('intent') ? 'intent' : null;
}

/** The language model of a kind; null when a release has none. */
export const modelFileOf = ({ files }: ModelManifest, kind: ModelKind): ModelFile | null =>
  files.find((file) => /\.gguf$/i.test(file.path) && isWhole(file) && kindOfFile(file) === kind) ??
  null;

/** The package that reads text in pictures; null when a release has none. */
export const pickOcrFile = (files: readonly ModelFile[]): ModelFile | null =>
  files.find(
    (file) =>
      /\.zip$/i.test(file.path) && /ocr/i.test(file.path) && isWhole(file) && Number(file.size) > 0,
  ) ?? null;

/** Whether a release is meant for a device: each has a number from 0 to 99 for good. */
export function withinRollout(bucket: number, rollout: unknown): boolean {
  const share =
    rollout === undefined || Number.isNaN(Number(rollout)) ? 100 : Math.round(Number(rollout));
  return share >= 100 || (bucket >= 0 && Math.round(bucket) < share);
}

/** Whether a version is another than the installed one, be it newer or older. */
export const shouldApply = (installed: string, offered: string) =>
  offered !== '' && offered !== installed;
