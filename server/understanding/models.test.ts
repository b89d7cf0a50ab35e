/*
 * Checks which models phones are offered and what can be fetched from their folder. Both tests
 * work on the same two temporary folders and one app. The first has to run first, since it expects
 * an empty offer at its start.
 */
import { createHash } from 'node:crypto';
import { mkdtempSync, symlinkSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';

const folder = () => mkdtempSync(path.join(tmpdir(), 'tallybrook-'));
/** A file that was copied a while ago. */
function place(name: string, content: string) {
  const file = path.join(modelsDir, name);
  writeFileSync(file, content);
  // `utimesSync` takes seconds, not milliseconds. A minute is well past the ten seconds for which
  // a changed file counts as still being copied; with a fresh time it would be left out.
  const before = Date.now() / 1000 - 60;
  utimesSync(file, before, before);
}
const sumOf = (content: string) => createHash('sha256').update(content).digest('hex');

const modelsDir = folder();
const webDir = folder();
const { app, services, call, signUp } = await startTestApp({
  env: { TALLYBROOK_MODELS: modelsDir },
});
services.settings.webDir = webDir;
const { token } = signUp();
const manifest = async () => (await call('GET', '/model/manifest', undefined, token)).data;

test('phones are offered the host’s language models and the one beside the built app', async () => {
  expect(await manifest()).toEqual({ version: '', rollout: 100, files: [] });
  const offer = { path: 'assets/ocr-1.zip', sha256: 'ab'.repeat(32), size: 7 };
  writeFileSync(path.join(webDir, 'textModel.json'), JSON.stringify(offer));
  const pictures = { ...offer, url: 'http://localhost:80/assets/ocr-1.zip' };
  expect(await manifest()).toMatchObject({
    version: expect.stringMatching(/^v/),
    files: [pictures],
  });

  // The blank, # and % have to be escaped in the address: %25 in the name becomes %2525, or
  // decoding would yield another name.
  const name = 'my #1 intent 5%25.GGUF';
  place('notes.txt', 'mine');
  place(name, 'first');
  // One that is still on its way, and one that leads nowhere.
  writeFileSync(path.join(modelsDir, 'half.gguf'), 'ha');
  // `stat` fails on this link, which must cost only this one file its place, not the whole list.
  symlinkSync('nowhere', path.join(modelsDir, 'broken.gguf'));
  const first = await manifest();
  expect(first.files).toEqual([
    {
      path: 'my #1 intent 5%25.GGUF',
      url: 'http://localhost:80/models/my%20%231%20intent%205%2525.GGUF',
      sha256: sumOf('first'),
      size: 5,
    },
    pictures,
  ]);
  expect((await app.inject(first.files[0].url)).body).toBe('first');
  // Size and time both differ from those kept with the first checksum, so it is worked out anew.
  place(name, 'another');
  const { version, files } = await manifest();
  expect(files[0]).toMatchObject({ sha256: sumOf('another'), size: 7 });
  expect(version).not.toBe(first.version);
  // A new build of the app is no reason to load gigabytes.
  writeFileSync(path.join(webDir, 'textModel.json'), JSON.stringify({ ...offer, size: 8 }));
  expect((await manifest()).version).toBe(version);
});

test('a model comes in pieces without a login, and nothing else comes', async () => {
  place('persona.gguf', 'persona');
  const get = (name: string, range = 'bytes=0-') =>
    app.inject({ url: `/models/${name}`, headers: { range } });
  // Seven bytes are numbered 0 to 6, so starting at 3 skips "per".
  const { statusCode, body, headers } = await get('persona.gguf', 'bytes=3-');
  expect([statusCode, body, headers['content-range']]).toEqual([206, 'sona', 'bytes 3-6/7']);
  // This one has the ending of a model, so only its place beside the folder keeps it out.
  writeFileSync(path.join(path.dirname(modelsDir), 'outside.gguf'), 'secret');
  const others = ['notes.txt', '', '..%2Foutside.gguf', '../outside.gguf', '%2e%2e/outside.gguf'];
  const answers = await Promise.all(others.map((name) => get(name)));
  // Addresses that lead out of the folder get what the built app has there, if it is built.
  expect(answers[0]?.statusCode).toBe(404);
  // "mine" is what the first test wrote into notes.txt.
  for (const { body } of answers) expect(body).not.toMatch(/^(mine|secret)$/);
});
