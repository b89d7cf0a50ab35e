import { statSync } from 'node:fs';
import { BlockList, isIPv6 } from 'node:net';
import path from 'node:path';
import type { CertificateFiles } from './http/certificate.ts';
import type { ModelService } from './model/service.ts';

/** Everything that whoever hosts the server may set, read from the environment; HOSTING.md lists it. */
export interface Settings {
  port: number;
  /** The address to listen on: the machine itself only, unless a certificate protects the line. */
  host: string;
  /** Holds the database, its secrets and uploaded files. */
  dataDir: string;
  certificate: CertificateFiles | undefined;
  /** The reverse proxy in front of this server, whose word on a caller's address is taken. */
  proxy: BlockList | undefined;
  /** Signing in with WeChat; the stand-in takes any code for the name of a WeChat account. */
  wechat: { appId: string; secret: string } | 'stand-in' | undefined;
  /** The language model that helps out where the server's own rules have no answer. */
  model: ModelService | undefined;
  /** The model of the same service that turns speech into text. */
  speech: ModelService | undefined;
  /** Holds the language models that phones may install. */
  modelsDir: string | undefined;
  /** Where market prices are read, with `{symbol}` in place of what is asked for. */
  quotes: string | undefined;
  /** The feeds that news of each topic are read from. */
  news: { tech: string[]; finance: string[] };
  /** Whether the apps are asked to seal their calls, beside what HTTPS does. */
  sealedChannel: boolean;
  /** The built browser app. */
  webDir: string;
}

export function readSettings(environment: NodeJS.ProcessEnv): Settings {
  // Empty is unset: an empty name of a folder would mean the one that the server was started in.
  const env = Object.fromEntries(Object.entries(environment).filter(([, value]) => value?.trim()));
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
  const model = readModel(env);
  return {
    port,
    host: certificate ? '0.0.0.0' : '127.0.0.1',
    dataDir: path.resolve(TALLYBROOK_DATA ?? 'data'),
    certificate,
    proxy: readProxy(env),
    wechat: readWechat(env),
    model,
    speech: readSpeech(env, model),
    modelsDir: readModelsDir(env),
    quotes: readQuotes(env),
    news: {
      tech: readAddresses(env, 'TALLYBROOK_NEWS_TECH'),
      finance: readAddresses(env, 'TALLYBROOK_NEWS_FINANCE'),
    },
    sealedChannel: env.TALLYBROOK_SEALED !== '0',
    webDir: path.resolve(import.meta.dirname, '../dist/web'),
  };
}

/** An address, or a network of them as in "172.18.0.0/16". */
function readProxy({ TALLYBROOK_PROXY }: NodeJS.ProcessEnv): Settings['proxy'] {
  if (!TALLYBROOK_PROXY) return undefined;
  const proxy = new BlockList();
  const [address = '', bits] = TALLYBROOK_PROXY.split('/');
  const family = isIPv6(address) ? 'ipv6' : 'ipv4';
  try {
    if (bits) proxy.addSubnet(address, Number(bits), family);
    else proxy.addAddress(address, family);
  } catch {
    throw new Error(`TALLYBROOK_PROXY is no IP address: ${TALLYBROOK_PROXY}`);
  }
  return proxy;
}

function readWechat(env: NodeJS.ProcessEnv): Settings['wechat'] {
  const { TALLYBROOK_WECHAT_ID, TALLYBROOK_WECHAT_SECRET, TALLYBROOK_WECHAT_STANDIN } = env;
  if (TALLYBROOK_WECHAT_STANDIN === '1') return 'stand-in';
  if (Boolean(TALLYBROOK_WECHAT_ID) !== Boolean(TALLYBROOK_WECHAT_SECRET)) {
    throw new Error('TALLYBROOK_WECHAT_ID and TALLYBROOK_WECHAT_SECRET belong together');
  }
  return TALLYBROOK_WECHAT_ID && TALLYBROOK_WECHAT_SECRET
    ? { appId: TALLYBROOK_WECHAT_ID, secret: TALLYBROOK_WECHAT_SECRET }
    : undefined;
}

function readModel(env: NodeJS.ProcessEnv): Settings['model'] {
  const { TALLYBROOK_MODEL_URL, TALLYBROOK_MODEL, TALLYBROOK_MODEL_KEY } = env;
  if (!TALLYBROOK_MODEL_URL && !TALLYBROOK_MODEL) return undefined;
  if (!TALLYBROOK_MODEL_URL || !TALLYBROOK_MODEL) {
    throw new Error('TALLYBROOK_MODEL_URL and TALLYBROOK_MODEL belong together');
  }
  requireAddress('TALLYBROOK_MODEL_URL', TALLYBROOK_MODEL_URL);
  return {
    url: TALLYBROOK_MODEL_URL.replace(/\/+$/, ''),
    model: TALLYBROOK_MODEL,
    key: TALLYBROOK_MODEL_KEY || undefined,
  };
}

function readSpeech(
  { TALLYBROOK_SPEECH_MODEL }: NodeJS.ProcessEnv,
  service: ModelService | undefined,
): Settings['speech'] {
  if (!TALLYBROOK_SPEECH_MODEL) return undefined;
  if (!service) throw new Error('TALLYBROOK_SPEECH_MODEL needs TALLYBROOK_MODEL_URL');
  return { ...service, model: TALLYBROOK_SPEECH_MODEL };
}

function readModelsDir({ TALLYBROOK_MODELS }: NodeJS.ProcessEnv): string | undefined {
  if (!TALLYBROOK_MODELS) return undefined;
  if (!statSync(TALLYBROOK_MODELS, { throwIfNoEntry: false })?.isDirectory()) {
    throw new Error(`TALLYBROOK_MODELS is no folder: ${TALLYBROOK_MODELS}`);
  }
  return path.resolve(TALLYBROOK_MODELS);
}

function readQuotes({ TALLYBROOK_QUOTES }: NodeJS.ProcessEnv): string | undefined {
  if (!TALLYBROOK_QUOTES) return undefined;
  requireAddress('TALLYBROOK_QUOTES', TALLYBROOK_QUOTES);
  if (!TALLYBROOK_QUOTES.includes('{symbol}')) {
    throw new Error(`TALLYBROOK_QUOTES has no {symbol} in it: ${TALLYBROOK_QUOTES}`);
  }
  return TALLYBROOK_QUOTES;
}

/** Several addresses stand apart by blanks. */
function readAddresses(env: NodeJS.ProcessEnv, name: string): string[] {
  const addresses = (env[name] ?? '').split(/\s+/).filter(Boolean);
  for (const address of addresses) requireAddress(name, address);
  return addresses;
}

function requireAddress(name: string, value: string) {
  if (!/^https?:$/.test(URL.parse(value)?.protocol ?? '')) {
    throw new Error(`${name} is no address that begins with http:// or https://: ${value}`);
  }
}
