import type { RecognizeResult } from '../intent';

/**
 * The entry of a bill that this device can read by itself, and null of every other picture. What reads
 * is only fetched for a photo; without it the server reads them all. Fails when a login has ended.
 */
export async function readHere(
  picture: string,
  clientKey: string,
): Promise<RecognizeResult | null> {
  const reader = await import('./receiptHere').catch(() => null);
  return reader ? reader.readReceiptHere(picture, clientKey) : null;
}
