/*
 * Draws the bar with a button that opens the drawer and, on pages other than home, one that leads
 * back to talking. It keeps no state: the page and the number of pending tasks come from the
 * shell, and a press either calls the navigation or sets `drawerOpen`, to which the drawer
 * answers.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';
import { pendingTotal } from '../loops/loops';
import { useShell, useShellState } from '../shell/ShellContext';
import { CountBadge } from './CountBadge';

/** The foot of the simple mode: the way to everything else and, from there, back to the talk page. */
export function ModeBar() {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { navigation, store } = useShell();
  // Selected as a boolean, so going from one of the other pages to another does not change it.
  const atHome = useShellState((state) => state.page === 'home');
  const total = useShellState(pendingTotal);
  // The label for screen readers carries the full number, as the badge is hidden from them and
  // stops at 9: with 12 pending, the badge shows 9+ and the label is filled with 12. With none,
  // another text is taken and the badge draws nothing.
  return (
    <View style={styles.bar}>
      {!atHome && (
        <PressableScale
          accessibilityLabel={t('home.frame.talkSpoken')}
          onPress={navigation.goSay}
          style={[styles.pill, styles.talk, { backgroundColor: palette.primary }]}
        >
          <PemmoSvg size={18} dropShadow={false} />
          <Text style={[styles.label, { color: tokens.onColor }]}>{t('home.frame.talk')}</Text>
        </PressableScale>
      )}
      <PressableScale
        accessibilityLabel={fill(t(total > 0 ? 'home.frame.allWaiting' : 'home.frame.allSpoken'), {
          n: total,
        })}
        onPress={() => store.setState({ drawerOpen: true })}
        style={[styles.pill, styles.all]}
      >
        <Icon name="grid" size={15} color={palette.primary} />
        <Text style={styles.label}>{t('home.all')}</Text>
        <CountBadge count={total} />
      </PressableScale>
    </View>
  );
}

/**
 * The radius of a pill is half its height of 38, which makes the ends round; change both together.
 * A pill must not clip what overflows it, since the badge sits partly outside its corner.
 */
const styles = themedStyles((t) => ({
  bar: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: t.space.md,
    paddingTop: t.space.sm,
    paddingBottom: t.space.lg,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 38,
    paddingHorizontal: 18,
    borderRadius: 19,
  },
  talk: shadowOf2('primary'),
  all: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    backgroundColor: t.card,
    ...shadowOf2('pill'),
  },
  label: { fontSize: t.font.base, fontWeight: t.weight.medium, color: t.text },
}));
