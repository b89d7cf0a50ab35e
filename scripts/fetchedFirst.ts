import type { Plugin } from 'vite';

/** The build tool's own helper, through which every `import()` of the browser build goes. */
const HELPER = /^\0vite\/preload-helper\.js$/;

const fetchingHelper = `
const fetched = new Set(Array.from(document.scripts, ({ src }) => src));

async function fetchWhole(file) {
  const { href } = new URL(import.meta.env.BASE_URL + file, location.origin);
  if (fetched.has(href)) return;
  const reply = await fetch(href);
  if (!reply.ok) throw new Error(href + ': ' + reply.status);
  await reply.arrayBuffer();
  fetched.add(href);
}

export const __vitePreload = (load, files = []) => Promise.all(files.map(fetchWhole)).then(load);
`;

/**
 * A browser whose connection breaks while it imports a script never asks for that script again, until
 * the page is loaded anew. So what an `import()` needs is fetched as plain files first, which may fail
 * and be tried again; the import itself then finds everything in the browser's cache.
 */
export function fetchedFirst(): Plugin {
  return {
    name: 'fetched-first',
    apply: 'build',
    enforce: 'pre',
    config: () => ({
      build: {
        modulePreload: {
          // A script that needs no other is left out by default.
          resolveDependencies: (file, needed, { hostType }) =>
            hostType === 'js' && needed.length === 0 ? [file] : needed,
        },
      },
    }),
    load: { filter: { id: HELPER }, handler: () => fetchingHelper },
  };
}
