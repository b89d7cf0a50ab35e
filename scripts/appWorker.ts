import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import type { Plugin, Rolldown } from 'vite';
import app from '../package.json' with { type: 'json' };

const SOURCE = path.join(import.meta.dirname, '../src/platform/appWorker.js');
const PUBLIC = path.join(import.meta.dirname, '../public');

/** What is larger belongs to models, which the user installs. */
const LARGEST = 1_000_000;

/** The worker of the page with what it has to know: the version of the app and its files. */
function workerFor(files: readonly string[], page = ''): string {
  const content = createHash('sha256').update(files.join()).update(page).digest('hex').slice(0, 6);
  const known = { VERSION: `${app.version}-${content}`, FILES: files };
  const lines = Object.entries(known).map(
    ([name, value]) => `const ${name} = ${JSON.stringify(value)};`,
  );
  return [...lines, readFileSync(SOURCE, 'utf8')].join('\n');
}

/** The script of the page first, by which the page is known. */
const isFirst = (file: Rolldown.OutputAsset | Rolldown.OutputChunk) =>
  file.type === 'chunk' && file.isEntry ? 1 : 0;

/** Serves the worker that keeps the app in the browser, so that it opens without a connection. */
export function appWorker(): Plugin {
  return {
    name: 'app-worker',
    enforce: 'post',
    configureServer({ middlewares }) {
      middlewares.use('/worker.js', (_request, reply) => {
        reply.setHeader('Content-Type', 'text/javascript');
        // While the app is being changed, nothing of it is kept.
        reply.end(workerFor([]));
      });
    },
    generateBundle(_options, bundle) {
      const files = Object.values(bundle)
        .filter((file) => file.fileName.startsWith('assets/'))
        .filter((file) => (file.type === 'chunk' ? file.code : file.source).length < LARGEST)
        .sort((one, other) => isFirst(other) - isFirst(one))
        .map(({ fileName }) => `/${fileName}`);
      const scripts = readdirSync(PUBLIC).filter((name) => name.endsWith('.js'));
      const all = [...files, ...scripts.map((name) => `/${name}`)];
      const page = bundle['index.html'];
      if (page?.type !== 'asset') throw new Error('The build has no page');
      const source = workerFor(all, String(page.source));
      this.emitFile({ type: 'asset', fileName: 'worker.js', source });
    },
  };
}
