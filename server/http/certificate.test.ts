/*
 * Puts certificate pairs into files of a temporary folder and asks a listening server over TLS
 * which one it shows. The renewal test goes from the first reading to the watched change, so its
 * writes and waits must keep their order. The other test reads useless pairs without a server.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { connect } from 'node:tls';
import fastify, { type FastifyInstance } from 'fastify';
import { expect, test, vi } from 'vitest';
import { readCertificate, renewCertificate } from './certificate.ts';
import { PAIRS } from './testCertificates.ts';

const folder = mkdtempSync(path.join(tmpdir(), 'tallybrook-'));
const files = (name: string) => ({
  certFile: path.join(folder, `${name}.crt`),
  keyFile: path.join(folder, `${name}.key`),
});

/**
 * Writes just the halves that the pair holds, so that a renewal can arrive one file at a time.
 */
function write(name: string, pair: { cert?: string; key?: string }) {
  const { certFile, keyFile } = files(name);
  if (pair.cert) writeFileSync(certFile, pair.cert);
  if (pair.key) writeFileSync(keyFile, pair.key);
  return { certFile, keyFile };
}

/**
 * Connects anew with every call: a changed secure context counts for new handshakes, not for open
 * connections.
 */
const nameOn = (port: number) =>
  new Promise((resolve, reject) => {
    const socket = connect({ port, host: '127.0.0.1', rejectUnauthorized: false }, () => {
      resolve(socket.getPeerCertificate().subject.CN);
      socket.destroy();
    });
    socket.on('error', reject);
  });

test('a renewed certificate is taken over by the running server, a useless one is not', async () => {
  const used = write('used', PAIRS.old);
  const app = fastify({ https: readCertificate(used) }) as unknown as FastifyInstance;
  renewCertificate(app, used, 20);
  await app.listen({ port: 0, host: '127.0.0.1' });
  const { port } = app.server.address() as AddressInfo;
  expect(await nameOn(port)).toBe('old');

  // The new certificate beside the old key fails `checkPrivateKey`, so the old pair stays in use.
  write('used', { cert: PAIRS.renewed.cert });
  // At one look every 20 ms, this leaves time for several.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(await nameOn(port)).toBe('old');
  write('used', { key: PAIRS.renewed.key });
  await vi.waitFor(async () => expect(await nameOn(port)).toBe('renewed'));
  await app.close();
});

test('files that are of no use are named with their setting', () => {
  const one = write('one', PAIRS.old);
  const other = write('other', PAIRS.renewed);
  const text = path.join(folder, 'text');
  writeFileSync(text, 'no certificate');
  const cases = [
    { ...one, certFile: path.join(folder, 'nowhere'), says: "TALLYBROOK_CERT names isn't there" },
    { ...one, certFile: text, says: 'TALLYBROOK_CERT names no certificate' },
    { ...one, keyFile: text, says: 'TALLYBROOK_KEY names no open private key' },
    { ...one, keyFile: other.keyFile, says: 'TALLYBROOK_KEY is the key of another certificate' },
  ];
  // `toThrow` looks for a part of the message, so the path at its end may differ.
  for (const { says, ...pair } of cases) expect(() => readCertificate(pair)).toThrow(says);
});
