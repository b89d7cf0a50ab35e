/*
 * Draws a column of hour lines and lays the items over it as blocks. All the arithmetic comes from
 * layOut, which turns minutes into points; here those points only become absolute positions,
 * shifted by half a label so that blocks and lines agree. The lines are drawn first, so the blocks
 * cover them where they meet.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { fmt, layOut, type TimelineItem } from './timeline';

interface ScheduleTimelineProps {
  /**
   * May come in any order, as layOut sorts a copy by start.
   */
  items: readonly TimelineItem[];
  /** Shown when there are none. */
  emptyText: string;
  /** In points. */
  hourHeight?: number;
}

/** The things of a day on a scale of hours. */
export function ScheduleTimeline({ items, emptyText, hourHeight = 44 }: ScheduleTimelineProps) {
  const { palette } = useTheme();
  // Has to come before layOut, which takes the earliest and latest of the items and has no finite
  // scale without one. The hook above stays ahead of this return, so it runs at every render.
  if (items.length === 0) return <Text style={styles.empty}>{emptyText}</Text>;
  // With 44 points an hour, a lone item at 09:00 gives lines from 08:00 to 16:00, a y of 44 and a
  // height of 352.
  const { lines, blocks, height } = layOut(items, hourHeight);
  // The extra label height makes room for the last label: its line starts at 352 and ends at 368.
  // A block with a y of 44 gets a top of 52, the middle of the label that starts at 44.
  return (
    <View style={[styles.scale, { height: height + LABEL }]}>
      {lines.map((label, index) => (
        <View key={label} aria-hidden style={[styles.line, { top: index * hourHeight }]}>
          <Text style={styles.hour}>{label}</Text>
          <View style={styles.rule} />
        </View>
      ))}
      {blocks.map(({ item, y, height: tall }, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: two things may have the same time and name
          key={index}
          style={[
            styles.block,
            { top: y + LABEL / 2, height: tall },
            item.pending ? styles.pending : { backgroundColor: palette.primarySoft },
          ]}
        >
          <View
            style={[styles.edge, { backgroundColor: palette.primary }, item.warn && styles.warned]}
          />
          <Text style={styles.time}>{`${item.day ?? ''} ${fmt(item.start)}`.trim()}</Text>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.title}>
              {item.title}
            </Text>
            {item.warn && <Text style={styles.warning}>{item.warn}</Text>}
          </View>
        </View>
      ))}
    </View>
  );
}

/** The height of an hour's label, through whose middle its line goes. */
const LABEL = 16;

/**
 * Blocks start at 52, just right of the 48 that the hour labels take, so they never cover the
 * hours. A line is as tall as its label and centres its rule, which is what the half-label shift
 * of the blocks relies on.
 */
const styles = themedStyles((t) => ({
  empty: { fontSize: t.font.base, color: t.textSub },
  scale: { position: 'relative' },
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: LABEL,
  },
  hour: {
    width: 48,
    fontFamily: t.font.mono,
    fontSize: t.font.xs,
    lineHeight: LABEL,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  rule: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: t.line },
  block: {
    position: 'absolute',
    left: 52,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingRight: t.space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: t.radius,
    overflow: 'hidden',
  },
  pending: { borderStyle: 'dashed', backgroundColor: t.primarySoft },
  edge: { width: 3, alignSelf: 'stretch' },
  warned: { backgroundColor: t.expense },
  time: {
    fontFamily: t.font.mono,
    fontSize: t.font.xs,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  texts: { flex: 1 },
  title: { fontSize: t.font.sm, lineHeight: 18, color: t.text },
  warning: { fontSize: t.font.xs, lineHeight: 16, color: t.expense },
}));
