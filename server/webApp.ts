import { spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  renameSync,
  rmSync,
  statfsSync,
  statSync,
} from 'node:fs';
import path from 'node:path';
import staticFiles from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { BUILDER, PROJECT, requireBuilder } from './builder.ts';
import { Refusal } from './http/refusal.ts';

/** Nobody keeps a page open for longer. */
const LONGEST_OPEN_MS = 60 * 24 * 60 * 60 * 1000;

const ROOM_TO_BUILD = 100_000_000;

const scriptsIn = (dir: string) => path.join(dir, 'assets');
/** Holds the scripts of earlier builds: pages that were open during an update still ask for them. */
const earlierDir = (webDir: string) => `${webDir}-earlier`;

/** What shows at a first start, until the app is built; then the page comes by itself. */
const BUILDING = `<!doctype html><meta charset="utf-8"><meta http-equiv="refresh" content="5">
<meta name="viewport" content="width=device-width"><title>Tallybrook</title>
<p>正在准备，马上就好…<p>Getting ready, one moment…`;

/** Serves the browser app. Its files are looked up at each call, since it may be built anew meanwhile. */
export async function serveWebApp(app: FastifyInstance, webDir: string) {
  const root = [webDir, earlierDir(webDir)];
  for (const dir of root) mkdirSync(scriptsIn(dir), { recursive: true });
  await app.register(staticFiles, {
    root,
    preCompressed: true,
    cacheControl: false,
    setHeaders(reply, file) {
      // Built files carry their content's hash in the name; the page that names them does not.
      const fixed = /[\\/]assets[\\/]/.test(file);
      reply.header('Cache-Control', fixed ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
  // Every other address is a page of the app, except for calls and for files that are gone.
  app.setNotFoundHandler((request, reply) => {
    if (request.method !== 'GET' || /^\/(api|assets)\//.test(request.url)) {
      throw new Refusal(404, '没有这个地址');
    }
    if (existsSync(path.join(webDir, 'index.html'))) return reply.sendFile('index.html');
    return reply.code(503).type('text/html').send(BUILDING);
  });
}

/** Builds the browser app and puts it in the place of the one that is served. */
export async function buildWebApp(webDir: string) {
  requireBuilder();
  const { bavail, bsize } = statfsSync(PROJECT);
  if (bavail * bsize < ROOM_TO_BUILD) {
    throw new Error(`The disk is full: to build the app there have to be 100 MB in ${PROJECT}.`);
  }
  const newDir = `${webDir}-new`;
  const build = spawn(
    process.execPath,
    [BUILDER, 'build', '--logLevel', 'warn', '--outDir', newDir],
    { cwd: PROJECT, stdio: 'inherit' },
  );
  const stop = () => build.kill();
  process.once('exit', stop);
  const [status] = await once(build, 'exit');
  process.off('exit', stop);
  if (status !== 0) throw new Error('The app could not be built; the lines above say why.');
  replaceWebApp(webDir, newDir);
}

/** Exchanges the whole folder at once, so that no page is served beside the scripts of another build. */
export function replaceWebApp(webDir: string, newDir: string) {
  const earlier = scriptsIn(earlierDir(webDir));
  for (const name of readdirSync(earlier)) {
    const file = path.join(earlier, name);
    if (Date.now() - statSync(file).mtimeMs > LONGEST_OPEN_MS) rmSync(file);
  }
  for (const name of readdirSync(scriptsIn(webDir))) {
    // A copy is a new file, so its age tells how long ago it was replaced.
    if (!existsSync(path.join(scriptsIn(newDir), name))) {
      copyFileSync(path.join(scriptsIn(webDir), name), path.join(earlier, name));
    }
  }
  const oldDir = `${webDir}-old`;
  rmSync(oldDir, { recursive: true, force: true });
  renameSync(webDir, oldDir);
  renameSync(newDir, webDir);
  rmSync(oldDir, { recursive: true });
}
