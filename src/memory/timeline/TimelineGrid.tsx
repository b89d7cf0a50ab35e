/*
 * Lays days out as a calendar of seven columns, each day filled with color according to its
 * intensity, with a legend below and a placeholder of the same shape. The grid works out no
 * weekdays itself: the nulls at the front of cells push the first day under its heading, and
 * wrapping after seven cells does the rest. Today and the selected day are found by comparing
 * dates as text, and a press only reports the day to the caller, which passes the new selection
 * back in.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { TimelineDay } from '../../../contract/memory';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Weekdays } from '../../ui/listing/Weekdays';
import { themedStyles } from '../../ui/theme/tokens';

interface TimelineGridProps {
  /** Null for the weekdays before the first day. */
  cells: readonly (TimelineDay | null)[];
  /**
   * Compared as text with entry.day, so it needs the same date format; a date outside the cells
   * marks nothing.
   */
  today: string;
  selected: string | undefined;
  onPick: (day: string) => void;
}

/**
 * Six rows of seven. The number is fixed because the placeholder is given no days to count.
 */
const PLACEHOLDERS = Array.from({ length: 42 }, (_, cell) => cell);

/** From here on a number reads better in the color that stands on the fill. */
const STRONG = 0.8;

/** How strongly a day is coloured that is remembered so vividly. */
const fillOf = (intensity: number) => 0.15 + 0.85 * intensity;

/** Days in weeks, each as strongly coloured as it is remembered. */
export function TimelineGrid({ cells, today, selected, onPick }: TimelineGridProps) {
  const t = useT();
  // Fixed samples that are not computed with fillOf. Opacity 0 doubles as the sign of a silent day
  // and gives its swatch the dashed border.
  const legend = [
    { label: 'legendDeep', opacity: 0.95 },
    { label: 'legendLight', opacity: 0.3 },
    { label: 'legendEmpty', opacity: 0 },
  ];
  return (
    <View>
      <View style={styles.grid}>
        <Weekdays />
        {cells.map((entry, index) =>
          entry ? (
            <Day
              key={entry.day}
              entry={entry}
              isToday={entry.day === today}
              selected={entry.day === selected}
              onPress={() => onPick(entry.day)}
            />
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
            <View key={index} style={styles.cell} />
          ),
        )}
      </View>
      <View style={styles.legend}>
        {legend.map(({ label, opacity }) => (
          <View key={label} style={styles.legendPart}>
            <View style={[styles.swatch, opacity === 0 && styles.silent]}>
              <View style={[styles.fill, styles.square, { opacity }]} />
            </View>
            <Text style={styles.legendText}>{t(`sh2.timeline.${label}`)}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

interface DayProps {
  entry: TimelineDay;
  isToday: boolean;
  selected: boolean;
  onPress: () => void;
}

/**
 * The order of the styles decides here. On the face, today comes last, so its solid border wins
 * over the dashed one of a silent day and the transparent one of a selected day. On the number,
 * onFill comes last and overrides even the color of today. Number() drops the leading zero, so
 * '2026-03-05' shows 5.
 */
function Day({ entry, isToday, selected, onPress }: DayProps) {
  const { day, silent, intensity } = entry;
  // A remembered day never goes below 0.15, so even intensity 0 stays distinct from a silent day.
  // Intensity 0.9 gives 0.15 + 0.765 = 0.915, which is above STRONG, so the number takes the color
  // meant for the fill. Selecting that day sets the opacity to 0, and the number returns to its
  // normal color on the raised face.
  const opacity = silent || selected ? 0 : fillOf(intensity);
  return (
    <PressableScale
      accessibilityLabel={day}
      accessibilityState={{ selected }}
      onPress={onPress}
      ripple={false}
      style={[styles.cell, styles.day]}
    >
      <View
        style={[
          styles.face,
          silent && styles.silent,
          selected && styles.selected,
          isToday && styles.today,
        ]}
      >
        <View style={[styles.fill, { opacity }]} />
        <Text
          style={[
            styles.number,
            silent ? styles.muted : styles.kept,
            isToday && styles.todayNumber,
            opacity > STRONG && styles.onFill,
          ]}
        >
          {Number(day.slice(-2))}
        </Text>
      </View>
    </PressableScale>
  );
}

/** Grey shapes in the place of the days. */
export const GridPlaceholder = () => (
  <View style={styles.grid}>
    <Weekdays />
    {PLACEHOLDERS.map((cell) => (
      <View key={cell} style={[styles.cell, styles.day]}>
        <View style={[styles.face, styles.placeholder]} />
      </View>
    ))}
  </View>
);

/**
 * Seven cells of 100 / 7 percent make a row. The face has a border even when it is transparent, so
 * marking today does not shift the number. The fill is a separate layer under the number, because
 * an opacity on the face itself would fade the number as well.
 */
const styles = themedStyles((t) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 7}%` },
  day: { height: 48, alignItems: 'center', justifyContent: 'center' },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderWidth: 1.5,
    borderColor: 'transparent',
    borderRadius: 12,
  },
  silent: { borderWidth: 1, borderStyle: 'dashed', borderColor: t.stitch },
  selected: { borderColor: 'transparent', backgroundColor: t.card, ...t.elevation.raised },
  today: { borderWidth: 1.5, borderStyle: 'solid', borderColor: t.expense },
  fill: { ...StyleSheet.absoluteFill, borderRadius: 10, backgroundColor: t.primary },
  number: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  kept: { fontWeight: t.weight.semibold },
  muted: { color: t.textSub },
  onFill: { color: t.onColor },
  todayNumber: { color: t.expense },
  placeholder: { backgroundColor: t.skeleton },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: t.space.lg,
    paddingTop: t.space.sm,
  },
  legendPart: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  swatch: { width: 14, height: 14, borderRadius: 4, overflow: 'hidden' },
  square: { borderRadius: 4 },
  legendText: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
}));
