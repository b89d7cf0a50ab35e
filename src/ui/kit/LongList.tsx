import type { ReactElement } from 'react';
import { FlatList, type StyleProp, type ViewStyle } from 'react-native';
import { besideKeyboard } from '../../platform/keyboard';

export interface LongListProps<Item> {
  items: readonly Item[];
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
  keyOf,
  draw,
  head,
  foot,
  contentStyle,
}: LongListProps<Item>) {
  return (
    <FlatList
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
