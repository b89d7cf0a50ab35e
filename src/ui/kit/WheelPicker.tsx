import { useCallback, useEffect, useRef } from 'react';
import { type AccessibilityActionEvent, ScrollView, StyleSheet, Text, View } from 'react-native';
import { themedStyles } from '../theme/tokens';
import { rowSnap, wheelScroll } from './wheelScroll';

interface WheelPickerProps {
  /** The texts of the rows, each of them once. */
  items: readonly string[];
  value: string;
  /** Receives the row at which a scroll of the user came to rest. */
  onChange: (value: string) => void;
  width?: number;
  itemHeight?: number;
  /** An odd number of rows in view. */
  visibleCount?: number;
  accessibilityLabel?: string;
}

/** A column of texts that is scrolled until the wanted one stands in the middle. */
export function WheelPicker({
  items,
  value,
  onChange,
  width = 96,
  itemHeight = 40,
  visibleCount = 5,
  accessibilityLabel,
}: WheelPickerProps) {
  const column = useRef<ScrollView>(null);
  const row = Math.max(items.indexOf(value), 0);
  /** The row that the column last came to by the user's hand or by ours; null before it is laid out. */
  const reached = useRef<number | null>(null);

  const jump = useCallback(
    (to: number) => {
      reached.current = to;
      column.current?.scrollTo({ y: to * itemHeight, animated: false });
    },
    [itemHeight],
  );

  useEffect(() => {
    if (reached.current !== null && reached.current !== row) jump(row);
  }, [row, jump]);

  function startAtValue() {
    if (reached.current === null) jump(row);
  }

  function settle(offset: number) {
    const to = Math.min(Math.max(Math.round(offset / itemHeight), 0), items.length - 1);
    const item = items[to];
    if (item === undefined || item === value) return;
    reached.current = to;
    onChange(item);
  }

  function step({ nativeEvent }: AccessibilityActionEvent) {
    const item = items[row + (nativeEvent.actionName === 'increment' ? 1 : -1)];
    if (item !== undefined) onChange(item);
  }

  const padding = (itemHeight * (visibleCount - 1)) / 2;
  return (
    <View style={{ width, height: itemHeight * visibleCount }}>
      <View style={[styles.band, { top: padding, height: itemHeight }]} />
      <ScrollView
        {...wheelScroll(itemHeight, settle)}
        ref={column}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        accessibilityLabel={accessibilityLabel}
        accessibilityRole="adjustable"
        accessibilityValue={{ min: 1, max: items.length, now: row + 1, text: value }}
        contentContainerStyle={{ paddingVertical: padding }}
        focusable
        onAccessibilityAction={step}
        onLayout={startAtValue}
        showsVerticalScrollIndicator={false}
      >
        {items.map((item) => (
          <View key={item} style={[styles.row, { height: itemHeight }, rowSnap]}>
            <Text numberOfLines={1} style={[styles.text, item === value && styles.chosen]}>
              {item}
            </Text>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = themedStyles((t) => ({
  band: {
    position: 'absolute',
    left: 4,
    right: 4,
    borderRadius: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    backgroundColor: t.pressBg,
    pointerEvents: 'none',
  },
  row: { justifyContent: 'center' },
  text: {
    textAlign: 'center',
    fontSize: t.font.md,
    fontVariant: ['tabular-nums'],
    color: t.textMuted,
  },
  chosen: { fontWeight: t.weight.semibold, color: t.text },
}));
