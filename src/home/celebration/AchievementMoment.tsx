/*
 * Shows a card with the mascot and an amount over a dimmed backdrop. Three glides, for opacity,
 * place and size, bring it in once at mounting. The backdrop, the button and going back all end in
 * the same onClose; the component doesn't hide itself, so its parent has to unmount it.
 */
import { useLayoutEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Svg, { Defs, Ellipse, RadialGradient, Rect, Stop } from 'react-native-svg';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { LayerWindow } from '../../ui/kit/LayerWindow';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { ANIM_ON, DUR, EASE } from '../../ui/theme/motion';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';

/**
 * Shared by the three glides, so that they start and arrive together.
 */
const ENTER = { duration: DUR.inlineCard, easing: EASE };

/** Celebrates a month that has come back above zero. */
export function AchievementMoment({ amount, onClose }: { amount: number; onClose: () => void }) {
  const t = useT();
  // The glides begin at their resting values. Without animation the effect below does nothing, and
  // the card simply stands there, opaque, in place and at full size.
  const look = useGlide('opacity', 1);
  const place = useGlide('translateY', 0);
  const size = useGlide('scale', 1);
  // A layout effect runs before the first frame is drawn. In a plain effect the finished card
  // could flash up before it jumps back to its start.
  useLayoutEffect(() => {
    if (!ANIM_ON) return;
    // Start and end of each: the card fades from 0 to 1, rises by 22 and grows from 96 % to full
    // size.
    for (const [glide, from, to] of [
      [look, 0, 1],
      [place, 22, 0],
      [size, 0.96, 1],
    ] as const) {
      // Put comes first: a glide already rests at its end value, so the move alone would have no
      // way to go.
      glide.put(from);
      glide.move(to, ENTER);
    }
  }, [look, place, size]);

  // The backdrop comes before the card, so the card lies above it and only presses beside the card
  // close. It is kept out of the keyboard's order by its tabIndex, as the button does the same.
  // Each glide has a view of its own, one inside the other, so the three effects add up.
  return (
    <LayerWindow label={t('ms.ach.eyebrow')} onBack={onClose}>
      <View style={styles.place}>
        <Pressable
          accessibilityLabel={t('ms.ach.closeA11y')}
          tabIndex={-1}
          onPress={onClose}
          style={styles.backdrop}
        />
        <GlideView glide={look} style={styles.wide}>
          <GlideView glide={place}>
            <GlideView glide={size} style={styles.card}>
              <Text style={styles.eyebrow}>{t('ms.ach.eyebrow')}</Text>
              <Stage />
              <Text accessibilityRole="header" style={styles.title}>
                {t('ms.ach.title')}
              </Text>
              <Text adjustsFontSizeToFit numberOfLines={1} style={styles.amount}>
                {money(amount)}
              </Text>
              <Text style={styles.caption}>{t('ms.ach.caption')}</Text>
              <Button
                block
                size="lg"
                label={t('ms.ach.accept')}
                accessibilityLabel={t('ms.ach.acceptA11y')}
                onPress={onClose}
              />
            </GlideView>
          </GlideView>
        </GlideView>
      </View>
    </LayerWindow>
  );
}

/** The mascot in its light. */
function Stage() {
  const { palette } = useTheme();
  // The glow is larger than the stage and placed by hand: (188 - 136) / 2 = 26, hence the top of
  // -26 that centres it. The ground at 146 thus lies at 120 in the stage, which is also where a
  // mascot of 104 ends, centred in 136: 16 + 104. Whoever changes one of these sizes has to work
  // out the others again.
  return (
    <View style={styles.stage}>
      <Svg width={188} height={188} style={styles.glow}>
        <Defs>
          <RadialGradient id="achievement-glow">
            <Stop offset="0" stopColor={palette.primary} stopOpacity={0.16} />
            <Stop offset="0.62" stopColor={palette.primary} stopOpacity={0.06} />
            <Stop offset="1" stopColor={palette.primary} stopOpacity={0} />
          </RadialGradient>
          <RadialGradient id="achievement-ground">
            <Stop offset="0" stopColor="#1E233C" stopOpacity={0.16} />
            <Stop offset="0.7" stopColor="#1E233C" stopOpacity={0.05} />
            <Stop offset="1" stopColor="#1E233C" stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width={188} height={188} fill="url(#achievement-glow)" />
        <Ellipse cx={94} cy={146} rx={66} ry={14} fill="url(#achievement-ground)" />
      </Svg>
      <PemmoSvg size={104} state="proud" dropShadow={false} />
    </View>
  );
}

/**
 * The card fills the width inside the padding up to 360: a place 390 wide leaves 390 - 48 = 342,
 * one 500 wide would leave 452 and is held at 360.
 */
const styles = themedStyles((t) => ({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  backdrop: { position: 'absolute', inset: 0, backgroundColor: 'rgba(24,26,38,0.46)' },
  wide: { width: '100%', maxWidth: 360 },
  card: {
    alignItems: 'center',
    gap: t.space.sm,
    padding: t.space.xl,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: t.radiusSheet,
    backgroundColor: t.card,
  },
  eyebrow: { fontSize: t.font.xs, letterSpacing: 4, color: t.textSub },
  stage: { height: 136, alignItems: 'center', justifyContent: 'center' },
  glow: { position: 'absolute', top: -26 },
  title: { fontSize: t.font.xl, fontWeight: t.weight.semibold, textAlign: 'center', color: t.text },
  amount: { fontFamily: t.font.mono, fontSize: 36, lineHeight: 44, color: t.income },
  caption: {
    marginBottom: t.space.sm,
    fontSize: t.font.base,
    lineHeight: 20,
    textAlign: 'center',
    color: t.textSub,
  },
}));
