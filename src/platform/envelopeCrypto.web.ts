/*
 * Agrees on an AES key with another party by ECDH and HKDF, then seals and opens Base64 texts with
 * it. The key pair and session key are shared by the whole page, so it holds one channel at a
 * time. The order is newKeypair, derive, then seal or open; reset leads back to the start.
 */
import { fromBase64, toBase64 } from '../core/base64';
import { seal, unseal } from './browserSeal';
import type { EnvelopeCrypto } from './envelopeCrypto';

const CURVE = { name: 'ECDH', namedCurve: 'P-256' };

let ours: CryptoKeyPair | undefined;
let sessionKey: CryptoKey | undefined;

const publicPoint = async (key: CryptoKey) =>
  new Uint8Array(await crypto.subtle.exportKey('raw', key));

const cipher: EnvelopeCrypto = {
  async newKeypair() {
    // Not extractable, which binds the private half only; a public key can still be exported.
    ours = await crypto.subtle.generateKey(CURVE, false, ['deriveKey']);
    return toBase64(await publicPoint(ours.publicKey));
  },

  async derive(theirPublicKey) {
    if (!ours) throw new Error('No key pair');
    const theirPoint = fromBase64(theirPublicKey);
    const theirs = await crypto.subtle.importKey('raw', theirPoint, CURVE, false, []);
    const secret = await crypto.subtle.deriveKey(
      { name: 'ECDH', public: theirs },
      ours.privateKey,
      'HKDF',
      false,
      ['deriveKey'],
    );
    // The other side must join the points in this same order, this page's first, or it derives a
    // different key.
    const salt = new Uint8Array([...(await publicPoint(ours.publicKey)), ...theirPoint]);
    sessionKey = await crypto.subtle.deriveKey(
      { name: 'HKDF', hash: 'SHA-256', salt, info: new TextEncoder().encode('envelope-v1') },
      secret,
      { name: 'AES-GCM', length: 256 },
      false,
      ['encrypt', 'decrypt'],
    );
  },

  async seal(base64) {
    if (!sessionKey) throw new Error('No session key');
    return seal(sessionKey, fromBase64(base64));
  },

  async open(sealed) {
    if (!sessionKey) throw new Error('No session key');
    return toBase64(new Uint8Array(await unseal(sessionKey, sealed)));
  },

  async reset() {
    ours = undefined;
    sessionKey = undefined;
  },
};

/** Missing on pages that may not use cryptography. */
export const envelopeCrypto: EnvelopeCrypto | undefined = globalThis.crypto?.subtle && cipher;
