import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import path from 'node:path';
import type { FastifyRequest } from 'fastify';
import { callerProtocol } from '../http/caller.ts';
import type { Services } from '../services.ts';
import { modelFiles, type OfferedFile } from './modelFiles.ts';

/**
 * The models that phones may install: the language models of the host's folder, and the one that reads
 * pictures, which lies beside the built app.
 */
export async function offeredModels({ settings }: Services, request: FastifyRequest) {
  const { modelsDir, webDir } = settings;
  const tell = (error: unknown) => request.log.error({ err: error }, 'bad model');
  const language = modelsDir ? await modelFiles(modelsDir, tell) : [];
  const pictures = await readFile(path.join(webDir, 'textModel.json'), 'utf8').then(
    (offer): OfferedFile[] => [JSON.parse(offer)],
    () => [],
  );
  const server = `${callerProtocol(request)}://${request.host}`;
  const at = (folder: string) => (file: OfferedFile) => ({
    ...file,
    url: `${server}/${folder}${file.path.split('/').map(encodeURIComponent).join('/')}`,
  });
  return {
    version: versionOf(language) || versionOf(pictures),
    rollout: 100,
    files: [...language.map(at('models/')), ...pictures.map(at(''))],
  };
}

/**
 * Phones install a language model anew whenever the version is another one, so it changes with these
 * files alone. They take a later text for a later version: this one is later than any date.
 */
function versionOf(files: readonly OfferedFile[]): string {
  if (files.length === 0) return '';
  const hash = createHash('sha256');
  for (const { path, sha256 } of files) hash.update(`${path} ${sha256}\n`);
  return `v${hash.digest('hex').slice(0, 8)}`;
}
