/*
 * Covers the screen while a reminder rings, repeats the feedback for a while and offers two
 * answers. The call lives outside React and is read by subscription, so the overlay opens and
 * closes with that store and not with state of its own. Putting the call off just ends it, while
 * handling it also leads to the reminders.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { dateTimeStr } from '../../core/dates';
import { feedback } from '../../core/feedback';
import { fill, useT } from '../../i18n/i18n';
import type { IncomingCall as Call } from '../../platform/callValues';
import { endShownCall, onShownCall, shownCall } from '../../platform/incomingCall';
import { Button } from '../../ui/kit/Button';
import { Overlay } from '../../ui/kit/Overlay';
import { Swing } from '../../ui/kit/Swing';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell } from '../shell/ShellContext';

/**
 * Time between two rings, and also the length of one swing of the halo, so that both keep the same
 * beat.
 */
const RING_MS = 2_000;
/**
 * The first ring comes at once and the 15th after 14 intervals, which is 28 seconds. The screen
 * stays after that, silent.
 */
const RINGS = 15;

/** A reminder that rings takes the whole screen until the user has answered. */
export function IncomingCall() {
  const t = useT();
  // React compares the snapshots by identity, so `shownCall` has to return the same object until
  // the call changes.
  const call = useSyncExternalStore(onShownCall, shownCall);
  // The key makes another call mount `Ringing` afresh. Without it, the count of rings would go on
  // from the call before, and a call that came after the 15th ring would stay silent.
  return (
    <Overlay open={call !== null} onClose={endShownCall} side="page" label={t('home.call.from')}>
      {call && <Ringing key={call.id} call={call} />}
    </Overlay>
  );
}

/**
 * Exists only while there is a call, so that its timer starts with the mounting and is cleared
 * with the unmounting.
 */
function Ringing({ call }: { call: Call }) {
  const t = useT();
  const { navigation } = useShell();
  useEffect(() => {
    let rings = 0;
    // The timer is made before the first ring, because `ring` refers to it when it stops. `ring`
    // can be named here already, as function declarations are hoisted.
    const timer = setInterval(ring, RING_MS);
    function ring() {
      feedback('confirmAsk');
      rings += 1;
      if (rings === RINGS) clearInterval(timer);
    }
    // Rings at once; the interval alone would wait two seconds for its first turn.
    ring();
    return () => clearInterval(timer);
  }, []);

  // Ends the call first, so that its overlay does not stay over the reminders, and closes an open
  // sheet before they are shown.
  function handle() {
    endShownCall();
    navigation.closeSheet();
    navigation.showReminders();
  }

  // A `dueAt` of 0 stands for no time and leaves that line out. `slice(11)` drops as many
  // characters as a YYYY-MM-DD date and a space take, so that the time remains. An empty body is
  // left out as well.
  return (
    <View style={styles.screen}>
      <Text style={styles.from}>{t('home.call.from')}</Text>
      <View style={styles.middle}>
        <View style={styles.face}>
          <Swing
            from={{ scale: 0.8, opacity: 0.9 }}
            to={{ scale: 1.15, opacity: 0.2 }}
            duration={RING_MS}
            style={styles.halo}
          />
          <PemmoSvg size={112} state="surprise" />
        </View>
        <Text accessibilityRole="header" numberOfLines={3} style={styles.title}>
          {call.title}
        </Text>
        {call.dueAt > 0 && (
          <Text style={styles.due}>
            {fill(t('home.call.due'), { t: dateTimeStr(new Date(call.dueAt)).slice(11) })}
          </Text>
        )}
        {call.body ? (
          <Text numberOfLines={3} style={styles.body}>
            {call.body}
          </Text>
        ) : null}
      </View>
      <View style={styles.buttons}>
        <Button
          size="lg"
          variant="secondary"
          label={t('home.call.later')}
          onPress={endShownCall}
          style={styles.button}
        />
        <Button size="lg" label={t('home.call.handle')} onPress={handle} style={styles.button} />
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  screen: {
    flex: 1,
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    padding: t.space.xl,
    paddingTop: 56,
  },
  from: { textAlign: 'center', fontSize: t.font.md, letterSpacing: 2, color: t.textSub },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: t.space.md },
  face: { width: 200, height: 200, alignItems: 'center', justifyContent: 'center' },
  halo: { position: 'absolute', inset: 0, borderRadius: 100, backgroundColor: t.primarySoft },
  title: {
    textAlign: 'center',
    fontSize: 26,
    lineHeight: 36,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  due: { fontSize: t.font.lg, lineHeight: 24, color: t.primary },
  body: { textAlign: 'center', fontSize: t.font.md, lineHeight: 22, color: t.textSub },
  buttons: { flexDirection: 'row', gap: t.space.md, paddingBottom: t.space.xl },
  button: { flex: 1, minHeight: 56 },
}));
