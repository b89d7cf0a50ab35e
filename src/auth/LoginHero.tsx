/*
 * Draws the head of the sign-in screen: two soft circles, the mascot floating in front of them,
 * then title and subtitle. The float is a loop of two moves that start each other when they
 * finish, and it runs outside of React's rendering state. The sizes of the circles and their
 * places are worked out from the size of the mascot and the height of the float, so these belong
 * together.
 */
import { useEffect } from 'react';
import { Easing, Text, View } from 'react-native';
import { useT } from '../i18n/i18n';
import { GlideView, useGlide } from '../ui/kit/glide';
import { PemmoSvg } from '../ui/mascot/PemmoSvg';
import { ANIM_ON } from '../ui/theme/motion';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';

const MASCOT = 116;
/**
 * How far the mascot rises; the circles use it as well.
 */
const FLOAT = 8;
/**
 * One way only: up and down again takes twice as long, 4200 ms.
 */
const HALF_ROUND = { duration: 2_100, easing: Easing.inOut(Easing.ease) };

/** The mascot in its glow over the app's name. */
export function LoginHero() {
  const t = useT();
  return (
    <View style={styles.hero}>
      <View>
        <Glow />
        <Floating />
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {t('login.title')}
      </Text>
      <Text style={styles.subtitle}>{t('login.subtitle')}</Text>
    </View>
  );
}

/**
 * Drawn before the mascot, and so behind it.
 */
function Glow() {
  const { palette } = useTheme();
  const colour = { backgroundColor: palette.primarySoft };
  return (
    <>
      <View style={[styles.halo, colour]} />
      <View style={[styles.disc, colour]} />
    </>
  );
}

/** Floats up and down for as long as it shows, unless the phone asks for reduced motion. */
function Floating() {
  const offset = useGlide('translateY', 0);

  useEffect(() => {
    if (!ANIM_ON) return;
    // Names sink before it is defined, which works because rise is first called after both lines
    // have run.
    const rise = () => offset.move(-FLOAT, HALF_ROUND, sink);
    const sink = () => offset.move(0, HALF_ROUND, rise);
    rise();
    // Brings the offset back to the resting place that the loop started from.
    return () => offset.put(0);
  }, [offset]);

  return (
    <GlideView glide={offset}>
      <PemmoSvg size={MASCOT} dropShadow={false} />
    </GlideView>
  );
}

/** A circle around the middle of the figure, reaching beyond the room that it takes. */
function disc(size: number) {
  // For 160 around a mascot of 116 this gives left (116 - 160) / 2 = -22 and top -22 - 8 = -30.
  // The middle of the circle thus lies 8 above that of the resting figure, level with it at the
  // top of its float.
  return {
    position: 'absolute',
    top: (MASCOT - size) / 2 - FLOAT,
    left: (MASCOT - size) / 2,
    width: size,
    height: size,
    borderRadius: size / 2,
  } as const;
}

/**
 * Both circles have the same colour; the larger one is fainter, so the glow fades outwards.
 */
const styles = themedStyles((t) => ({
  hero: { alignItems: 'center' },
  halo: { ...disc(160), opacity: 0.45 },
  disc: disc(128),
  title: {
    marginTop: t.space.lg,
    fontSize: 26,
    lineHeight: 36,
    fontWeight: t.weight.semibold,
    textAlign: 'center',
    color: t.text,
  },
  subtitle: {
    marginTop: t.space.xs,
    fontSize: t.font.md,
    lineHeight: 22,
    textAlign: 'center',
    color: t.textSub,
  },
}));
