/*
 * Holds the form state for changing one entry and shows around it what its status allows. The live
 * record decides on hints and buttons, while the fields work against a snapshot taken when the
 * page opened. Saving hands snapshot, form and startFrom to saveRecord, which can thereby move the
 * form onto a newer state of the entry. Whether the refund form or the void question is open is
 * kept in the screen's store, so it outlasts this page.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { besideKeyboard } from '../../../platform/keyboard';
import { Button } from '../../../ui/kit/Button';
import { fadedEdges } from '../../../ui/kit/fadedEdges';
import { LayerHeader } from '../../../ui/kit/LayerHeader';
import { restoreRecord } from '../../records';
import { TextAction } from '../TextAction';
import { useBusy, useCategories, useIsMine, useScreen, useScreenState } from '../useScreen';
import { Decision } from './Decision';
import { carriedOver, formOf } from './editForm';
import { MemberNote } from './MemberNote';
import { PageNote } from './PageNote';
import { PhotoStrip } from './PhotoStrip';
import { RecordFields } from './RecordFields';
import { RefundForm } from './RefundForm';
import { dayText, isEditable, isRefundable, isSettled, statusOf, titleWord } from './receiptFacts';
import { saveRecord } from './saveRecord';
import { styles } from './styles';
import { VoidQuestion } from './VoidQuestion';

/** The page on which an entry is changed. */
export function EditPage({ record }: { record: LedgerRecord }) {
  const t = useT();
  const screen = useScreen();
  const { store, openRecord, write } = screen;
  const { categories } = useCategories();
  const busy = useBusy();
  // Kept by id in the store that the receipt reads too, so a refund form opened on one page is
  // still open on the other.
  const refunding = useScreenState((state) => state.refundOpenId === record.id);
  const voiding = useScreenState((state) => state.voidAskedId === record.id);
  const isMine = useIsMine(record);
  // What the user changes is told from what stood here, whatever others make of the entry meanwhile.
  const [before, setBefore] = useState(record);
  // Built from the record on the first render only, so a refreshed record doesn't overwrite what
  // was typed. For the same reason another entry needs a newly mounted page, or the old form would
  // stay.
  const [form, setForm] = useState(() => formOf(record));
  // Taken from the live record, not from the snapshot, so that hints and buttons follow at once
  // when the entry is confirmed, voided or restored.
  const status = statusOf(record);
  // Separate from editable: an entry that is editable but not settled still shows its fields,
  // though locked and without the save action.
  const settled = isSettled(record);
  const editable = isEditable(record);

  // Moves the form onto a newer state of the entry, as after a save refused because somebody else
  // had changed it. The before given to carriedOver is still the old snapshot of this render,
  // since setBefore takes effect with the next one; carriedOver needs it to tell typed fields from
  // untouched ones. With 30 before, 31 typed and 35 newer, the form keeps 31 and the next save is
  // compared with 35.
  function startFrom(newer: LedgerRecord) {
    setBefore(newer);
    setForm((now) => carriedOver(now, before, newer));
  }

  return (
    <>
      <LayerHeader
        title={t('rec.edit')}
        subtitle={`${dayText(record)} · ${titleWord(record)}`}
        back={{ label: t('rec.back'), onPress: () => openRecord(record, 'view') }}
        right={
          editable &&
          settled && (
            <TextAction
              label={t(busy ? 'rec.saving' : 'rec.save')}
              disabled={busy}
              onPress={() => saveRecord(screen, before, form, categories, startFrom)}
            />
          )
        }
      />
      <PageNote />
      <ScrollView
        {...besideKeyboard}
        style={[styles.scroll, fadedEdges.foot]}
        contentContainerStyle={styles.content}
      >
        <View style={[styles.card, styles.form]}>
          {status === 'voided' && (
            <>
              <Text style={styles.hint}>{t('rec.voidedHint')}</Text>
              <Button
                variant="secondary"
                label={t(busy ? 'rec.restoring' : 'rec.restore')}
                disabled={busy}
                onPress={() => write(() => restoreRecord(record.id), 'rec.restoredMsg')}
              />
            </>
          )}
          {status === 'pending' && (
            <Text style={[styles.hint, styles.waiting]}>
              {t(isMine ? 'rec.pendingHint' : 'rec.pendingAsk')}
            </Text>
          )}
          <MemberNote record={record} />
          {editable ? (
            <>
              <PhotoStrip recordId={record.id} editable />
              <RecordFields
                record={before}
                form={form}
                change={(changes) => setForm((now) => ({ ...now, ...changes }))}
                disabled={busy || !settled}
              />
            </>
          ) : (
            // A voided one can be edited once it is restored, as said above.
            status !== 'voided' && <Text style={styles.hint}>{t('rec.noEdit')}</Text>
          )}
          {isRefundable(record) && refunding && <RefundForm record={record} />}
          {status === 'pending' && !isMine && <Decision record={record} />}
        </View>
        <View style={styles.links}>
          {isRefundable(record) && !refunding && (
            <TextAction
              label={t('rec.refundLink')}
              disabled={busy}
              onPress={() => store.setState({ refundOpenId: record.id })}
            />
          )}
          {status !== 'voided' && !voiding && (
            <TextAction
              label={t('rec.void')}
              tone="danger"
              disabled={busy}
              onPress={() => store.setState({ voidAskedId: record.id })}
            />
          )}
        </View>
      </ScrollView>
      {status !== 'voided' && voiding && (
        <View style={styles.foot}>
          <VoidQuestion record={record} cancelLabel={t('rec.cancel')} />
        </View>
      )}
    </>
  );
}
