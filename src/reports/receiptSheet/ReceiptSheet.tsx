/*
 * Shows a receipt for one entry or a statement for the month and saves the paper as a picture. Two
 * reads start when the sheet opens, one for both lists of entries and one for the totals, so
 * failed totals don't hide the lines. Mode and pick decide which paper is mounted; both papers
 * fill the same ref, and save takes its picture from there.
 */
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { fetchRecords } from '../../ledger/records';
import { fetchToday } from '../../ledger/summary';
import { hasAlbum, pictureOf, saveImageToAlbum } from '../../platform/viewPicture';
import { Button } from '../../ui/kit/Button';
import { EmptyState } from '../../ui/kit/EmptyState';
import { Sheet } from '../../ui/kit/Sheet';
import { Banner } from '../../ui/listing/Banner';
import { Listing } from '../../ui/listing/Listing';
import { daysOf, thisMonth } from '../../ui/listing/month';
import { SecureNote } from '../../ui/listing/SecureNote';
import { textStyles } from '../../ui/listing/textStyles';
import { Tabs } from '../../ui/page/Tabs';
import { themedStyles } from '../../ui/theme/tokens';
import { EntryPicker } from './EntryPicker';
import { Receipt } from './Receipt';
import { MOST_LINES, Statement } from './Statement';

interface ReceiptSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  /**
   * Offered under a statement that has reached MOST_LINES.
   */
  onOpenExport: () => void;
  onGoAdd: () => void;
}

/**
 * How many entries the picker offers, and the first of them is printed until another is picked.
 */
const LATEST = 10;
/** A second tap so soon wants no second picture. */
const AGAIN_MS = 1200;

/** Prints an entry, or the month, on paper that can be kept as a picture. */
export const ReceiptSheet = (props: ReceiptSheetProps) => props.visible && <Printer {...props} />;

/**
 * Both lists come as one result: if either request fails, the whole read fails. The days are
 * returned with them, so the range printed on the statement is the one that was asked for, even if
 * the month turns while the sheet is open.
 */
async function readEntries() {
  const days = daysOf(thisMonth());
  const [latest, ofMonth] = await Promise.all([
    fetchRecords({ pageSize: LATEST }),
    fetchRecords({ ...days, pageSize: MOST_LINES }),
  ]);
  return { days, latest: latest.list, ofMonth: ofMonth.list };
}

/**
 * Mounted only while the sheet is visible, so each opening reads afresh and starts with the latest
 * entry, no pick and no message.
 */
