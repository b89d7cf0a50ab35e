import { useT } from '../../../i18n/i18n';
import { useBusy, useLedger, useScreen, useScreenState } from '../useScreen';
import { categoryRefusal, commonType } from './batch';

/** Where the batch stands and what can be done with it. */
export function useBatch() {
  const t = useT();
  const { store, exitPick } = useScreen();
  const busy = useBusy();
  const picked = useScreenState((state) => state.picked);
  const count = picked?.length ?? 0;
  const listed = useLedger().entries.data?.list ?? [];
  const choosing = useScreenState((state) => state.pickingCategory) && count > 0;
  const error = useScreenState((state) => state.batchError);
  /** In the order of the list. */
  const records = listed.filter(({ id }) => picked?.includes(id));
  const type = commonType(records);
  const refusal = categoryRefusal(type);

  return {
    picking: picked !== null,
    records,
    countText: `${t('rec.picked')} ${count} ${t('rec.unit', count)}`,
    /** Nothing can be done with the picks now. */
    locked: busy || count === 0,
    // In the sheet other entries can be picked while the categories show.
    error: error ?? (choosing && refusal ? t(refusal) : null),
    /** The type whose categories show. */
    choosingFrom: choosing && !refusal ? type : null,
    voiding: useScreenState((state) => state.voidingPicked),
    /** Lets the user choose a category for the picked entries, if one can fit them all. */
    chooseCategory: () =>
      store.setState({
        voidingPicked: false,
        pickingCategory: !refusal,
        batchError: refusal && t(refusal),
      }),
    keepCategory: () => store.setState({ pickingCategory: false }),
    askToVoid: () => store.setState({ voidingPicked: true, pickingCategory: false }),
    keepEntries: () => store.setState({ voidingPicked: false }),
    exit: exitPick,
  };
}
