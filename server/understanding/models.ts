import { readFile } from 'node:fs/promises';
import path from 'node:path';
import type { FastifyRequest } from 'fastify';
import type { Services } from '../services.ts';

/** The models that phones may install: the one that reads pictures, which lies beside the built app. */
export async function offeredModels({ settings }: Services, { protocol, host }: FastifyRequest) {
  const offer = await readFile(path.join(settings.webDir, 'textModel.json'), 'utf8').catch(
    () => null,
  );
  if (!offer) return { version: '', rollout: 100, files: [] };
  const file: { path: string; sha256: string; size: number } = JSON.parse(offer);
  return {
    version: `ocr-${file.sha256.slice(0, 8)}`,
    rollout: 100,
    files: [{ ...file, url: `${protocol}://${host}/${file.path}` }],
  };
}
