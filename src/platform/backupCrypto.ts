import { NativeModules } from 'react-native';
import { fromBase64, toBase64 } from '../core/base64';

type Bytes = Uint8Array<ArrayBuffer>;

/** The cryptography of backups. */
export interface BackupCrypto {
  randomBytes: (count: number) => Promise<Bytes>;
  /** A key of 256 bits from a password, and the name of the way there. */
  pbkdf2: (
    password: string,
    salt: Bytes,
    iterations: number,
  ) => Promise<{ key: Bytes; kdf: string }>;
  /** What comes out opens only with the same key and the same associated text. */
  seal: (key: Bytes, content: Bytes, associated: string) => Promise<Bytes>;
  /** In hexadecimal digits. */
  sha256: (content: Bytes) => Promise<string>;
}

const { BackupCrypto: module } = NativeModules;

/** The native module takes and gives Base64, which may be broken into lines. */
const bytesOf = (base64: string) => fromBase64(base64.replace(/\s/g, ''));

const cipher: BackupCrypto = {
  randomBytes: async (count) => bytesOf(await module.randomBytes(count)),
  async pbkdf2(password, salt, iterations) {
    const { key, kdf } = await module.pbkdf2(password, toBase64(salt), iterations, 256);
    return { key: bytesOf(key), kdf };
  },
  seal: async (key, content, associated) =>
    bytesOf(await module.seal(toBase64(key), toBase64(content), associated)),
  sha256: (content) => module.sha256(toBase64(content)),
};

/** Missing where the build has no such module. */
export const backupCrypto: BackupCrypto | undefined = module?.seal && cipher;
