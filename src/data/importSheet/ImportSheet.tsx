/*
 * Leads the user through an import in one sheet: pick a file, look over its rows, confirm, watch
 * the progress, see the result. The picked bill lives in this sheet's state and the plan is
 * derived from it, while the run and its outcome come from useImport as running. What is drawn
 * follows from which of these are set, the furthest stage first. Importing and undoing both pass
 * through one question paper before anything is sent.
 */
import { useMemo, useState } from 'react';
import { Text } from 'react-native';
import { isUnauthorized, messageOf } from '../../core/net/apiError';
import { isOnline, useOnline } from '../../core/net/connection';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, t, useT } from '../../i18n/i18n';
import { getBook } from '../../ledger/book';
import { fetchCategories } from '../../ledger/categories';
import { fetchToday } from '../../ledger/summary';
import { pickBill } from '../../platform/billPicker';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { StitchBar } from '../../ui/kit/StitchBar';
import { AskPaper, type PaperQuestion } from '../../ui/listing/AskPaper';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { ErrLine } from '../../ui/page/ErrLine';
import { themedStyles } from '../../ui/theme/tokens';
import { type RevokeResult, revokeImportBatch } from '../imports';
import { type Bill, readBill } from './bill';
import { Done } from './Done';
import type { ImportProgress } from './importRows';
import { Preview, sourceLabel } from './Preview';
import { planImport } from './planImport';
import { Steps } from './Steps';
import { useImport } from './useImport';

interface ImportSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  onOpenRecords?: () => void;
}

/** Brings the bill of a payment app or a bank into the ledger. */
export function ImportSheet(props: ImportSheetProps) {
  // Called here and not in OpenSheet, which is unmounted when visible turns false. The run and its
  // outcome thus outlast a closed sheet, while the picked bill, the chosen rows and the undo
  // result are dropped.
  const work = useImport(props);
  return props.visible && <OpenSheet {...props} {...work} />;
}

type OpenSheetProps = ImportSheetProps & ReturnType<typeof useImport>;

