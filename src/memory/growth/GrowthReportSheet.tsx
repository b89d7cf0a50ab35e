/*
 * Shows one month's report at a time and lets the user switch the reports on or off and step
 * through the months. A ref holds the month to be asked for, while the screen is drawn from the
 * last answer, which carries its own month. Moving changes the ref and reloads; the effect brings
 * the ref back in line once an answer or a failure arrives. Flipping the switch saves it and then
 * changes the answer in place, without its sections. The inner component is mounted just while the
 * sheet is visible, so each opening starts at the current month.
 */
import { useEffect, useRef } from 'react';
import { Text } from 'react-native';
import type { GrowthSections } from '../../../contract/memory';
import { dayStr } from '../../core/dates';
import { isUnauthorized, messageOf } from '../../core/net/apiError';
import { useOnline } from '../../core/net/connection';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { MonthBar } from '../../ui/listing/MonthBar';
import { monthAfter } from '../../ui/listing/month';
import { SkeletonRows } from '../../ui/listing/SkeletonRows';
import { textStyles } from '../../ui/listing/textStyles';
import { Failure } from '../../ui/page/Failure';
import { OptinCard } from '../OptinCard';
import { Lines, Section } from './Section';
import { Sections } from './Sections';
import { fetchGrowthMonthly, fetchGrowthOptin, setGrowthOptin } from './service';

interface GrowthReportSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What the assistant reports on herself each month, for who wants it. */
export const GrowthReportSheet = (props: GrowthReportSheetProps) =>
  props.visible && <Report {...props} />;

/**
 * Gives a form like "2026-03". With the year first and the month in two digits, comparing such
 * texts with < and >= also compares them in time.
 */
const currentMonth = () => dayStr(0).slice(0, 7);

interface MonthReport {
  optin: boolean;
  month: string;
  /**
   * Missing while the reports are off, and also right after the switch was flipped, until the
   * month is read again.
   */
  sections?: GrowthSections;
}

function Report(props: GrowthReportSheetProps) {
  const t = useT();
  const online = useOnline();
  /** The month that is read next; what shows is always that of the last answer. */
  const wanted = useRef(currentMonth());
  const report = useSheetRead(read, props);
  const writes = useSheetWrites(props, t('ms.pmem.offlineLocked'));
  const { data, error, loading } = report;
  // After a month that didn't come, the one that shows is read on.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failure is the moment for it, too
  useEffect(() => {
    // Say 2026-03 shows and 2026-02 fails: the ref returns to 2026-03. Otherwise the next step
    // back would skip to 2026-01. A failure leaves data as it was, so watching data alone would
    // miss it.
    if (data) wanted.current = data.month;
  }, [data, error]);

  async function read(): Promise<MonthReport> {
    // Taken before the first await, so the answer is labelled with the month it was requested for
    // even if the ref changes meanwhile.
    const month = wanted.current;
    const { optin } = await fetchGrowthOptin();
    // With the reports off the month isn't requested at all, but it is kept for when they are
    // switched on.
    if (!optin) return { optin: false, month };
    const { sections } = await fetchGrowthMonthly(month);
    return { optin: true, month, sections };
  }

  const flip = (optin: boolean) =>
    writes.save(
      async () => {
        // A failure is thrown on by withoutWords, so the line below is reached just when the
        // server took the change.
        await setGrowthOptin(optin).catch(withoutWords);
        // Leaves sections out on purpose: whatever was read belongs to the former setting. While
        // the write is still busy, their absence shows as a skeleton and not as a failure.
        report.change(({ month }) => ({ optin, month }));
      },
      undefined,
      t('ms.growth.saveFailed'),
    );

  function move(months: 1 | -1) {
    // Changing a ref draws nothing, so the bar keeps the old month's name until the new report is
    // there.
    wanted.current = monthAfter(wanted.current, months);
    void report.reload();
  }

  // When a month fails, the older sections are held back, because an error passes undefined on to
  // MonthSections. Retrying reads the month whose name is showing, since the effect has already
  // reset the ref.
  return (
    <Sheet visible title={t('ms.growth.title')} onClose={props.onClose} onBack>
      <Text style={textStyles.text}>{t('ms.growth.intro')}</Text>
      <Listing
        // A month that didn't come is told in its place, below the name of the month.
        list={data?.optin ? { ...report, error: undefined } : report}
        tip={writes.tip}
        error={writes.error}
        offline={t('ms.growth.offline')}
      >
        {({ optin, month, sections }) => (
          <>
            <OptinCard
              label={t('ms.growth.toggle')}
              on={optin}
              locked={t('ms.pmem.offlineLocked')}
              saving={t('ms.growth.saving')}
              writes={writes}
              onFlip={() => flip(!optin)}
            />
            {optin ? (
              <>
                <MonthBar
                  label={monthLabel(t('ms.growth.monthLabel'), month)}
                  disabled={loading}
                  isLast={month >= currentMonth()}
                  onMove={move}
                />
                {loading || (!sections && writes.busy) ? (
                  <SkeletonRows />
                ) : (
                  <MonthSections
                    sections={error ? undefined : sections}
                    failure={error}
                    isOver={month < currentMonth()}
                    onRetry={report.reload}
                  />
                )}
              </>
            ) : (
              <>
                <Button
                  block
                  size="lg"
                  label={t(writes.busy ? 'ms.growth.saving' : 'ms.growth.optinBtn')}
                  loading={writes.busy}
                  disabled={!online}
                  onPress={() => void flip(true)}
                />
                <Section title={t('ms.growth.sampleTitle')}>
                  <Lines
                    lines={['sample1', 'sample2', 'sample3'].map((key) => t(`ms.growth.${key}`))}
                  />
                </Section>
                <Text style={textStyles.foot}>{t('ms.growth.offHint')}</Text>
              </>
            )}
          </>
        )}
      </Listing>
    </Sheet>
  );
}

/** The sheet has its own words for a switch that could not be flipped. */
function withoutWords(error: unknown) {
  // An expired login keeps its own error so that it can still be recognised further up. Any other
  // becomes an error with an empty message, which leaves the wording to the text given to
  // writes.save.
  throw isUnauthorized(error) ? error : new Error();
}

/**
 * "2026-03" fills in 2026 and 3, without the leading zero.
 */
const monthLabel = (text: string, month: string) =>
  fill(text, { y: month.slice(0, 4), m: Number(month.slice(5)) });

interface MonthSectionsProps {
  /** Missing when they could not be read. */
  sections: GrowthSections | undefined;
  /**
   * May be undefined even when sections are missing; the general text for a failed load stands in
   * then.
   */
  failure: Error | undefined;
  isOver: boolean;
  onRetry: () => void;
}

function MonthSections({ sections, failure, isOver, onRetry }: MonthSectionsProps) {
  const t = useT();
  if (!sections) {
    return <Failure text={messageOf(failure, t('ms.growth.loadFailed'))} onRetry={onRetry} />;
  }
  if (sections.has_data) return <Sections {...sections} />;
  // The month was read but holds nothing to tell. A month still running gets an extra sentence
  // saying so; a past one gets just the empty box and the foot.
  return (
    <>
      {!isOver && <Text style={textStyles.text}>{t('ms.growth.notFinished')}</Text>}
      <EmptyBox text={t('ms.growth.empty')} hint={t('ms.growth.emptyHint')} />
      <Text style={textStyles.foot}>{t('ms.growth.noNudge')}</Text>
    </>
  );
}
