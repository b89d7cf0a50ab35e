/*
 * Does the cryptography of backups with the browser's Web Crypto, behind the same interface as the
 * native module.
 */
import type { BackupCrypto } from './backupCrypto';

const NONCE_BYTES = 12;

const utf8 = (text: string) => new TextEncoder().encode(text);

const cipher: BackupCrypto = {
  randomBytes: async (count) => crypto.getRandomValues(new Uint8Array(count)),

  async pbkdf2(password, salt, iterations) {
    const secret = await crypto.subtle.importKey('raw', utf8(password), 'PBKDF2', false, [
      'deriveBits',
    ]);
    const way = { name: 'PBKDF2', hash: 'SHA-256', salt, iterations };
    const key = new Uint8Array(await crypto.subtle.deriveBits(way, secret, 256));
    return { key, kdf: 'PBKDF2-SHA256' };
  },

  /** The nonce comes first, then what it hides, then the mark by which a change is noticed. */
  async seal(key, content, associated) {
    // Drawn anew for each call, since AES-GCM loses its protection when a nonce is used twice with
    // one key.
    const iv = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
    const way = { name: 'AES-GCM', iv, additionalData: utf8(associated) };
    const sealingKey = await crypto.subtle.importKey('raw', key, 'AES-GCM', false, ['encrypt']);
    const hidden = await crypto.subtle.encrypt(way, sealingKey, content);
    // Web Crypto appends a mark of 16 bytes to what it encrypts, so 100 bytes of content become 12
    // + 100 + 16 = 128.
    const sealed = new Uint8Array(NONCE_BYTES + hidden.byteLength);
    sealed.set(iv);
    sealed.set(new Uint8Array(hidden), NONCE_BYTES);
    return sealed;
  },

  async sha256(content) {
    const hash = new Uint8Array(await crypto.subtle.digest('SHA-256', content));
    // Without the padding a byte of 10 would give "a" instead of "0a", and the text would be
    // shorter than 64 digits.
    return [...hash].map((byte) => byte.toString(16).padStart(2, '0')).join('');
  },
};

/** Missing on pages that may not use cryptography. */
export const backupCrypto: BackupCrypto | undefined = globalThis.crypto?.subtle && cipher;
