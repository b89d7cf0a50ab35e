import { useEffectEvent, useRef, useState } from 'react';
import { PanResponder, View } from 'react-native';
import type { Category } from '../../../contract/ledger';
import { arrowKeys } from '../../ui/kit/arrowKeys';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';
import { CategoryTile } from './CategoryTile';
import {
  arranged,
  COLUMNS,
  GAP,
  movedTo,
  originOf,
  type Point,
  slotAt,
  tileWidthIn,
} from './slots';

interface TileGridProps {
  categories: readonly Category[];
  kidsOf: (category: Category) => readonly Category[];
  /** Tiles are moved instead of selected. */
  arranging: boolean;
  selectedId: number | null;
  disabled: boolean;
  onSelect: (id: number) => void;
  onArrange: () => void;
  /** A tile got another place: its id, and all ids in their new order. */
  onMove: (id: number, ids: number[]) => void;
}

/** The tile under the finger, where it was picked up, and the order that it has made on its way. */
interface Drag {
  category: Category;
  from: Point;
  ids: number[] | null;
}

/** The top-level categories, which can be put in order by finger, mouse or arrow keys. */
export function TileGrid(props: TileGridProps) {
  const { categories, kidsOf, arranging, selectedId, disabled, onSelect, onArrange, onMove } =
    props;
  const [width, setWidth] = useState(0);
  const { grid, drag, x, y, panHandlers } = useTileDrag(width, props);

  function moveByKey({ id }: Category, step: number) {
    const ids = categories.map((category) => category.id);
    const slot = ids.indexOf(id) + step;
    if (slot >= 0 && slot < ids.length) onMove(id, movedTo(ids, id, slot));
  }

  return (
    <View
      ref={grid}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.grid, arranging && styles.held]}
      {...(arranging && panHandlers)}
    >
      {categories.map((category) => (
        <View
          key={category.id}
          {...(arranging &&
            arrowKeys((columns, rows) => moveByKey(category, columns + rows * COLUMNS)))}
          style={[
            { width: width ? tileWidthIn(width) : '31.5%' },
            category.id === drag?.category.id && styles.empty,
          ]}
        >
          <CategoryTile
            category={category}
            kids={kidsOf(category).length}
            selected={category.id === selectedId}
            disabled={disabled}
            onPress={() => !arranging && onSelect(category.id)}
            onLongPress={onArrange}
          />
        </View>
      ))}
      {drag && (
        <View
          style={[
            styles.lifted,
            { left: drag.from.x, top: drag.from.y, width: tileWidthIn(width) },
          ]}
        >
          <GlideView glide={x}>
            <GlideView glide={y} style={styles.dragged}>
              <CategoryTile selected category={drag.category} kids={kidsOf(drag.category).length} />
            </GlideView>
          </GlideView>
        </View>
      )}
    </View>
  );
}

/**
 * Lets the finger carry a tile. The tile itself floats over the grid; in the list it takes the slot
 * under its top left corner.
 */
function useTileDrag(width: number, { categories: listed, onMove }: TileGridProps) {
  const grid = useRef<View>(null);
  const x = useGlide('translateX', 0);
  const y = useGlide('translateY', 0);
  const [drag, setDrag] = useState<Drag | null>(null);
  const touched = useRef(false);
  const categories = arranged(listed, drag?.ids ?? null);

  const pickUp = useEffectEvent((point: Point) => {
    // The place of the grid may be known only after a short tap.
    if (!touched.current) return;
    const slot = slotAt(point, width, categories.length);
    const category = categories[slot];
    if (width > 0 && category) setDrag({ category, from: originOf(slot, width), ids: null });
  });

  const follow = useEffectEvent((dx: number, dy: number) => {
    if (!drag) return;
    x.put(dx);
    y.put(dy);
    const { category, from } = drag;
    const slot = slotAt({ x: from.x + dx, y: from.y + dy }, width, categories.length);
    if (categories[slot]?.id === category.id) return;
    const ids = movedTo(
      categories.map(({ id }) => id),
      category.id,
      slot,
    );
    setDrag({ ...drag, ids });
  });

  // What the new order brings into view would push the grid away under the finger.
  const drop = useEffectEvent(() => {
    touched.current = false;
    if (drag?.ids) onMove(drag.category.id, drag.ids);
    setDrag(null);
    x.put(0);
    y.put(0);
  });

  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponderCapture: () => true,
      onPanResponderGrant({ nativeEvent: { pageX, pageY } }) {
        touched.current = true;
        grid.current?.measureInWindow((left, top) => pickUp({ x: pageX - left, y: pageY - top }));
      },
      onPanResponderMove: (_, { dx, dy }) => follow(dx, dy),
      onPanResponderRelease: () => drop(),
      onPanResponderTerminate: () => drop(),
      onPanResponderTerminationRequest: () => false,
    }),
  );
  return { grid, categories, drag, x, y, panHandlers };
}

const styles = themedStyles((t) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  // The browser would take the drag for a scroll.
  held: { touchAction: 'none', cursor: 'pointer' },
  empty: { opacity: 0 },
  lifted: { position: 'absolute', zIndex: 1 },
  dragged: {
    opacity: 0.96,
    borderRadius: 14,
    backgroundColor: t.card,
    ...shadowOf2('float'),
  },
}));
