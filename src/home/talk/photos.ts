import type { IntentResult } from '../../../contract/intent';
import { ApiError, isUnauthorized, messageOf, TOO_BIG } from '../../core/net/apiError';
import { fill, t } from '../../i18n/i18n';
import { newClientKey } from '../../ledger/clientKeys';
import type { LocalFile } from '../../platform/formFile';
import { keepShotCopy, type PickedImage, pickImage, pickRecentShot } from '../../platform/media';
import { addPendingShot, type PendingShot, removePendingShot } from '../../understand/pending';
import { readHere } from '../../understand/photo/readHere';
import { lookImage, parseImage } from '../../understand/service';
import type { Shell } from '../shell/shell';

export type PhotoSource = 'camera' | 'gallery' | 'recent';

/** The server's answer to a photo that it can't read as a bill. */
const UNREADABLE = 502;

/** No further try makes a photo smaller, so such a one doesn't wait. */
const isTooBig = (error: unknown) => error instanceof ApiError && error.code === TOO_BIG;

const isBill = ({ intent, record }: IntentResult) =>
  intent === 'record' && Number(record?.amount) > 0;

/** The photos of bills: each becomes a card, or waits on the phone until it can be read. */
export function createPhotos(shell: Shell) {
  const { getState, setState } = shell.store;

  /** What a picture shows; whoever has switched recognition off meanwhile keeps it to themselves. */
  const look = async (image: LocalFile) =>
    getState().aiCloudOn ? lookImage(image).catch(() => null) : null;

  /** Shows the entry of a bill, or else says what is in the picture. */
  async function show(
    image: LocalFile,
    result: IntentResult,
    clientKey: string,
    signal: AbortSignal,
    saidAt = Date.now(),
  ) {
    if (isBill(result))
      return shell.result.showResult({ result, layer: 'cloud', ms: 0 }, { clientKey, saidAt });
    const scene = await look(image);
    if (signal.aborted) return;
    if (scene) shell.result.showWords(scene);
    else shell.result.showFailure(t('home.talk.noBill'));
  }

  /** Keeps a photo for later and tells whether the phone's store took it. */
  async function keep({ path }: PickedImage, why: string): Promise<boolean> {
    const copy = await keepShotCopy(path);
    const id = copy && (await addPendingShot(copy, why));
    await shell.talk.refreshPendingCounts();
    return Boolean(id);
  }

  async function read(image: PickedImage) {
    const signal = shell.result.think();
    const clientKey = newClientKey();
    try {
      const here = await readHere(image.path, clientKey);
      if (here && !signal.aborted) return shell.result.showResult(here, { clientKey });
      if (!signal.aborted) setState({ thinking: 'cloud' });
      const result = here?.result ?? (await parseImage(image));
      // The user has turned to something else and finds the photo among what waits.
      if (!signal.aborted) await show(image, result, clientKey, signal);
      else if (isBill(result)) await keep(image, '');
    } catch (error) {
      if (isUnauthorized(error)) return shell.onUnauthorized();
      const isUnreadable = error instanceof ApiError && error.code === UNREADABLE;
      const scene = isUnreadable && !signal.aborted ? await look(image) : null;
      if (scene && !signal.aborted) return shell.result.showWords(scene);
      const why = sayErrText(error);
      const kept = !isTooBig(error) && (await keep(image, why));
      if (signal.aborted) return;
      shell.result.showFailure(kept ? fill(t('home.talk.photoKept'), { why }) : why);
    }
  }

  return {
    /** Lets the user take or choose a photo and makes an entry of it. */
    async doPick(source: PhotoSource) {
      setState({ pickerOpen: false });
      if (!getState().aiCloudOn) {
        return shell.layers.showHomeToast(t('home.talk.cloudOffPhoto'));
      }
      // It gets ready while the user still takes the photo.
      import('../../understand/photo/recognizeText')
        .then(({ prepareEngine }) => prepareEngine())
        .catch(() => {});
      try {
        const image = await (source === 'recent' ? pickRecentShot() : pickImage(source));
        if (image) await read(image);
      } catch (error) {
        shell.result.showFailure(messageOf(error, t('home.talk.noPicture')));
      }
    },

    /** Reads a photo that waits once more; it is only let go once its answer shows. */
    async resumeShot({ id, path, created_at: takenAt }: PendingShot) {
      if (!getState().aiCloudOn) {
        return shell.layers.showHomeToast(t('home.talk.cloudOff'));
      }
      const signal = shell.result.think();
      setState({ thinking: 'cloud' });
      const image = { path, name: 'pending.jpg', type: 'image/jpeg' };
      const clientKey = newClientKey();
      try {
        const result = await parseImage(image);
        if (signal.aborted) return;
        await show(image, result, clientKey, signal, takenAt);
        await removePendingShot(id);
        await shell.talk.refreshPendingCounts();
      } catch (error) {
        if (isUnauthorized(error)) return shell.onUnauthorized();
        if (isTooBig(error)) {
          await removePendingShot(id);
          await shell.talk.refreshPendingCounts();
        }
        if (signal.aborted) return;
        shell.result.showFailure(isTooBig(error) ? sayErrText(error) : t('home.talk.photoAgain'));
      }
    },
  };
}

/** What went wrong with a photo or a recording, as the user is told. */
export function sayErrText(error: unknown): string {
  if (error instanceof ApiError && error.code === -1) return t('home.talk.offlineNow');
  return messageOf(error, t('home.talk.missed'));
}
