/*
 * Checks a PIN or a fingerprint and calls onUnlocked when either passes. PinPad delivers the
 * codes, verifyPin judges them, and useCooldown counts the wrong ones and sets the wait during
 * which the pad is locked. On mount the fingerprint is asked for at once if it is enabled and
 * available, and a link then stays for another try. The paper about a forgotten PIN just explains;
 * it changes nothing in the lock.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { fill, useT } from '../i18n/i18n';
import { biometricStatus, biometricUnlock } from '../platform/biometrics';
import { BottomPaper } from '../ui/kit/BottomPaper';
import { Button } from '../ui/kit/Button';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';
import { PinPad } from './PinPad';
import { isBiometricEnabled, verifyPin } from './pin';
import { COOLDOWN_S, useCooldown } from './useCooldown';

/**
 * Keys and not texts, so that `t` looks them up in the language of the render.
 */
const PARAGRAPHS = ['ms.pin.forgotBody1', 'ms.pin.forgotBody2', 'ms.pin.forgotBody3'];

/** Stands in place of the home screen until the right PIN or a fingerprint has passed. */
export function PinLockScreen({ onUnlocked }: { onUnlocked: () => void }) {
  const t = useT();
  const { palette } = useTheme();
  // Says whether the last code's refusal is still to be shown. The next digit or a fingerprint
  // prompt clears it, while the count of misses in useCooldown stays.
  const [refused, setRefused] = useState(false);
  const [fingerprint, setFingerprint] = useState(false);
  const [forgot, setForgot] = useState(false);
  const { triesLeft, missed, secondsLeft, countWrong } = useCooldown();
  const waiting = secondsLeft > 0;

  // A prompt that is cancelled or fails leaves the pad as it is, so the PIN still works.
  async function askFingerprint() {
    setRefused(false);
    if (await biometricUnlock(t('ms.pin.unlockTitle'), '', t('ms.pin.unlockSubtitle'))) {
      onUnlocked();
    }
  }

  // An effect event sees the latest onUnlocked and `t`, though the effect that calls it runs just
  // on mount.
  const offerFingerprint = useEffectEvent(async (open: () => boolean) => {
    if (!(await isBiometricEnabled())) return;
    const { available } = await biometricStatus();
    // Both reads above take time. Without asking `open` again, the system prompt could appear
    // after the screen has gone.
    if (!available || !open()) return;
    // Set before the prompt, so the link is already there if the user dismisses it.
    setFingerprint(true);
    await askFingerprint();
  });
  useEffect(() => {
    let open = true;
    void offerFingerprint(() => open);
    return () => {
      open = false;
    };
  }, []);

  // Ignores codes during the wait, also one that was complete just before the pad was locked.
  async function submit(code: string) {
    if (waiting) return;
    // A store that can't be read opens to nobody.
    if (await verifyPin(code).catch(() => false)) {
      onUnlocked();
    } else {
      // The first call feeds the limit on tries, the second brings up the message; neither does
      // the other's work.
      countWrong();
      setRefused(true);
    }
  }

  // The order matters: at exactly COOLDOWN_S seconds left the text about the third miss shows, at
  // any lower count above zero the countdown. Put the other way round, `waiting` would cover the
  // first case. Without a wait, a refusal shows until the next digit.
  function message() {
    if (secondsLeft === COOLDOWN_S) return t('ms.pin.thirdWrong');
    if (waiting) return fill(t('ms.pin.cooldown'), { n: secondsLeft });
    return refused && missed ? t('ms.pin.wrong') : '';
  }

  // The tries left give way to the countdown while a wait runs, and stay blank before the first
  // miss.
  return (
    <>
      <ScrollView
        style={{ backgroundColor: palette.bg }}
        contentContainerStyle={styles.screen}
        keyboardShouldPersistTaps="handled"
      >
        <PinPad
          title={t('ms.pin.unlockTitle')}
          subtitle={t('ms.pin.unlockSubtitle')}
          error={message()}
          locked={waiting}
          onInput={() => setRefused(false)}
          onSubmit={submit}
        />
        <Text style={styles.remain}>
          {missed && !waiting ? fill(t('ms.pin.remain'), { n: triesLeft }) : ''}
        </Text>
        {fingerprint ? (
          <PressableScale onPress={askFingerprint} style={styles.link}>
            <Text style={[styles.fingerprint, { color: palette.primary }]}>
              {t('ms.pin.bioUse')}
            </Text>
          </PressableScale>
        ) : null}
        <PressableScale onPress={() => setForgot(true)} style={styles.link}>
          <Text style={styles.forgot}>{t('ms.pin.forgot')}</Text>
        </PressableScale>
        <Text style={styles.foot}>{t('ms.pin.localLockFoot')}</Text>
      </ScrollView>
      <BottomPaper
        visible={forgot}
        title={t('ms.pin.forgotTitle')}
        onClose={() => setForgot(false)}
      >
        {PARAGRAPHS.map((key) => (
          <Text key={key} style={styles.paragraph}>
            {t(key)}
          </Text>
        ))}
        <Button
          block
          label={t('ms.pin.forgotOk')}
          variant="secondary"
          onPress={() => setForgot(false)}
        />
      </BottomPaper>
    </>
  );
}

const styles = themedStyles((t) => ({
  screen: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: t.space.lg,
  },
  // Takes its room also while it is empty, as the message of the pad does.
  remain: { minHeight: 18, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  link: { padding: t.space.sm, marginTop: t.space.sm },
  fingerprint: { fontSize: t.font.md, fontWeight: t.weight.medium },
  forgot: { fontSize: t.font.base, color: t.textSub },
  foot: { marginTop: t.space.lg, fontSize: t.font.xs, textAlign: 'center', color: t.textSub },
  paragraph: { fontSize: t.font.md, lineHeight: 23, color: t.textSub },
}));