function OpenSheet({ running, start, clear, ...props }: OpenSheetProps) {
  const t = useT();
  const online = useOnline();
  const writes = useSheetWrites(props);
  const { data: categories = [] } = useSheetRead(() => fetchCategories(true, getBook()), props);
  const { data: today } = useSheetRead(fetchToday, props);
  const [bill, setBill] = useState<Bill | null>(null);
  const [reading, setReading] = useState(false);
  const [error, setError] = useState('');
  const [asking, setAsking] = useState<'import' | 'undo' | null>(null);
  const [undone, setUndone] = useState<RevokeResult | null>(null);

  /** The rows that the user imports though they seem to be there already. */
  const [wanted, setWanted] = useState<ReadonlySet<number>>(new Set());

  // Derived, not stored: it is made anew when the categories arrive or the user toggles a row, so
  // the rows shown are the ones begin sends.
  const plan = useMemo(
    () => bill && planImport(bill, categories, wanted),
    [bill, categories, wanted],
  );
  const family = today?.family;
  // A limit matters only if someone else could confirm. With one member it is null whatever the
  // amount; with two and a limit of 100 it is 100.
  const threshold = family && family.member_count > 1 ? family.large_amount_threshold : null;
  const outcome = running?.outcome;

  async function pick() {
    // Asks for the state at the moment of the press, which may be newer than the rendered one.
    if (!isOnline()) return setError(t('sh2.import.offline'));
    // Everything of the previous bill goes first. Row indexes in wanted would otherwise point at
    // rows of the new file.
    setError('');
    setBill(null);
    setWanted(new Set());
    setReading(true);
    try {
      const file = await pickBill();
      const read = file && (await readBill(file));
      // A closed picker gives null and passes both branches in silence, back to the first step. A
      // file that was read but has no rows says why as an error.
      if (read?.rows.length) setBill(read);
      else if (read) setError(nothingIn(read));
    } catch (failure) {
      // The end of the login is the host's matter, so no error line is set for it here.
      if (isUnauthorized(failure)) props.onUnauthorized?.();
      else setError(messageOf(failure, t('sh2.import.readFail')));
    }
    // Reached after a failure too, since the catch rethrows nothing; otherwise the button would
    // keep loading.
    setReading(false);
  }

  const want = (index: number) =>
    setWanted((now) => {
      // React and the memo above compare by identity, so the set is copied, not changed. delete
      // returns false for an index that wasn't in it, which is then added: the same call turns a
      // row on and off.
      const next = new Set(now);
      if (!next.delete(index)) next.add(index);
      return next;
    });

  // Closes the question and forgets the last undo, which would otherwise appear under the new
  // outcome. The promise isn't awaited, as progress and outcome come back through running.
  function begin() {
    if (!bill || !plan) return;
    setAsking(null);
    setUndone(null);
    void start(plan.rows, bill.fileName);
  }

  const undo = (batchId: number) =>
    void writes.save(
      async () => {
        // Both lines wait for the server. If the call rejects, the question stays open for another
        // try; if some records couldn't be undone, it resolves with bad above 0 and Done shows
        // that.
        setUndone(await revokeImportBatch(batchId));
        setAsking(null);
      },
      undefined,
      t('sh2.import.revokeFailed'),
    );

  // The outcome and the bill must both go: with the bill left, the sheet would fall back to its
  // preview and not to the first step.
  function again() {
    clear();
    setBill(null);
    setError('');
  }

  const question: PaperQuestion | null =
    asking === 'undo' && outcome?.batchId
      ? {
          title: t('sh2.import.revokeOpen'),
          body: fill(t('sh2.import.revokeAsk'), { n: outcome.added }),
          cancel: t('sh2.import.revokeCancel'),
          save: t('sh2.import.revokeConfirm'),
          saving: t('sh2.import.revoking'),
          // The check for a batch above doesn't narrow the type inside this later call; Number
          // settles it.
          onSave: () => undo(Number(outcome.batchId)),
          disabled: !online,
        }
      : asking && {
          title: fill(t('sh2.import.confirmAsk'), { n: plan?.rows.length ?? 0 }),
          body: `${t('sh2.import.confirmBody')}\n${t('sh2.import.confirmUndo')}`,
          cancel: t('sh2.import.cancel'),
          save: t('sh2.import.confirmImport'),
          onSave: begin,
          harmless: true,
          disabled: !online,
        };

  function ask(about: 'import' | 'undo') {
    // Both questions share one writes, so an error from an earlier try is wiped before the next
    // one opens.
    writes.setError('');
    setAsking(about);
  }

  // The order of the branches counts. A finished run still has running and bill set, so outcome is
  // asked for first, then running, then the bill.
  return (
    <Sheet
      visible
      title={t('sh2.import.title')}
      subtitle={t('sh2.import.sub')}
      onBack
      onClose={props.onClose}
      overlay={<AskPaper question={question} writes={writes} onCancel={() => setAsking(null)} />}
    >
      {!online && <Banner tone="warn" text={t('sh2.import.offline')} />}
      <Steps now={running ? 3 : bill ? 2 : 1} />
      {error !== '' && <ErrLine text={error} onRetry={pick} />}
      {outcome ? (
        <Done
          outcome={outcome}
          undone={undone}
          onOpenRecords={props.onOpenRecords}
          onUndo={() => ask('undo')}
          onAgain={again}
        />
      ) : running ? (
        <Progress {...running.progress} />
      ) : bill && plan ? (
        <Preview
          bill={bill}
          plan={plan}
          wanted={wanted}
          onWant={want}
          categories={categories}
          threshold={threshold ?? null}
          onStart={() => ask('import')}
        />
      ) : (
        <Card style={styles.card}>
          <Text style={styles.text}>{t('sh2.import.step1Line1')}</Text>
          <Text style={styles.text}>{t('sh2.import.step1Line2')}</Text>
          <Button
            block
            size="lg"
            label={t(reading ? 'sh2.import.reading' : 'sh2.import.pickFile')}
            loading={reading}
            disabled={!online}
            onPress={pick}
          />
        </Card>
      )}
      <Text style={textStyles.foot}>{t('sh2.import.foot')}</Text>
    </Sheet>
  );
}

/** Why nothing can be taken from a bill. */
function nothingIn({ error, skipped, ...bill }: Bill): string {
  // With a header found, the text instead names the kind of bill and how many rows were skipped. A
  // row with direction "/" and one with amount 0 give 1 without direction, 0 closed and 1 invalid.
  if (error) return t('sh2.import.noHeader');
  return [
    t('sh2.import.headerOkPrefix'),
    sourceLabel(bill),
    t('sh2.import.headerOkMid1'),
    skipped.direction,
    t('sh2.import.headerOkMid2'),
    skipped.closed,
    t('sh2.import.headerOkMid3'),
    skipped.invalid,
    t('sh2.import.headerOkTail'),
  ].join('');
}

/**
 * The total is at least 1, since the preview's button is disabled without rows, so the division
 * holds. 125 of 500 gives 25.
 */
function Progress({ done, total, failed }: ImportProgress) {
  const t = useT();
  return (
    <Card style={styles.card}>
      <Text style={styles.text}>
        {fill(t('sh2.import.progressLine'), { done, total, n: failed })}
      </Text>
      <StitchBar value={(done / total) * 100} mode="length" track />
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.text },
}));
