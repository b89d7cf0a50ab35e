import type { Shared } from './share';

/** Offers a text to other apps, or copies it where the browser can't offer it. */
export async function shareText(text: string): Promise<Shared> {
  if (navigator.share) {
    await navigator.share({ text }).catch(() => {});
    return 'offered';
  }
  return (await copyText(text)) ? 'copied' : 'failed';
}

/** Copies a text for the user to paste; false when that doesn't work. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return copyByCommand(text);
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
