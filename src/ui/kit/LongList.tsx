import { type ReactElement, useEffect, useRef } from 'react';
import { FlatList, type StyleProp, type ViewStyle } from 'react-native';
import { besideKeyboard } from '../../platform/keyboard';

export interface LongListProps<Item> {
  items: readonly Item[];
  /** What is listed: with another value the list stands at its top again. */
  subject: unknown;
  keyOf: (item: Item) => string;
  draw: (item: Item) => ReactElement;
  /** Scrolls with the items, before them. */
  head: ReactElement;
  /** After them. */
  foot: ReactElement;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A scroll area for any number of items, of which only those near the screen are drawn. */
export function LongList<Item>({
  items,
  subject,
  keyOf,
  draw,
  head,
  foot,
  contentStyle,
}: LongListProps<Item>) {
  const list = useRef<FlatList<Item>>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each subject
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [subject]);
  return (
    <FlatList
      ref={list}
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item }) => draw(item)}
      ListHeaderComponent={head}
      ListFooterComponent={foot}
      {...besideKeyboard}
      contentContainerStyle={contentStyle}
    />
  );
}
