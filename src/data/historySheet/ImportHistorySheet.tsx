/*
 * Lists the recent imports and lets a batch be revoked after a question. A receipt's button sets
 * target through writes.begin, target opens the question, and its confirmation runs undo, which
 * revokes the batch, notes the result under its id and closes the question. While writes is busy
 * the receipts are disabled, so no second undo starts from the list meanwhile.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { ImportBatch } from '../../../contract/data';
import { useOnline } from '../../core/net/connection';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper } from '../../ui/listing/AskPaper';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { fetchRecentImports, revokeImportBatch } from '../imports';
import { Receipt } from './Receipt';

interface ImportHistorySheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  /**
   * Without it an empty list offers no button to start an import.
   */
  onOpenImport?: () => void;
}

/** The bills that were imported last, each of which can be undone for a day. */
export const ImportHistorySheet = (props: ImportHistorySheetProps) =>
  props.visible && <History {...props} />;

/**
 * Mounted only while visible, so each opening starts with no question and its own read of the
 * list.
 */
function History(props: ImportHistorySheetProps) {
  const t = useT();
  const online = useOnline();
  const list = useSheetRead(fetchRecentImports, props);
  const writes = useSheetWrites(props, t('sh2.imph.offline'));
  // The batch being asked about, or null while no question is open.
  const [target, setTarget] = useState<ImportBatch | null>(null);
  /** What came of undoing them, until the sheet closes. */
  const [undone, setUndone] = useState<Record<number, string>>({});

  const undo = ({ id }: ImportBatch) =>
    void writes.save(
      async () => {
        const { ok, bad } = await revokeImportBatch(id);
        // A partial failure is a result, not an error: with one of two records deleted, ok and bad
        // are 1 and 1, and the line names both numbers.
        const line =
          bad === 0
            ? fill(t('sh2.imph.revokedN'), { n: ok })
            : fill(t('sh2.imph.revokedPart'), { a: ok, b: bad });
        // Built from the former lines, so undoing a second batch keeps the result of the first.
        setUndone((lines) => ({ ...lines, [id]: line }));
        // Reached only when the revoke call didn't throw; otherwise target stays set and the
        // question keeps its batch.
        setTarget(null);
        return line;
      },
      (line) => line,
      t('sh2.import.revokeFailed'),
    );

  return (
    <Sheet
      visible
      title={t('sh2.imph.title')}
      subtitle={t('sh2.imph.intro')}
      onBack
      onClose={props.onClose}
      overlay={
        <AskPaper
          question={
            target && {
              title: fill(t('sh2.imph.revokeAsk'), { n: target.row_ok }),
              body: t('sh2.imph.revokeBody'),
              cancel: t('sh2.imph.cancel'),
              save: t('sh2.imph.revokeConfirm'),
              saving: t('sh2.import.revoking'),
              // target can't be null here, as the question exists only while it is set.
              onSave: () => undo(target),
              disabled: !online,
            }
          }
          writes={writes}
          onCancel={() => setTarget(null)}
        />
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        offline={t('sh2.imph.offline')}
        failed={t('sh2.imph.loadFailed')}
      >
        {(batches) =>
          batches.length === 0 ? (
            <>
              <EmptyBox text={t('sh2.imph.empty')} hint={t('sh2.imph.emptyHint')} size={96} />
              {props.onOpenImport && (
                <Button
                  block
                  size="lg"
                  label={t('sh2.imph.goImport')}
                  disabled={!online}
                  onPress={props.onOpenImport}
                />
              )}
            </>
          ) : (
            batches.map((batch) => (
              <Receipt
                key={batch.id}
                batch={batch}
                undone={undone[batch.id]}
                disabled={!online || writes.busy}
                onUndo={() => writes.begin(() => setTarget(batch))}
              />
            ))
          )
        }
      </Listing>
      <Text style={textStyles.foot}>{t('sh2.imph.foot')}</Text>
    </Sheet>
  );
}
