import { createHash } from 'node:crypto';
import { createReadStream } from 'node:fs';
import { readdir, stat } from 'node:fs/promises';
import path from 'node:path';
import { pipeline } from 'node:stream/promises';
import staticFiles from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { Refusal } from '../http/refusal.ts';

export interface OfferedFile {
  /** Its name, which also tells phones what it is for. */
  path: string;
  sha256: string;
  /** In bytes. */
  size: number;
}

/** A model takes seconds to read through, so its sum is kept until the file changes. */
const sums = new Map<string, { size: number; changed: number; sum: Promise<string> }>();

/** A file that is still being copied changes more often. */
const SETTLED_MS = 10_000;

/**
 * The language models in a folder, in the order of their names; other files stay where they are. One
 * that can't be read is told of and left out, and so is one that is only on its way.
 */
export async function modelFiles(
  folder: string,
  onFailure: (error: unknown) => void,
): Promise<OfferedFile[]> {
  const names = (await readdir(folder)).filter((name) => /\.gguf$/i.test(name)).sort();
  const files = names.map(async (name) => {
    const file = path.join(folder, name);
    const { size, mtimeMs } = await stat(file);
    const age = Date.now() - mtimeMs;
    if (age >= 0 && age < SETTLED_MS) return [];
    return [{ path: name, sha256: await sumOf(file, size, mtimeMs), size }];
  });
  const read = files.map((file) =>
    file.catch((error) => {
      onFailure(error);
      return [];
    }),
  );
  return (await Promise.all(read)).flat();
}

function sumOf(file: string, size: number, changed: number): Promise<string> {
  const known = sums.get(file);
  if (known?.size === size && known.changed === changed) return known.sum;
  const hash = createHash('sha256');
  const sum = pipeline(createReadStream(file), hash).then(() => hash.digest('hex'));
  sums.set(file, { size, changed, sum });
  sum.catch(() => sums.delete(file));
  return sum;
}

/** Lets phones fetch the offered models, in pieces if need be, and nothing else of their folder. */
export async function serveModels(app: FastifyInstance, folder: string) {
  await app.register(async (models) => {
    await models.register(staticFiles, { root: folder, serve: false });
    models.get<{ Params: { name: string } }>('/models/:name', async ({ params, log }, reply) => {
      const offered = await modelFiles(folder, (error) => log.error({ err: error }, 'bad model'));
      if (!offered.some((file) => file.path === params.name)) {
        throw new Refusal(404, '没有这个模型');
      }
      return reply.sendFile(params.name);
    });
  });
}
