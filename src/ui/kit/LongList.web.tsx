import {
  Fragment,
  memo,
  type ReactElement,
  startTransition,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { besideKeyboard } from '../../platform/keyboard';
import { useTheme } from '../theme/ThemeProvider';
import { fadedEdges } from './fadedEdges';
import type { LongListProps } from './LongList';

/** So many items are drawn and dropped together. */
const BATCH = 6;
/** What is drawn before the browser can tell how much it shows, counted from where the list begins. */
const START = { from: 0, to: 3 };
/** Of a batch that has never been drawn. */
const ROUGH_HEIGHT = 60 * BATCH;
/** How far beyond its edges the list is drawn, in its own heights. */
const DRAWN = 1.5;
/**
 * What is seen stays where it is although what is drawn above it is higher than was thought. In Safari
 * the list has to see to that.
 */
const KEEPS_PLACE = globalThis.CSS?.supports('overflow-anchor', 'auto') ?? true;
/** How near to its edges what isn't drawn may come. */
const NEAR = 1;

export function LongList<Item>(props: LongListProps<Item>) {
  const { items, subject, fromEnd = false, keyOf, draw, head, foot, contentStyle } = props;
  const batches = useBatches(Math.ceil(items.length / BATCH), fromEnd);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each subject
  useEffect(() => batches.list.current?.scrollTo({ y: 0, animated: fromEnd }), [subject]);
  return (
    <ScrollView
      ref={batches.list}
      {...besideKeyboard}
      style={[fadedEdges.foot, fromEnd && styles.fromEnd]}
      contentContainerStyle={[fromEnd && styles.filling, contentStyle]}
    >
      {head}
      <View ref={batches.above} style={{ height: batches.heightAbove }} />
      {batches.drawn.map((batch) => (
        <Batch key={batch} items={items} start={batch * BATCH} keyOf={keyOf} draw={draw} />
      ))}
      <View ref={batches.below} style={{ height: batches.heightBelow }} />
      {foot}
    </ScrollView>
  );
}

type BatchProps<Item> = Pick<LongListProps<Item>, 'items' | 'keyOf' | 'draw'> & { start: number };

const Batch = memo(function Batch<Item>({ items, start, keyOf, draw }: BatchProps<Item>) {
  // The items are drawn again when the tokens change.
  useTheme();
  return (
    <View>
      {items.slice(start, start + BATCH).map((item) => (
        <Fragment key={keyOf(item)}>{draw(item)}</Fragment>
      ))}
    </View>
  );
}) as <Item>(props: BatchProps<Item>) => ReactElement;

/**
 * Keeps the batches near the screen drawn, between two empty boxes as high as all others. The browser
 * tells when such a box comes near, so that nothing runs while the list scrolls.
 */
function useBatches(count: number, fromEnd: boolean) {
  const list = useRef<ScrollView>(null);
  const above = useRef<View>(null);
  const below = useRef<View>(null);
  const [heights] = useState(() => new Map<number, number>());
  const [range, setRange] = useState(START);
  const { from, to } = fromEnd ? turned(within(range, count), count) : within(range, count);

  const firstDrawn = useRef(from);
  useLayoutEffect(() => {
    const before = firstDrawn.current;
    firstDrawn.current = from;
    if (KEEPS_PLACE || fromEnd) return;
    const root: HTMLElement = list.current?.getScrollableNode();
    const edge = root.getBoundingClientRect().top;
    let grown = 0;
    let box = (above.current as unknown as HTMLElement).nextElementSibling;
    for (let batch = from; batch < Math.min(before, to); batch += 1) {
      if (!box || box.getBoundingClientRect().bottom > edge) break;
      grown += box.clientHeight - heightOf(heights, batch, batch + 1);
      box = box.nextElementSibling;
    }
    if (grown !== 0) root.scrollTop += grown;
  }, [from, to, heights, fromEnd]);

  useEffect(() => {
    // In the browser a view is its element.
    const top = above.current as unknown as HTMLElement;
    const bottom = below.current as unknown as HTMLElement;
    const root: HTMLElement = list.current?.getScrollableNode();

    const observer = new IntersectionObserver(
      (boxes) => {
        if (!boxes.some(({ isIntersecting }) => isIntersecting)) return;
        let box = top.nextElementSibling;
        for (let batch = from; batch < to; batch += 1) {
          heights.set(batch, box?.clientHeight ?? 0);
          box = box?.nextElementSibling ?? null;
        }
        const y = top.getBoundingClientRect().top - root.getBoundingClientRect().top;
        const near = batchesNear(heights, count, y, root.clientHeight);
        const next = fromEnd ? turned(near, count) : near;
        // In small pieces between the frames.
        startTransition(() =>
          setRange((last) => (last.from === next.from && last.to === next.to ? last : next)),
        );
      },
      { root, rootMargin: `${NEAR * 100}% 0px` },
    );
    observer.observe(top);
    observer.observe(bottom);
    return () => observer.disconnect();
  }, [from, to, count, heights, fromEnd]);

  return {
    list,
    above,
    below,
    drawn: Array.from({ length: to - from }, (_, index) => from + index),
    heightAbove: heightOf(heights, 0, from),
    heightBelow: heightOf(heights, to, count),
  };
}

interface Range {
  from: number;
  to: number;
}

/** Items that come where there were none, or only others, are drawn at once. */
function within({ from, to }: Range, count: number): Range {
  const end = Math.min(to, count);
  return from < end ? { from, to: end } : { from: 0, to: Math.min(START.to, count) };
}

/** The same batches, counted from the other end. */
const turned = ({ from, to }: Range, count: number): Range => ({
  from: count - to,
  to: count - from,
});

/** How high the batches before `end` are, from `start` on. */
function heightOf(heights: ReadonlyMap<number, number>, start: number, end: number): number {
  let sum = 0;
  for (let batch = start; batch < end; batch += 1) sum += heights.get(batch) ?? ROUGH_HEIGHT;
  return sum;
}

/** The batches within reach of a view of some height, in which the first of all begins at `y`. */
function batchesNear(heights: ReadonlyMap<number, number>, count: number, y: number, view: number) {
  const near = { from: 0, to: 0 };
  let edge = y;
  while (near.to < count && edge < (1 + DRAWN) * view) {
    edge += heights.get(near.to) ?? ROUGH_HEIGHT;
    near.to += 1;
    if (edge < -DRAWN * view) near.from = near.to;
  }
  return near;
}

const styles = StyleSheet.create({
  // A browser measures such an area from its foot: it begins there, and stays there while more comes.
  fromEnd: { flexDirection: 'column-reverse' },
  filling: { flexGrow: 1 },
});
