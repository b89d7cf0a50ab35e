import { createPrivateKey, X509Certificate } from 'node:crypto';
import { readFileSync, unwatchFile, watchFile } from 'node:fs';
import type { Server } from 'node:https';
import type { FastifyInstance } from 'fastify';

/** The files that let the server speak HTTPS. */
export interface CertificateFiles {
  certFile: string;
  keyFile: string;
}

const LOOK_EVERY_MS = 60_000;

/** Reads both files; throws a sentence with the setting to mend when they are of no use. */
export function readCertificate({ certFile, keyFile }: CertificateFiles) {
  const cert = read('TALLYBROOK_CERT', certFile);
  const key = read('TALLYBROOK_KEY', keyFile);
  const certificate = parse(`TALLYBROOK_CERT names no certificate in PEM: ${certFile}`, () => {
    return new X509Certificate(cert);
  });
  const privateKey = parse(`TALLYBROOK_KEY names no open private key in PEM: ${keyFile}`, () => {
    return createPrivateKey(key);
  });
  if (!certificate.checkPrivateKey(privateKey)) {
    throw new Error(`TALLYBROOK_KEY is the key of another certificate: ${keyFile}`);
  }
  return { cert, key };
}

function read(setting: string, file: string): Buffer {
  try {
    return readFileSync(file);
  } catch (error) {
    const missing = (error as NodeJS.ErrnoException).code === 'ENOENT';
    const why = missing ? "isn't there" : "can't be read by the user who runs the server";
    throw new Error(`The file that ${setting} names ${why}: ${file}`);
  }
}

function parse<T>(otherwise: string, work: () => T): T {
  try {
    return work();
  } catch {
    throw new Error(otherwise);
  }
}

/**
 * Takes over a renewed certificate while the server runs. The files change one after the other, so the
 * first change may bring a pair that doesn't fit; the second mends that.
 */
export function renewCertificate(
  app: FastifyInstance,
  files: CertificateFiles,
  lookEveryMs = LOOK_EVERY_MS,
) {
  const server = app.server as unknown as Server;
  function renew() {
    try {
      server.setSecureContext(readCertificate(files));
    } catch (error) {
      app.log.error({ err: error }, 'the changed certificate is of no use');
    }
  }
  const watched = [files.certFile, files.keyFile];
  for (const file of watched) {
    watchFile(file, { interval: lookEveryMs, persistent: false }, renew);
  }
  app.addHook('onClose', async () => {
    for (const file of watched) unwatchFile(file, renew);
  });
}
