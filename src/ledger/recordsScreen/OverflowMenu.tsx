/*
 * Lists the page's further actions in an overlay whose opening is held in the screen's state, as
 * `menuOpen`. Each row closes the menu and then runs its action, which either sets a part of that
 * state, calls a method of the screen or hands over to the caller. The rows are built at each
 * render, so their subtitles and the disabled one follow the present filters.
 */
import { StyleSheet, Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Overlay } from '../../ui/kit/Overlay';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { anyFilterOn, type ScreenState } from './state';
import { useScreen, useScreenState } from './useScreen';

/** What the page can do besides listing. */
export function OverflowMenu({ onOpenMore }: { onOpenMore?: () => void }) {
  const t = useT();
  const screen = useScreen();
  const open = useScreenState((state) => state.menuOpen);
  const { oldestFirst } = useScreenState((state) => state.filters);
  const filtered = useScreenState(anyFilterOn);
  const set = (change: Partial<ScreenState>) => screen.store.setState(change);
  const close = () => set({ menuOpen: false });

  // Titles serve as React keys below, so two rows must not share one. Without `onOpenMore` the
  // last row is left out, and clearing is disabled while no filter is on.
  const items = [
    {
      title: t('rec.menuSearch'),
      sub: t('rec.menuSearchSub'),
      run: () => set({ searchOpen: true }),
    },
    {
      title: t('rec.menuSort'),
      sub: t(oldestFirst ? 'rec.sortAsc' : 'rec.sortDesc'),
      // The subtitle names the order in force, while the tap turns it round: with `oldestFirst`
      // false it reads `rec.sortDesc` and the tap sets true.
      run: () => screen.filter({ oldestFirst: !oldestFirst }),
    },
    { title: t('rec.menuBatch'), sub: t('rec.menuBatchSub'), run: () => screen.startPick() },
    {
      title: t('rec.menuClear'),
      sub: t('rec.menuClearSub'),
      run: screen.clearFilters,
      disabled: !filtered,
    },
    ...(onOpenMore ? [{ title: t('rec.more'), sub: t('rec.moreSub'), run: onOpenMore }] : []),
  ];

  return (
    <Overlay open={open} onClose={close} side="menu" label={t('rec.more')}>
      {items.map(({ title, sub, run, disabled }, index) => (
        <PressableScale
          key={title}
          disabled={disabled}
          accessibilityState={{ disabled }}
          onPress={() => {
            // Closing goes first, so the action starts from a state in which the menu is shut and
            // has the last word on what is open.
            close();
            run();
          }}
          ripple={false}
          style={[styles.item, index > 0 && styles.divided]}
          pressedStyle={styles.pressed}
        >
          <Text style={[styles.title, disabled && styles.off]}>{title}</Text>
          <Text style={styles.sub}>{sub}</Text>
        </PressableScale>
      ))}
    </Overlay>
  );
}

const styles = themedStyles((t) => ({
  item: { gap: 1, paddingHorizontal: t.space.lg, paddingVertical: 10 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  pressed: { backgroundColor: t.pressBg },
  title: { fontSize: t.font.md, color: t.text },
  off: { color: t.textMuted },
  sub: { fontSize: t.font.xs, color: t.textSub },
}));
