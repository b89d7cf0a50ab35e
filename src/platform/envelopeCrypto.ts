import { NativeModules } from 'react-native';

/** The cipher of the sealed channel. It holds the keys; texts go in and out in Base64. */
export interface EnvelopeCrypto {
  /** Makes a new key pair and gives its public half. */
  newKeypair: () => Promise<string>;
  /** Agrees on the session key with the owner of a public key. */
  derive: (theirPublicKey: string) => Promise<unknown>;
  seal: (base64: string) => Promise<string>;
  open: (sealed: string) => Promise<string>;
  /** Forgets the key pair and the session key. */
  reset: () => Promise<unknown>;
}

const { EnvelopeCrypto: module } = NativeModules;

/** Missing where the build has no such cipher. */
export const envelopeCrypto: EnvelopeCrypto | undefined =
  module?.newKeypair && module.seal ? module : undefined;
