import { NativeModules, Platform } from 'react-native';
import { textOf } from '../i18n/i18n';

/** Since this version of Android an app may put files among the downloads without asking. */
const DOWNLOADS_SINCE = 29;

/** Whether this phone can save a text file where the user finds it. */
export const canSaveTextFile = () =>
  !(Number(Platform.Version) < DOWNLOADS_SINCE) && Boolean(NativeModules.FileSave?.saveFile);

/** Writes a new text file into the phone's downloads; throws an error fit to be shown. */
export async function saveTextToDownloads(name: string, type: string, text: string): Promise<void> {
  if (!NativeModules.FileSave?.saveFile) {
    throw new Error(
      textOf([
        '这个版本还不能直接存文件 —— 可以在电脑上导出',
        "This version can't save files yet. You can export on a computer instead",
      ]),
    );
  }
  try {
    await NativeModules.FileSave.saveFile(name, type, text);
  } catch (error) {
    const { message } = error as { message?: string };
    throw new Error(message || textOf(['存文件失败', "The file couldn't be saved"]));
  }
}
