import path from 'node:path';

/** Everything that whoever hosts the server may set, read from the environment; README.md lists it. */
export interface Settings {
  port: number;
  /** The address to listen on: the machine itself only, unless a certificate protects the line. */
  host: string;
  /** Holds the database, its secrets and uploaded files. */
  dataDir: string;
  certificate: { certFile: string; keyFile: string } | undefined;
  /** The built browser app. */
  webDir: string;
}

export function readSettings(env: NodeJS.ProcessEnv): Settings {
  const { TALLYBROOK_PORT, TALLYBROOK_DATA, TALLYBROOK_CERT, TALLYBROOK_KEY } = env;
  const port = Number(TALLYBROOK_PORT ?? 8787);
  if (!Number.isInteger(port) || port < 0 || port > 65535) {
    throw new Error(`TALLYBROOK_PORT is no port: ${TALLYBROOK_PORT}`);
  }
  if (Boolean(TALLYBROOK_CERT) !== Boolean(TALLYBROOK_KEY)) {
    throw new Error('TALLYBROOK_CERT and TALLYBROOK_KEY belong together: set both or neither');
  }
  const certificate =
    TALLYBROOK_CERT && TALLYBROOK_KEY
      ? { certFile: TALLYBROOK_CERT, keyFile: TALLYBROOK_KEY }
      : undefined;
  return {
    port,
    host: certificate ? '0.0.0.0' : '127.0.0.1',
    dataDir: path.resolve(TALLYBROOK_DATA ?? 'data'),
    certificate,
    webDir: path.resolve(import.meta.dirname, '../dist/web'),
  };
}
