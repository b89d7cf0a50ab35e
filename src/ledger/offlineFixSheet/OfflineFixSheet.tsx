/*
 * Shows the entries of the offline queue that the server refused and lets the user send each with
 * a category or drop it. The list is read from the queue when the sheet opens and is local state
 * from then on, which a send or a drop updates beside the queue. Both run through `writes`, and a
 * drop is asked about first. The categories are read separately, so the cards can show before
 * those arrive.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import type { Category } from '../../../contract/ledger';
import { useOnline } from '../../core/net/connection';
import { useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper } from '../../ui/listing/AskPaper';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { fetchCategories } from '../categories';
import { removeByKey } from '../queue';
import { StuckCard } from './StuckCard';
import { readStuck, type StuckEntry, sendWith } from './stuckEntries';

interface OfflineFixSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** Mends entries that the server refused: each gets a category, or is dropped. */
export const OfflineFixSheet = (props: OfflineFixSheetProps) =>
  props.visible && <OpenSheet {...props} />;

/**
 * Mounted only while the sheet is visible, so each opening starts with fresh state and reads the
 * queue anew.
 */
function OpenSheet({ onClose, onChanged }: OfflineFixSheetProps) {
  const t = useT();
  const online = useOnline();
  const categories = useRead(() => fetchCategories());
  // The login is minded by the home, which sends the queue as well.
  const writes = useSheetWrites({ onChanged });
  // Null until the queue is read, which differs from an empty list: till then neither the closing
  // line nor the button shows.
  const [entries, setEntries] = useState<StuckEntry[] | null>(null);
  const [onTheWay, setOnTheWay] = useState(0);
  const [sendingKey, setSendingKey] = useState<string | null>(null);
  const [dropping, setDropping] = useState<StuckEntry | null>(null);
  const [dropped, setDropped] = useState(false);

  // Read once: what is mended stays in view until the sheet closes.
  useEffect(() => {
    void readStuck().then((stuck) => {
      setEntries(stuck.entries);
      setOnTheWay(stuck.onTheWay);
    });
  }, []);

  // Works on the list as it is at that moment, not as it was rendered: a send changes its entry
  // twice, with an await between.
  const change = (key: string, changes: Partial<StuckEntry>) =>
    setEntries(
      (now) => now?.map((entry) => (entry.key === key ? { ...entry, ...changes } : entry)) ?? null,
    );

  async function send({ key }: StuckEntry, category: Category) {
    setSendingKey(key);
    change(key, { error: '' });
    await writes.save(async () => {
      // Null means stored. An empty text means that the entry still waits but no reason is known,
      // and it gets the general line instead.
      const refusal = await sendWith(key, category.id);
      if (refusal === null) change(key, { sentAs: category.name });
      else change(key, { error: refusal || t('ms.off.still') });
    });
    setSendingKey(null);
  }

  const drop = ({ key }: StuckEntry) =>
    writes.save(async () => {
      // Out of the queue first, then out of view. A dropped entry leaves the list, whereas a sent
      // one stays in it with its `sentAs`.
      await removeByKey(key);
      setDropping(null);
      setDropped(true);
      setEntries((now) => now?.filter((entry) => entry.key !== key) ?? null);
    });

  // True for an empty list as well, since `every` holds there, but false while the list is unread.
  // Of two entries, one sent and one dropped, only the sent one is left, so this is true.
  const done = entries?.every(({ sentAs }) => sentAs !== null) ?? false;
  // A drop outranks the rest: after one entry sent and one dropped, the line tells of the drop.
  // The line for an empty list is left for a sheet that found nothing to mend.
  const lastLine = dropped
    ? 'ms.off.droppedLine'
    : entries?.length
      ? 'ms.off.allDone'
      : 'ms.off.empty';

  return (
    <Sheet
      visible
      title={t('ms.off.title')}
      subtitle={t('ms.off.subtitle')}
      onBack
      onClose={onClose}
      overlay={
        <AskPaper
          question={
            dropping && {
              title: t('ms.off.deleteTitle'),
              body: t('ms.off.deleteMsg'),
              cancel: t('ms.off.deleteKeep'),
              save: t('ms.off.deleteConfirm'),
              onSave: () => drop(dropping),
            }
          }
          writes={writes}
          onCancel={() => setDropping(null)}
        />
      }
    >
      {!online && <Banner tone="warn" text={t('ms.off.offline')} />}
      {entries && entries.length > 0 && (
        <Text style={textStyles.text}>
          {t('ms.off.summary')}
          {onTheWay > 0 && ` ${fill(t('ms.off.queueLine'), { n: onTheWay })}`}
        </Text>
      )}
      {entries?.map((entry) => (
        <StuckCard
          key={entry.key}
          entry={entry}
          categories={categories.data ?? []}
          failed={categories.error !== undefined}
          sending={entry.key === sendingKey}
          busy={writes.busy}
          onPick={(category) => send(entry, category)}
          onDrop={() => writes.begin(() => setDropping(entry))}
        />
      ))}
      {entries && (done || dropped) && <Text style={textStyles.foot}>{t(lastLine)}</Text>}
      {entries && (
        <Button
          block
          size="lg"
          variant={done ? 'primary' : 'ghost'}
          label={t(done ? 'ms.off.ok' : 'ms.off.keep')}
          onPress={onClose}
        />
      )}
    </Sheet>
  );
}
