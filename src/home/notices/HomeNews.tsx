/*
 * Gives the place under the greeting to one thing at a time: the first visible notice, else a line
 * about what the partner did, else nothing. It only reads the shell's state and hands each tap on,
 * with the shell, to the functions of the notices; the link to the other notices just sets a flag
 * in the store.
 */
import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';
import { NoticeCard } from './NoticeCard';
import { openNotice, openPartnerTip, otherNotices, putAway, visibleNotices } from './notices';

/** What is new at home, under the greeting: the most urgent notice or, without one, what others did. */
export function HomeNews() {
  const shell = useShell();
  const notice = useShellState((state) => visibleNotices(state)[0]);
  const more = useShellState(otherNotices);
  // Offline the tip is held back, not deleted, so it can show again with the connection. Notices
  // don't depend on this check.
  const tip = useShellState((state) => (state.online ? state.partnerTip : null));
  // Must stay below the hooks, which have to run in the same order at each render. The key gives
  // the next notice a card of its own instead of reusing the one just put away.
  if (notice) {
    return (
      <NoticeCard
        key={notice.id}
        item={notice}
        more={more}
        onOpen={() => openNotice(shell, notice)}
        onDismiss={() => void putAway(shell, notice)}
        onMore={() => shell.store.setState({ noticesOpen: true })}
      />
    );
  }
  return tip && <Tip name={tip.name} n={tip.n} onPress={() => openPartnerTip(shell, tip)} />;
}

function Tip({ name, n, onPress }: { name: string; n: number; onPress: () => void }) {
  const t = useT();
  // An empty name falls back to the general word, too, which ?? would not do.
  const who = name || t('home.partnerFamily');
  return (
    <PressableScale onPress={onPress} ripple={false} style={styles.tip}>
      <Text style={styles.text}>
        {who + t('home.partnerJust') + n + t('home.partnerUnit', n) + t('home.partnerTap')}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  tip: {
    alignSelf: 'flex-start',
    minHeight: 36,
    justifyContent: 'center',
    marginHorizontal: t.space.lg,
    paddingHorizontal: t.space.md,
    borderRadius: 999,
    backgroundColor: t.primarySoft,
  },
  text: { fontSize: t.font.sm, lineHeight: 18, color: t.primary },
}));
