import { Clipboard, Share } from 'react-native';

/** What became of a text that was to be shared: other apps were offered it, or it waits to be pasted. */
export type Shared = 'offered' | 'copied' | 'failed';

/** Offers a text to the phone's other apps; nothing is told of what they do with it. */
export async function shareText(text: string): Promise<Shared> {
  await Share.share({ message: text }).catch(() => {});
  return 'offered';
}

/** Copies a text for the user to paste; false when that doesn't work. */
export async function copyText(text: string): Promise<boolean> {
  try {
    Clipboard.setString(text);
    return true;
  } catch {
    return false;
  }
}
