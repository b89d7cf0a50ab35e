import { useT } from '../../../i18n/i18n';
import { useScreen, useScreenState } from '../useScreen';
import { categoryRefusal, chooseCategory, commonType } from './batch';

/** Where the batch stands and what can be done with it. */
export function useBatch() {
  const t = useT();
  const screen = useScreen();
  const count = useScreenState((state) => state.picked?.length);
  const busy = useScreenState((state) => state.busy);
  const type = useScreenState(commonType);
  const choosing = useScreenState((state) => state.pickingCategory) && Boolean(count);
  const error = useScreenState((state) => state.batchError);
  // In the sheet other entries can be picked while the categories show.
  const refusal = choosing && categoryRefusal(type);

  return {
    picking: count !== undefined,
    count: count ?? 0,
    countText: `${t('rec.picked')} ${count ?? 0} ${t('rec.unit')}`,
    /** Nothing can be done with the picks now. */
    locked: busy || !count,
    error: error ?? (refusal ? t(refusal) : null),
    /** The type whose categories show. */
    choosingFrom: choosing && !refusal ? type : null,
    voiding: useScreenState((state) => state.voidingPicked),
    chooseCategory: () => void chooseCategory(screen),
    keepCategory: () => screen.store.setState({ pickingCategory: false }),
    askToVoid: () => screen.store.setState({ voidingPicked: true, pickingCategory: false }),
    keepEntries: () => screen.store.setState({ voidingPicked: false }),
    exit: screen.exitPick,
  };
}
