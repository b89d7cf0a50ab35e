import { expect, test } from 'vitest';
import { formFile } from './formFile.ts';

test('a plain path becomes an address, and an address stays as it is', async () => {
  const uris = {
    '/data/a.m4a': 'file:///data/a.m4a',
    'file:///data/a.m4a': 'file:///data/a.m4a',
    'content://media/7': 'content://media/7',
  };
  for (const [path, uri] of Object.entries(uris)) {
    expect(await formFile({ path, name: 'a', type: 'b' })).toMatchObject({ uri });
  }
});
