import { isUnauthorized, messageOf } from '../../../core/net/apiError';
import { fill, t } from '../../../i18n/i18n';
import { ensureVoided, type LedgerRecord, updateRecordRow } from '../../records';
import { offerToLearn } from '../learning/offerToLearn';
import { rowTitle } from '../rowTexts';
import type { RecordsScreen } from '../screen';
import type { ScreenState } from '../state';

/** The picked entries in the order of the list. */
const pickedRecords = ({ records, picked }: ScreenState) =>
  records.filter(({ id }) => picked?.includes(id));

/** The type that all picked entries have, null when they differ. A refund lies where its spending lies. */
export function commonType(state: ScreenState): LedgerRecord['type'] | null {
  const types = pickedRecords(state).map(({ type }) => (type === 'refund' ? 'expense' : type));
  const [type = null] = types;
  return types.every((other) => other === type) ? type : null;
}

/** The key of why entries of a type can't get a category together; null when they can. */
export function categoryRefusal(type: LedgerRecord['type'] | null) {
  if (type === null) return 'rec.catMixed';
  return type === 'expense' || type === 'income' ? null : 'rec.catNoType';
}

/** Lets the user choose a category for the picked entries, if one can fit them all. */
export async function chooseCategory({ store, needCategories }: RecordsScreen) {
  store.setState({ batchError: null, voidingPicked: false });
  if (pickedRecords(store.getState()).length === 0) return;
  const refusal = categoryRefusal(commonType(store.getState()));
  if (refusal) return store.setState({ batchError: t(refusal) });
  store.setState({ pickingCategory: true });
  const error = await needCategories();
  if (error) store.setState({ batchError: error });
}

/** Moves the picked entries to a category. */
export async function moveToCategory(screen: RecordsScreen, categoryId: number) {
  let moved: LedgerRecord[] = [];
  await screen.guarded(async () => {
    const { done, failure } = await oneByOne(
      pickedRecords(screen.store.getState()),
      (record) => updateRecordRow(record, { category_id: categoryId }),
      { failed: 'rec.batchCatFail', noReason: 'rec.oneUpdateFailed' },
    );
    moved = done;
    finish(
      screen,
      `${t('rec.batchCatOk')} ${done.length} ${t('rec.unit')}${failure ?? t('rec.batchEnd')}`,
    );
    void screen.reload();
  });
  await offerToLearn(screen, moved, categoryId);
}

export const voidPicked = (screen: RecordsScreen) =>
  screen.guarded(async () => {
    const { done, failure } = await oneByOne(
      pickedRecords(screen.store.getState()),
      ({ id }) => ensureVoided(id),
      { failed: 'rec.batchVoidFail', noReason: 'rec.oneVoidFailed' },
    );
    finish(
      screen,
      `${t('rec.batchVoidOk')} ${done.length} ${t('rec.unit')}${failure ?? t('rec.voidedNote')}`,
    );
    await screen.reload();
  });

function finish({ store, host, exitPick }: RecordsScreen, note: string) {
  store.setState({ note });
  exitPick();
  host.current.onChanged();
}

/**
 * Writes entries one after another. Gives those that were written and, when some weren't, how many
 * and what was wrong with the first of them. Rejects as soon as the login has ended.
 */
async function oneByOne(
  records: readonly LedgerRecord[],
  write: (record: LedgerRecord) => Promise<unknown>,
  texts: { failed: string; noReason: string },
) {
  const done: LedgerRecord[] = [];
  let first: { which: string; why: string } | null = null;
  for (const record of records) {
    try {
      await write(record);
      done.push(record);
    } catch (error) {
      if (isUnauthorized(error)) throw error;
      first ??= {
        which: record.remark || rowTitle(record),
        why: messageOf(error, t(texts.noReason)),
      };
    }
  }
  const n = records.length - done.length;
  const failure = first && fill(t('rec.batchSomeFailed'), { n, failed: t(texts.failed), ...first });
  return { done, failure };
}
