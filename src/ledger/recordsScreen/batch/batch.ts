import type { Category, LedgerRecord } from '../../../../contract/ledger';
import { isUnauthorized, messageOf } from '../../../core/net/apiError';
import { fill, t } from '../../../i18n/i18n';
import { ensureVoided, updateRecordRow } from '../../records';
import { remarkText } from '../../remarkText';
import { offerToLearn } from '../learning/offerToLearn';
import { rowTitle } from '../rowTexts';
import type { RecordsScreen } from '../screen';

/** The type that all entries have, null when they differ. A refund lies where its spending lies. */
export function commonType(records: readonly LedgerRecord[]): LedgerRecord['type'] | null {
  const types = records.map(({ type }) => (type === 'refund' ? 'expense' : type));
  const [type = null] = types;
  return types.every((other) => other === type) ? type : null;
}

/** The key of why entries of a type can't get a category together; null when they can. */
export function categoryRefusal(type: LedgerRecord['type'] | null) {
  if (type === null) return 'rec.catMixed';
  return type === 'expense' || type === 'income' ? null : 'rec.catNoType';
}

/** Moves the picked entries to a category. */
export async function moveToCategory(
  screen: RecordsScreen,
  picked: readonly LedgerRecord[],
  categoryId: number,
  categories: readonly Category[],
) {
  let moved: LedgerRecord[] = [];
  await screen.save(
    async () => {
      const outcome = await oneByOne(
        picked,
        (record) => updateRecordRow(record, { category_id: categoryId }),
        { failed: 'rec.batchCatFail', noReason: 'rec.oneUpdateFailed' },
      );
      moved = outcome.done;
      screen.exitPick();
      return outcome;
    },
    ({ done, failure }) =>
      `${t('rec.batchCatOk')} ${done.length} ${t('rec.unit', done.length)}${failure ?? t('rec.batchEnd')}`,
  );
  await offerToLearn(screen, moved, categoryId, categories);
}

export const voidPicked = (screen: RecordsScreen, picked: readonly LedgerRecord[]) =>
  screen.save(
    async () => {
      const outcome = await oneByOne(picked, ({ id }) => ensureVoided(id), {
        failed: 'rec.batchVoidFail',
        noReason: 'rec.oneVoidFailed',
      });
      screen.exitPick();
      return outcome;
    },
    ({ done, failure }) =>
      `${t('rec.batchVoidOk')} ${done.length} ${t('rec.unit', done.length)}${failure ?? t('rec.voidedNote')}`,
  );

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
        which: remarkText(record) || rowTitle(record),
        why: messageOf(error, t(texts.noReason)),
      };
    }
  }
  const n = records.length - done.length;
  const failure = first && fill(t('rec.batchSomeFailed'), { n, failed: t(texts.failed), ...first });
  return { done, failure };
}
