/*
 * Draws a bar of five equal columns: four tabs that lead to pages and, in the middle, a raised
 * button that opens the `add` page. The shell's store says which page is open and how much is
 * pending. A press only calls the shell's navigation, and the colours follow when the store's page
 * changes. Each tab's name gets a font size that depends on the column's width and the text scale.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { PageName } from '../../core/places';
import { useT } from '../../i18n/i18n';
import { Icon, type IconName } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { figureSize } from '../../ui/page/figureSize';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { textScale, typeset } from '../../ui/theme/textSize';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';
import { pendingTotal } from '../loops/loops';
import { useShell, useShellState } from '../shell/ShellContext';
import { CountBadge } from './CountBadge';

/** The foot of the traditional mode. */
export function TabBar() {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { navigation } = useShell();
  // Only the `remind` tab gets this number; the others fall back to 0.
  const total = useShellState(pendingTotal);
  return (
    <View accessibilityRole="tablist" style={styles.bar}>
      <Tab page="home" label="nav.today" icon="home" />
      <Tab page="records" label="nav.records" icon="records" />
      <PressableScale
        accessibilityRole="tab"
        accessibilityLabel={t('nav.add')}
        onPress={() => navigation.openPage('add')}
        style={styles.tab}
      >
        <View style={[styles.add, { backgroundColor: palette.primary }]}>
          <Icon name="add" size={24} color={tokens.onColor} strokeWidth={2} />
        </View>
      </PressableScale>
      <Tab page="remind" label="nav.remind" icon="bell" count={total} />
      <Tab page="mine" label="nav.more" icon="mine" />
    </View>
  );
}

interface TabProps {
  page: PageName;
  label: string;
  icon: IconName;
  count?: number;
}

function Tab({ page, label, icon, count = 0 }: TabProps) {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { navigation } = useShell();
  // Yields a boolean, so a change of page redraws through it just the tab that was left and the
  // one that was reached.
  const selected = useShellState((state) => state.page === page);
  const name = t(label);
  // Five is the number of columns in the bar and has to change with it. In a window 390 wide, if
  // the layout allows that much, a column is (390 - 26) / 5 = 72.8. Nine tenths of it are 65.5,
  // and at a text scale of 1.3 the name is measured against 50.4.
  const column = (Math.min(useWindowDimensions().width, tokens.layout.maxWidth) - 26) / 5;
  // A name that is cut is none: with large texts a long one is a little smaller than the others.
  const fontSize = figureSize(name, (0.9 * column) / textScale(), tokens.font.xs);
  const color = selected ? palette.primary : tokens.textSub;
  return (
    <PressableScale
      accessibilityRole="tab"
      accessibilityState={{ selected }}
      onPress={() => navigation.openPage(page)}
      style={styles.tab}
    >
      <View style={styles.icon}>
        <Icon name={icon} size={22} color={color} />
        <CountBadge count={count} />
      </View>
      <Text numberOfLines={1} style={[typeset({ label: { fontSize } }).label, { color }]}>
        {name}
      </Text>
    </PressableScale>
  );
}

/**
 * The margins of `add` cancel out, so it is raised by 22 without taking more height. The padding
 * of `icon` grows with the texts: 12 on each side at scale 1, 18 at 1.5.
 */
const styles = themedStyles((t) => ({
  bar: {
    flexDirection: 'row',
    height: 64,
    marginHorizontal: t.space.md,
    marginBottom: t.space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: 24,
    backgroundColor: t.card,
    ...shadowOf2('tabbar'),
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 3 },
  add: {
    width: 46,
    height: 46,
    // Higher than the other tabs' content by this much.
    marginTop: -22,
    marginBottom: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
    ...shadowOf2('plus'),
  },
  // The count stands beside the picture, not on it.
  icon: { paddingHorizontal: 12 * textScale() },
}));
