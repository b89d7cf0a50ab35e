/** Offers a text to other apps, or copies it and says so where the browser can't offer it. */
export async function shareText(text: string): Promise<'copied' | undefined> {
  if (navigator.share) {
    await navigator.share({ text }).catch(() => {});
    return undefined;
  }
  await navigator.clipboard?.writeText(text);
  return navigator.clipboard && 'copied';
}
