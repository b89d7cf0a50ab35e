import type { Shared } from './share';

/** Offers a text to other apps, or copies it where the browser can't offer it. */
export async function shareText(text: string): Promise<Shared> {
  if (navigator.share) {
    await navigator.share({ text }).catch(() => {});
    return 'offered';
  }
  try {
    await navigator.clipboard.writeText(text);
    return 'copied';
  } catch {
    return copyByCommand(text) ? 'copied' : 'failed';
  }
}

/** For pages that came without encryption, as in many home networks: they have no clipboard. */
function copyByCommand(text: string): boolean {
  const field = document.createElement('textarea');
  field.value = text;
  // An open layer keeps the focus inside it.
  (document.activeElement?.closest('[role="dialog"]') ?? document.body).append(field);
  field.select();
  const copied = document.execCommand('copy');
  field.remove();
  return copied;
}
