/*
 * Reads, installs and removes the text recognition model through the phone's native module, which
 * may be absent. The reading functions and the removal turn absence and errors alike into null or
 * false, while an install names its reason, from the same set that the language models use. An
 * install needs the module, then a manifest, then a fitting file, and stops at the first that is
 * lacking.
 */
import type { ModelManifest } from '../../../contract/assistant';
import { type InstalledModel, type OcrPaths, ocrModel } from '../../platform/ocrModel';
import { type InstallFailure, reasonOf } from './languageModels';
import { fetchModelManifest, pickOcrFile } from './manifest';

export type OcrInstallOutcome =
  { ok: true; installed: InstalledModel } | { ok: false; reason: InstallFailure };

export const hasOcrModelModule = () => ocrModel() !== null;

/** The installed text recognition model; null without one. */
export async function fetchOcrStatus(): Promise<InstalledModel | null> {
  try {
    const { installed } = (await ocrModel()?.status()) ?? {};
    // A record without a version counts as no model.
    return installed?.version ? installed : null;
  } catch {
    return null;
  }
}

/** Where its files lie; null unless all of them are there. */
export async function fetchOcrPaths(): Promise<OcrPaths | null> {
  try {
    const paths = await ocrModel()?.paths?.();
    return paths && Object.values(paths).every(Boolean) ? paths : null;
  } catch {
    return null;
  }
}

/** Installs the text recognition model because the user asked for it. */
export async function installOcrModel(known?: ModelManifest | null): Promise<OcrInstallOutcome> {
  const native = ocrModel();
  if (!native) return { ok: false, reason: 'no-native' };
  // A manifest that the caller already holds saves the request.
  const manifest = known ?? (await fetchModelManifest().catch(() => null));
  if (!manifest) return { ok: false, reason: 'no-manifest' };
  const file = pickOcrFile(manifest.files);
  if (!file) return { ok: false, reason: 'no-model-file' };
  const { url, sha256, size } = file;
  // A blank version becomes "ocr", because the status above takes a model without a version for
  // none.
  const version = manifest.version.trim() || 'ocr';
  try {
    return {
      ok: true,
      installed: await native.install({ url, sha256, size: Number(size), version }),
    };
  } catch (error) {
    return { ok: false, reason: reasonOf(error) };
  }
}

/** Whether the model is gone. */
export async function removeOcrModel(): Promise<boolean> {
  try {
    // Without a module or its remove method this is undefined, and so false.
    return (await ocrModel()?.remove?.()) === true;
  } catch {
    return false;
  }
}
