/*
 * Stacks the lines under the orb, each of which comes and goes with its own part of the shell
 * state. Waiting recordings and shots can be resumed or dropped here through the shell's talk
 * object. The microphone hint gives way to a notice when access was refused, and the last line
 * reports entries still in the queue. Nothing is held locally, so a change in the store is what
 * makes a line appear or vanish.
 */
import { Text, View } from 'react-native';
import { fill, quoted, useT } from '../../i18n/i18n';
import { EaseTo } from '../../ui/kit/EaseTo';
import { PermissionNotice } from '../../ui/kit/PermissionNotice';
import { PressableScale } from '../../ui/kit/PressableScale';
import { WaveBars } from '../../ui/kit/WaveBars';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';
import { FirstWords } from './FirstWords';

/**
 * What stands under the orb while no answer shows: what she has to say herself, how to talk, and what
 * waits on the phone.
 */
export function HintArea() {
  const t = useT();
  const { palette } = useTheme();
  const { talk } = useShell();
  const online = useShellState((state) => state.online);
  const words = useShellState((state) => state.wordsWaiting);
  // Both kinds count together: 2 says and 1 shot make 3. From 1 on the pill to resume shows, along
  // with the waiting words if there are some; from 2 on there is also the line that drops them
  // all.
  const waiting = useShellState(({ saysWaiting, shotsWaiting }) => saysWaiting + shotsWaiting);
  return (
    <View style={styles.area}>
      <FirstWords />
      {!online && <Text style={styles.offline}>{t('home.talk.offline')}</Text>}
      {waiting > 0 && (
        <PressableScale
          accessibilityLabel={fill(t('home.talk.waitingSpoken'), { n: waiting })}
          hitSlop={8}
          onPress={() => void talk.resumePending()}
          pressedStyle={styles.pressed}
          style={[styles.pill, { backgroundColor: palette.primarySoft }]}
        >
          <Text style={[styles.pillText, { color: palette.primary }]}>
            {fill(t('home.talk.waiting'), { n: waiting })}
          </Text>
        </PressableScale>
      )}
      {waiting > 0 && words && (
        <Text numberOfLines={1} style={styles.hint}>
          {quoted(words)}
        </Text>
      )}
      {waiting > 1 && (
        <PressableScale hitSlop={8} ripple={false} onPress={() => void talk.dropAllPending()}>
          <Text style={[styles.hint, styles.quiet]}>{t('home.talk.dropAll')}</Text>
        </PressableScale>
      )}
      <TalkHint />
      <QueueLine />
    </View>
  );
}

/** How to talk, how to go on while talking, or why that can't be. */
function TalkHint() {
  const t = useT();
  const { layers, talk, store } = useShell();
  const listening = useShellState((state) => state.listening);
  const refused = useShellState((state) => state.micNotice);
  // A refusal replaces the whole hint, since holding the orb can't work then. Only 'denied' gets a
  // retry; 'blocked' has its own text and leaves typing as the way on.
  if (refused) {
    return (
      <PermissionNotice
        text={t(refused === 'blocked' ? 'home.talk.micBlocked' : 'home.talk.micDenied')}
        {...(refused === 'denied' && { onRetry: talk.askForMicrophone })}
        onType={() => {
          // Clears the notice as the dock opens, so the normal hint is back when the user returns
          // from typing.
          store.setState({ micNotice: null });
          layers.openDock();
        }}
      />
    );
  }
  // The bars stay mounted and are merely faded and scaled, so they keep their room and the text
  // below doesn't jump when listening starts or ends.
  return (
    <>
      <EaseTo look={{ opacity: listening ? 1 : 0, scale: listening ? 1 : 0.9 }} duration={160}>
        <WaveBars playing={listening} />
      </EaseTo>
      <Text style={styles.hint}>{t(listening ? 'home.releaseTalk' : 'home.holdTalk')}</Text>
    </>
  );
}

/** The entries that the server doesn't have yet; those it refused lead to their repair. */
function QueueLine() {
  const t = useT();
  const { navigation } = useShell();
  const { n, blocked, firstError } = useShellState((state) => state.queue);
  // Blocked entries come before the plain count: with n = 3 and blocked = 1, the line speaks of
  // the 1 and leads to its sheet, and the 3 isn't shown.
  if (blocked > 0) {
    return (
      <PressableScale hitSlop={10} onPress={() => navigation.openSheet('offfix')}>
        <Text style={styles.error}>
          {t('ms.off.blockedPrefix') + blocked + t('ms.off.blockedSuffix')}
        </Text>
        {firstError && <Text style={styles.hint}>{firstError}</Text>}
      </PressableScale>
    );
  }
  // The comparison matters: at 0 it gives false, which React skips, whereas a bare n would be
  // rendered as the number 0.
  return n > 0 && <Text style={styles.hint}>{fill(t('home.talk.queued'), { n })}</Text>;
}

const styles = themedStyles((t) => ({
  area: { alignItems: 'center', gap: t.space.sm },
  hint: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.textSub },
  quiet: { textDecorationLine: 'underline' },
  offline: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.warning },
  error: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.expense },
  pill: { paddingHorizontal: 14, paddingVertical: 7, borderRadius: 999 },
  pressed: { opacity: 0.75 },
  pillText: { fontSize: t.font.sm, fontWeight: t.weight.medium },
}));
