/*
 * Shows what is remembered of the last 30 or 90 days in a sheet. The album is mounted only while
 * the sheet is visible, so closing it drops the range and the selection, and the next opening
 * starts with 30 days. Album reads the timeline and chooses between content, placeholders and
 * failure. Days derives the grid and the story from the answer and owns the selected day, which
 * the story and the grid set and the detail card shows.
 */
import { useMemo, useState } from 'react';
import { Text } from 'react-native';
import type { MemoryTimeline } from '../../../contract/memory';
import { dayStr, shortDay } from '../../core/dates';
import { isUnauthorized } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { fill, useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { Sheet } from '../../ui/kit/Sheet';
import { ChipField } from '../../ui/listing/ChipField';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Notices } from '../../ui/listing/Notices';
import { textStyles } from '../../ui/listing/textStyles';
import { Failure } from '../../ui/page/Failure';
import { themedStyles } from '../../ui/theme/tokens';
import { DayDetail } from './DayDetail';
import { buildTimelineGrid, buildTimelineStory, shiftDay } from './model';
import { Story, StoryPlaceholder } from './Story';
import { fetchTimeline } from './service';
import { GridPlaceholder, TimelineGrid } from './TimelineGrid';

interface TimelineSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What the assistant remembers of the last weeks, day by day. */
export const TimelineSheet = (props: TimelineSheetProps) => props.visible && <Album {...props} />;

const RANGES = [30, 90] as const;

function Album({ onClose, onUnauthorized }: TimelineSheetProps) {
  const t = useT();
  const [range, setRange] = useState<(typeof RANGES)[number]>(30);
  // The range is the input of the read, so picking another one asks the server anew.
  const { data, error, loading, reload } = useRead(read, { inputs: String(range) });
  // A failed read hides data that may still be at hand, so old days never stand beside the
  // failure.
  const shown = error ? undefined : data;

  // The 30 days are asked for without dates. For 90 the first day is 1 - 90 = -89 days from today,
  // since both ends count: 2026-12-17 leads back to 2026-09-19.
  async function read() {
    const today = dayStr(0);
    try {
      return await (range === 30
        ? fetchTimeline()
        : fetchTimeline(shiftDay(today, 1 - range), today));
    } catch (failure) {
      // Also an answer that nobody waits for any more tells that the login has ended.
      if (isUnauthorized(failure)) onUnauthorized?.();
      // Thrown on so that useRead learns of the failure; swallowed here, it would pass for a read
      // that succeeded with undefined.
      throw failure;
    }
  }

  // The range is the key of Days, so a new range mounts it afresh and the selection is chosen
  // again from the new days.
  return (
    <Sheet
      visible
      title={t('sh2.timeline.title')}
      subtitle={
        shown &&
        fill(t('sh2.timeline.sub'), {
          from: shortDay(shown.from),
          to: shortDay(shown.to),
          n: range,
        })
      }
      onClose={onClose}
      onBack
    >
      <Notices offline={t('sh2.timeline.offline')} />
      <ChipField
        choices={RANGES.map((days) => ({
          value: days,
          label: fill(t('sh2.timeline.range'), { n: days }),
        }))}
        value={range}
        onChange={setRange}
        disabled={loading}
      />
      {shown && <Days key={range} timeline={shown} range={range} />}
      {!shown && loading && (
        <>
          <StoryPlaceholder />
          <GridPlaceholder />
        </>
      )}
      {!loading && error && <Failure text={t('sh2.timeline.errorPage')} onRetry={reload} />}
    </Sheet>
  );
}

/**
 * Each row holds the label's key, the field of the summary and, where there is one, the key of the
 * unit. Rows without a unit leave behind undefined, and nothing is rendered after the number.
 */
const SUMMED = [
  ['sumTrace', 'active_days', 'sumDay'],
  ['sumBlank', 'silent_days', 'sumDay'],
  ['sumCards', 'cards'],
  ['sumFrag', 'fragments'],
] as const;

function Days({ timeline, range }: { timeline: MemoryTimeline; range: number }) {
  const t = useT();
  const { days, summary, to, note } = timeline;
  // Picking a day renders Days again but leaves the timeline untouched, so grid and story are not
  // rebuilt.
  const grid = useMemo(() => buildTimelineGrid(days), [days]);
  const story = useMemo(() => buildTimelineStory(timeline), [timeline]);
  // Evaluated on mount only: the day that equals to, otherwise the last one in the list, or
  // undefined when there are no days.
  const [selected, setSelected] = useState(
    () => (days.find(({ day }) => day === to) ?? days.at(-1))?.day,
  );
  const entry = days.find(({ day }) => day === selected);

  // Must stay below the hooks, which React requires to run in the same order on each render.
  if (summary.active_days === 0) {
    return <EmptyBox text={fill(t('sh2.timeline.empty'), { n: range })} />;
  }
  return (
    <>
      {story.length > 0 && <Story lines={story} onPick={setSelected} />}
      <Text style={textStyles.text}>
        {SUMMED.map(([before, count, behind], index) => (
          <Text key={count}>
            {(index > 0 ? ' · ' : '') + t(`sh2.timeline.${before}`)}
            <Text style={styles.count}>{summary[count] ?? 0}</Text>
            {behind && t(`sh2.timeline.${behind}`, summary[count])}
          </Text>
        ))}
      </Text>
      <TimelineGrid cells={grid} today={to} selected={selected} onPick={setSelected} />
      {entry && <DayDetail entry={entry} />}
      <Text style={textStyles.foot}>{serverText(note)}</Text>
    </>
  );
}

const styles = themedStyles((t) => ({
  count: { fontSize: t.font.md, fontVariant: ['tabular-nums'], color: t.text },
}));