function Printer({ onClose, onUnauthorized, onOpenExport, onGoAdd }: ReceiptSheetProps) {
  const t = useT();
  const entries = useRead(readEntries, { onUnauthorized });
  // Read at the same time as the entries, so that they belong together on the paper.
  const totals = useRead(fetchToday, { onUnauthorized });
  const [mode, setMode] = useState<'one' | 'month'>('one');
  // Null stands for the latest entry, which is looked up while rendering and so follows a new
  // read.
  const [picked, setPicked] = useState<LedgerRecord | null>(null);
  const [picking, setPicking] = useState(false);
  // Points to the Paper now shown. Receipt and Statement are never mounted together, so one ref
  // serves both.
  const paper = useRef<View>(null);
  const saving = useWrites();
  const [saved, setSaved] = useState(false);
  // When the last save succeeded. A ref, because nothing on screen depends on it; the 0 lets the
  // first tap through.
  const savedAt = useRef(0);

  // Changing the tab drops the pick, so coming back shows the latest entry again.
  function show(next: typeof mode) {
    setMode(next);
    setPicked(null);
  }

  // Takes the picture of the mounted paper and stores it. The old success message goes first, so
  // it can't stand beside a new failure.
  function save() {
    // Counted from the end of the last success: a tap 800 ms after it is dropped, one after 1200
    // ms saves again.
    if (Date.now() - savedAt.current < AGAIN_MS) return;
    setSaved(false);
    void saving.write(async () => {
      // The picture must be finished before it can be stored; if either step throws, the two lines
      // below are skipped.
      await saveImageToAlbum(await pictureOf(paper));
      // Set on success alone, so a failed save can be tried again at once.
      savedAt.current = Date.now();
      setSaved(true);
    }, t('sh2.receipt.saveFail'));
  }

  // What the receipt prints and the picker marks; undefined while nothing is read or when there
  // are no entries.
  const record = picked ?? entries.data?.latest[0];
  return (
    <Sheet
      visible
      title={t('sh2.receipt.title')}
      subtitle={t(hasAlbum ? 'sh2.receipt.sub' : 'sh2.receipt.subPicture')}
      onClose={onClose}
      onBack
      overlay={
        <EntryPicker
          open={picking}
          entries={entries.data?.latest ?? []}
          picked={record?.id}
          onPick={setPicked}
          onClose={() => setPicking(false)}
        />
      }
    >
      <Tabs
        choices={[
          { value: 'one', label: t('sh2.receipt.modeOne') },
          { value: 'month', label: t('sh2.receipt.modeMonth') },
        ]}
        value={mode}
        onChange={show}
      />
      <Listing
        list={entries}
        offline={t('sh2.receipt.offline')}
        waiting={<View style={styles.waiting} />}
      >
        {({ days, latest, ofMonth }) => {
          // Judged for the current tab: the month may be empty while an older entry can still be
          // printed.
          const isEmpty = mode === 'one' ? !record : ofMonth.length === 0;
          if (isEmpty) {
            return (
              <EmptyState
                inline
                title={t(mode === 'one' ? 'sh2.receipt.emptyOne' : 'sh2.receipt.emptyMonth')}
                body={mode === 'one' ? t('sh2.receipt.emptyHint') : undefined}
                actionLabel={t('sh2.receipt.goAdd')}
                onAction={onGoAdd}
              />
            );
          }
          // From here on the current tab has something to print, so the ref has a paper by the
          // time the save button can be pressed. When entries carries an error that button is left
          // out.
          return (
            <>
              <SecureNote text={t('sh2.receipt.secureNote')} />
              {mode === 'one' && latest.length > 1 && (
                <Button
                  variant="ghost"
                  size="sm"
                  flush="right"
                  label={t('sh2.receipt.pickOpen')}
                  accessibilityLabel={t('sh2.receipt.pickTitle')}
                  onPress={() => setPicking(true)}
                  style={styles.pick}
                />
              )}
              {mode === 'one' && record ? (
                <Receipt ref={paper} record={record} />
              ) : (
                <Statement ref={paper} records={ofMonth} {...days} totals={totals} />
              )}
              {mode === 'month' && ofMonth.length >= MOST_LINES && (
                <Button
                  variant="secondary"
                  size="sm"
                  label={t('sh2.receipt.exportFull')}
                  onPress={onOpenExport}
                />
              )}
              {!entries.error && (
                <Button
                  block
                  size="lg"
                  label={t(
                    saving.busy
                      ? 'sh2.receipt.saving'
                      : hasAlbum
                        ? 'sh2.receipt.saveAlbum'
                        : 'sh2.receipt.savePicture',
                  )}
                  loading={saving.busy}
                  onPress={save}
                />
              )}
              {saved && (
                <Banner
                  tone="ok"
                  text={t(hasAlbum ? 'sh2.receipt.savedAlbum' : 'sh2.receipt.savedPicture')}
                />
              )}
              {saving.note !== '' && <Banner tone="danger" text={saving.note} />}
            </>
          );
        }}
      </Listing>
      <Text style={textStyles.foot}>{t('sh2.receipt.foot')}</Text>
    </Sheet>
  );
}

/**
 * The waiting box holds a place of 320 for the paper until the entries arrive.
 */
const styles = themedStyles((t) => ({
  waiting: { height: 320, borderRadius: t.radius, backgroundColor: t.card },
  pick: { alignSelf: 'flex-end' },
}));
