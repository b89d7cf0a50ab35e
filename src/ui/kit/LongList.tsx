import { type ReactElement, useEffect, useMemo, useRef } from 'react';
import { FlatList, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { besideKeyboard } from '../../platform/keyboard';

export interface LongListProps<Item> {
  items: readonly Item[];
  /** What is listed: with another value the list stands where it begins again. */
  subject: unknown;
  /**
   * The list begins at its end, like a talk: it stands there at first, stays there while more comes, and
   * comes back when `subject` changes.
   */
  fromEnd?: boolean;
  keyOf: (item: Item) => string;
  draw: (item: Item) => ReactElement;
  /** Scrolls with the items, before them. */
  head?: ReactElement | undefined;
  /** After them. */
  foot?: ReactElement;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A scroll area for any number of items, of which only those near the screen are drawn. */
export function LongList<Item>({
  items,
  subject,
  fromEnd = false,
  keyOf,
  draw,
  head,
  foot,
  contentStyle,
}: LongListProps<Item>) {
  const list = useRef<FlatList<Item>>(null);
  // An inverted list draws its first item at the foot, and begins there.
  const data = useMemo(() => (fromEnd ? [...items].reverse() : items), [items, fromEnd]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each subject
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: fromEnd }), [subject]);
  return (
    <FlatList
      ref={list}
      data={data}
      inverted={fromEnd}
      keyExtractor={keyOf}
      renderItem={({ item }) => draw(item)}
      ListHeaderComponent={fromEnd ? foot : head}
      ListFooterComponent={fromEnd ? head : foot}
      {...besideKeyboard}
      contentContainerStyle={[fromEnd && styles.fromEnd, contentStyle]}
    />
  );
}

const styles = StyleSheet.create({
  // Few items stand at the top all the same.
  fromEnd: { flexGrow: 1, justifyContent: 'flex-end' },
});
