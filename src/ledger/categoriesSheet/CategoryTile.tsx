/*
 * Draws one category as a tile that can be pressed: a badge, the name, and small marks for its
 * children and for a system category. It keeps no state of its own; selection, disabling and
 * presses come from whoever draws it. The grid uses it for each slot and once more for the copy
 * that floats under the finger, which gets no press handlers.
 */
import { Text, View } from 'react-native';
import type { Category } from '../../../contract/ledger';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { categoryText } from '../categoryText';
import { CategoryIcon } from '../icons/CategoryIcon';
import { categoryIconName } from '../icons/categoryIconName';
import { TILE_HEIGHT } from './slots';

export interface TileProps {
  category: Category;
  /** How many categories lie under it. */
  kids: number;
  /**
   * Screen readers hear this as expanded, since selecting a tile opens the box of its children.
   */
  selected?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
}

/** A top-level category in the grid. */
export function CategoryTile({ category, kids, selected, disabled, ...presses }: TileProps) {
  const t = useT();
  const { is_system } = category;
  // Only for showing and speaking; the badge gets the category with its stored name, which doesn't
  // change with the language.
  const name = categoryText(category.name);
  // The label is spoken in place of the texts inside the tile, so the count has to be part of it.
  // Without children nothing is added.
  const kidsSpoken =
    kids > 0
      ? `${t('sh2.catorder.a11yKidsPrefix')}${kids}${t('sh2.catorder.a11yKidsSuffix', kids)}`
      : '';
  return (
    <PressableScale
      accessibilityLabel={name + kidsSpoken}
      accessibilityHint={t('sh2.catorder.a11yHint')}
      accessibilityState={{ expanded: selected, disabled }}
      disabled={disabled}
      delayLongPress={300}
      ripple={false}
      style={[styles.tile, selected && styles.selected]}
      {...presses}
    >
      <Badge category={category} />
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      {(kids > 0 || is_system) && (
        <View style={styles.marks}>
          {kids > 0 && <Text style={styles.mark}>{`${t('sh2.catorder.kidsCount')} ${kids}`}</Text>}
          {is_system && (
            <Text style={[styles.mark, styles.system]}>{t('sh2.catorder.systemBadge')}</Text>
          )}
        </View>
      )}
    </PressableScale>
  );
}

/**
 * Looks for an icon by stored name and type, and falls back to the first character of the name.
 * Spreading the name splits it by code points, so an emoji outside the basic plane isn't cut into
 * half a surrogate pair, as `name[0]` would do.
 */
function Badge({ category: { name, type } }: Pick<TileProps, 'category'>) {
  const { dark, palette } = useTheme();
  const icon = categoryIconName(name, type);
  return (
    <View style={styles.badge}>
      {icon ? (
        <CategoryIcon name={icon} size={22} color={dark ? '#FEF4D9' : '#603323'} />
      ) : (
        <Text style={[styles.initial, { color: palette.primary }]}>{[...name][0]}</Text>
      )}
    </View>
  );
}

/**
 * The height is fixed because `slotAt` and `originOf` reckon with it: rows begin every 96 + 10 =
 * 106 points. If tiles grew with their text, a dragged one would land in the wrong row. The
 * automatic margin keeps the system mark at the right even when no count stands beside it.
 */
const styles = themedStyles((t) => ({
  tile: {
    height: TILE_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 6,
    borderWidth: 1,
    borderColor: t.line,
    borderRadius: 14,
    backgroundColor: t.card,
    userSelect: 'none',
  },
  selected: { borderColor: t.primary, backgroundColor: t.primarySoft },
  badge: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: t.bg,
  },
  initial: { fontSize: t.font.md, fontWeight: t.weight.semibold },
  name: { fontSize: t.font.sm, lineHeight: 15, textAlign: 'center', color: t.text },
  marks: {
    position: 'absolute',
    top: 4,
    left: 6,
    right: 6,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  mark: { fontSize: 9, lineHeight: 12, color: t.textSub },
  system: { marginLeft: 'auto' },
}));
