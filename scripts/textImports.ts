import { existsSync } from 'node:fs';
import path from 'node:path';
import type { Plugin } from 'vite';

const texts = path.resolve(import.meta.dirname, '../src/i18n/texts');

/**
 * Lets each script of the browser build bring the texts whose keys it names: 'ms.pin.title' brings
 * src/i18n/texts/ms/pin.ts. So the first screen loads no other screen's texts, and the lookup
 * never waits.
 */
export function textImports(): Plugin {
  return {
    name: 'text-imports',
    enforce: 'pre',
    transform: {
      filter: { id: { include: /\/src\/.*\.tsx?$/, exclude: /\/src\/i18n\/texts\// } },
      handler(code) {
        const files = new Set<string>();
        for (const [, space, group] of code.matchAll(/['"`](\w+)\.(\w+)/g)) {
          const file = [`${space}/${group}.ts`, `${space}.ts`]
            .map((name) => path.join(texts, name))
            .find((candidate) => existsSync(candidate));
          if (file) files.add(file);
        }
        const imports = [...files].map((file) => `import ${JSON.stringify(file)};`).join('');
        return { code: imports + code, map: null };
      },
    },
  };
}
