/*
 * Shows the state of the PIN lock and leads through turning it on or off. `step` decides what is
 * drawn and what a code from PinPad means: 'first' and 'confirm' set a new PIN, 'closing' asks for
 * the current one, and 'idle' is the page without a pad. `submit` acts on the code, `show` moves
 * between steps, and `done` ends both ways and tells the owner. Mismatched and wrong codes count
 * in the same useCooldown.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { fill, useT } from '../i18n/i18n';
import { biometricStatus } from '../platform/biometrics';
import { Button } from '../ui/kit/Button';
import { PressableScale } from '../ui/kit/PressableScale';
import { Sheet } from '../ui/kit/Sheet';
import { themedStyles } from '../ui/theme/tokens';
import { FingerprintRow } from './FingerprintRow';
import { PinPad } from './PinPad';
import {
  clearPin,
  hasPin,
  isBiometricEnabled,
  setBiometricEnabled,
  setPin,
  verifyPin,
} from './pin';
import { useCooldown } from './useCooldown';

/**
 * Leaves out 'idle', so the compiler asks for texts for exactly the steps that draw a pad.
 */
type PadStep = 'first' | 'confirm' | 'closing';

const PAD_TEXTS: Record<PadStep, { title: string; subtitle: string }> = {
  first: { title: 'ms.pin.newTitle', subtitle: 'ms.pin.firstSubtitle' },
  confirm: { title: 'ms.pin.confirmTitle', subtitle: 'ms.pin.confirmSubtitle' },
  closing: { title: 'ms.pin.currentTitle', subtitle: 'ms.pin.closingSubtitle' },
};

/**
 * What the lock offers, listed as long as it is off.
 */
const POINTS = ['ms.pin.point1', 'ms.pin.point2', 'ms.pin.point3'];

interface Props {
  visible: boolean;
  onClose: () => void;
  /** The lock was turned on or off. */
  onChanged?: () => void;
}

