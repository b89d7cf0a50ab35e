import { fromBase64, toBase64 } from '../core/base64';

/** A multiple of three, so that its Base64 can stand in front of another without a gap. */
const NONCE_BYTES = 12;

/** Seals something under an AES-GCM key; gives the nonce and what it hides, in Base64. */
export async function seal(key: CryptoKey, content: BufferSource): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
  const sealed = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, content);
  return toBase64(iv) + toBase64(new Uint8Array(sealed));
}

/** What was sealed under the key; rejects when it doesn't open. */
export async function unseal(key: CryptoKey, sealed: string): Promise<ArrayBuffer> {
  const bytes = fromBase64(sealed);
  const iv = bytes.subarray(0, NONCE_BYTES);
  return crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, bytes.subarray(NONCE_BYTES));
}
