import { Fragment, type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import type { LongListProps } from './LongList';

/** So many items are drawn and dropped together. */
const BATCH = 16;
/** Batches drawn at once when the list opens; the others follow when the browser has placed these. */
const FIRST = 2;
/** Of one item that has never been drawn. */
const ROUGH_HEIGHT = 60;
/** How far off the screen a batch may be and still be drawn, as parts of the list's own height. */
const MARGIN = '150% 0px';

// The browser itself tells which batches come near; nothing runs while the list scrolls.
export function LongList<Item>({
  items,
  keyOf,
  draw,
  head,
  foot,
  contentStyle,
}: LongListProps<Item>) {
  const list = useRef<ScrollView>(null);
  const starts = Array.from({ length: Math.ceil(items.length / BATCH) }, (_, i) => i * BATCH);
  return (
    <ScrollView
      ref={list}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={contentStyle}
    >
      {head}
      {starts.map((start, index) => (
        <Batch
          key={start}
          list={list}
          roughHeight={index < FIRST ? null : ROUGH_HEIGHT * Math.min(BATCH, items.length - start)}
          draw={() =>
            items
              .slice(start, start + BATCH)
              .map((item) => <Fragment key={keyOf(item)}>{draw(item)}</Fragment>)
          }
        />
      ))}
      {foot}
    </ScrollView>
  );
}

interface BatchProps {
  list: RefObject<ScrollView | null>;
  /** Null when the batch is drawn from the start. */
  roughHeight: number | null;
  draw: () => ReactNode;
}

/** A run of items, or the room that they take while they are far away. */
function Batch({ list, roughHeight, draw }: BatchProps) {
  const box = useRef<View>(null);
  const [height, setHeight] = useState(roughHeight);

  useEffect(() => {
    // In the browser a view is its element.
    const element = box.current as unknown as HTMLElement;
    const root: HTMLElement | null = list.current?.getScrollableNode();
    const observer = new IntersectionObserver(
      (changes) => {
        const last = changes.at(-1);
        if (last) setHeight(last.isIntersecting ? null : last.boundingClientRect.height);
      },
      { root, rootMargin: MARGIN },
    );
    observer.observe(element);
    return () => observer.disconnect();
  }, [list]);

  return (
    <View ref={box} style={height !== null && { height }}>
      {height === null && draw()}
    </View>
  );
}