/** Turns the PIN lock on and off, and the fingerprint that opens it as well. */
export function PinSetupSheet({ visible, onClose, onChanged }: Props) {
  const t = useT();
  const [locked, setLocked] = useState(false);
  const [available, setAvailable] = useState(false);
  // What the switch shows, which can differ from the stored setting: without a PIN or a usable
  // sensor it is off.
  const [fingerprint, setFingerprint] = useState(false);
  const [step, setStep] = useState<PadStep | 'idle'>('idle');
  // The new PIN between its two entries; `show` empties it on the way to any step but 'confirm'.
  const [first, setFirst] = useState('');
  const [note, setNote] = useState('');
  const [error, setError] = useState('');
  const { secondsLeft, countWrong, reset } = useCooldown();

  // Starts on the idle page without the last visit's note. The three reads run side by side and
  // the state is set after they have all answered, so one that fails doesn't leave a mix of old
  // and new.
  const open = useEffectEvent(async () => {
    show('idle');
    setNote('');
    reset();
    const [pin, status, enabled] = await Promise.all([
      hasPin(),
      biometricStatus(),
      isBiometricEnabled(),
    ]);
    setLocked(pin);
    setAvailable(status.available);
    // All three must hold: a stored setting of true with no PIN still shows the switch as off.
    setFingerprint(status.available && pin && enabled);
  });
  useEffect(() => {
    // A phone that can't tell leaves what was known last.
    if (visible) open().catch(() => {});
  }, [visible]);

  // Leaving out the message clears the old error, so an error isn't carried into the next step by
  // accident.
  function show(next: PadStep | 'idle', message = '') {
    setStep(next);
    setError(message);
    if (next !== 'confirm') setFirst('');
  }

  // The fingerprint starts as off after either change and has to be turned on anew. The note
  // remains on the idle page until the sheet opens again or another change replaces it.
  function done(nowLocked: boolean) {
    setLocked(nowLocked);
    setFingerprint(false);
    show('idle');
    setNote(t(nowLocked ? 'ms.pin.enabledMsg' : 'ms.pin.disabledMsg'));
    onChanged?.();
  }

  // Entering '1234' first stores it and moves to 'confirm'. A second '1234' is saved and the lock
  // is on; '1235' leads back to 'first' with a message.
  async function submit(code: string) {
    if (step === 'first') {
      setFirst(code);
      show('confirm');
    } else if (secondsLeft > 0) {
      return;
    } else if (step === 'confirm') {
      if (code === first) {
        // `done` comes after both writes, so the sheet doesn't report a lock whose PIN was not
        // stored.
        await setPin(code);
        await setBiometricEnabled(false);
        done(true);
      } else {
        // Which of the two entries was mistyped can't be known, so both are asked for again.
        show('first', t('ms.pin.mismatchMsg'));
        countWrong();
      }
    } else if (await verifyPin(code)) {
      // Reached just with a code that verifyPin has accepted: turning the lock off takes the
      // current PIN.
      await clearPin();
      done(false);
    } else {
      // The step stays 'closing' for another try, and the message goes with the next digit.
      setError(t('ms.pin.wrongMsg'));
      countWrong();
    }
  }

  // Moves the switch at once, without waiting for the setting to be written.
  function switchFingerprint(on: boolean) {
    setFingerprint(on);
    void setBiometricEnabled(on);
  }

  // 'first' and 'confirm' draw the same mounted PinPad with other texts, which works because the
  // pad empties itself after each code. While a wait runs, the countdown takes the place of the
  // error.
  return (
    <Sheet
      visible={visible}
      title={t('ms.pin.title')}
      subtitle={t('ms.pin.subtitle')}
      onBack
      onClose={onClose}
    >
      {step === 'idle' ? (
        <>
          {note ? <Text style={styles.note}>{note}</Text> : null}
          {locked ? (
            <View style={styles.status}>
              <View style={styles.dot} />
              <Text style={styles.statusText}>{t('ms.pin.statusOn')}</Text>
            </View>
          ) : (
            POINTS.map((key) => (
              <Text key={key} style={styles.point}>
                {`· ${t(key)}`}
              </Text>
            ))
          )}
          <FingerprintRow
            locked={locked}
            available={available}
            on={fingerprint}
            onChange={switchFingerprint}
          />
          {locked ? (
            <PressableScale onPress={() => show('closing')} style={styles.link}>
              <Text style={styles.turnOff}>{t('ms.pin.disable')}</Text>
            </PressableScale>
          ) : (
            <Button block label={t('ms.pin.enable')} onPress={() => show('first')} />
          )}
          <Text style={styles.foot}>{t('ms.pin.foot')}</Text>
        </>
      ) : (
        <>
          <PinPad
            title={t(PAD_TEXTS[step].title)}
            subtitle={t(PAD_TEXTS[step].subtitle)}
            error={secondsLeft > 0 ? fill(t('ms.pin.cooldown'), { n: secondsLeft }) : error}
            locked={secondsLeft > 0}
            onInput={() => setError('')}
            // A store that refuses leaves the step as it is.
            onSubmit={(code) => submit(code).catch(() => {})}
          />
          <PressableScale onPress={() => show('idle')} style={styles.link}>
            <Text style={styles.cancel}>{t('ms.pin.cancel')}</Text>
          </PressableScale>
        </>
      )}
    </Sheet>
  );
}

const styles = themedStyles((t) => ({
  note: { fontSize: t.font.md, textAlign: 'center', color: t.income },
  status: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: t.income },
  statusText: { fontSize: t.font.md, fontWeight: t.weight.medium, color: t.text },
  point: { fontSize: t.font.md, lineHeight: 23, color: t.textSub },
  link: { alignSelf: 'center', padding: t.space.sm },
  turnOff: { fontSize: t.font.md, color: t.expense },
  cancel: { fontSize: t.font.md, color: t.textSub },
  foot: { fontSize: t.font.xs, textAlign: 'center', color: t.textSub },
}));
