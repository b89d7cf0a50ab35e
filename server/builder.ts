import { spawnSync } from 'node:child_process';
import path from 'node:path';

export const PROJECT = path.join(import.meta.dirname, '..');
/** What builds the browser app, for the Node.js that runs this. */
export const BUILDER = 'node_modules/vite/bin/vite.js';

/** Throws when the builder isn't whole: npm leaves parts of it out that its own Node.js is too old for. */
export function requireBuilder() {
  const { status } = spawnSync(process.execPath, [BUILDER, '--version'], { cwd: PROJECT });
  if (status === 0) return;
  throw new Error(
    'What builds the app is missing or not whole. Install Node.js 20.19, 22.12 or newer, then run "npm ci" again.',
  );
}
