import { Share } from 'react-native';

/** Offers a text to the phone's other apps; nothing is told of what becomes of it. */
export async function shareText(text: string): Promise<'copied' | undefined> {
  await Share.share({ message: text }).catch(() => {});
  return undefined;
}
