import { useEffect, useLayoutEffect, useState } from 'react';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useLocale, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { FADE, fadedEdges } from '../../ui/kit/fadedEdges';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { LayerWindow } from '../../ui/kit/LayerWindow';
import { PressableScale } from '../../ui/kit/PressableScale';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { EASE, MOTION } from '../../ui/theme/motion';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { shadowOf, themedStyles } from '../../ui/theme/tokens';
import { markWelcomeSeen } from './welcomeSeen';
import {
  WELCOME_CAPABILITIES,
  WELCOME_CAPABILITIES_EN,
  WELCOME_SCREENS,
  WELCOME_SCREENS_EN,
} from './welcomeSteps';

interface PemmoWelcomeProps {
  visible: boolean;
  onClose: () => void;
}

/** Shows a newcomer in three steps what can be said. It counts as seen as soon as it shows. */
export const PemmoWelcome = ({ visible, onClose }: PemmoWelcomeProps) =>
  visible && <Guide onClose={onClose} />;

function Guide({ onClose }: { onClose: () => void }) {
  const t = useT();
  const { palette } = useTheme();
  const [step, setStep] = useState(0);
  const [listing, setListing] = useState(false);
  const look = useGlide('opacity', 0);
  const place = useGlide('translateY', 16);
  useLayoutEffect(() => {
    const enter = { duration: MOTION.firstEnter, easing: EASE };
    look.move(1, enter);
    place.move(0, enter);
  }, [look, place]);
  useEffect(() => void markWelcomeSeen(), []);

  return (
    <LayerWindow label={t('ms.welcome.capsTitle')} onBack={onClose}>
      <View style={[styles.page, { backgroundColor: palette.bg }]}>
        <Pressable
          accessibilityLabel={t('ms.welcome.skipA11y')}
          tabIndex={-1}
          onPress={onClose}
          style={styles.beside}
        />
        <GlideView glide={look} style={styles.wide}>
          <GlideView glide={place} style={[styles.card, shadowOf('raised')]}>
            <ScrollView style={fadedEdges.foot} contentContainerStyle={styles.content}>
              {listing ? (
                <Capabilities onClose={onClose} onBack={() => setListing(false)} />
              ) : (
                <Step
                  number={step}
                  onNext={() => setStep(step + 1)}
                  onList={() => setListing(true)}
                  onClose={onClose}
                />
              )}
            </ScrollView>
          </GlideView>
        </GlideView>
      </View>
    </LayerWindow>
  );
}

interface StepProps {
  number: number;
  onNext: () => void;
  onList: () => void;
  onClose: () => void;
}

function Step({ number, onNext, onList, onClose }: StepProps) {
  const t = useT();
  const steps = useLocale() === 'en' ? WELCOME_SCREENS_EN : WELCOME_SCREENS;
  const step = steps[number];
  if (!step) return null;
  const isLast = number === steps.length - 1;
  const { state, title, body, example, note, primary, secondary } = step;
  return (
    <>
      <PemmoSvg size={88} state={state} />
      <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.title}>
        {title}
      </Text>
      <Text accessibilityLiveRegion="polite" style={styles.body}>
        {body}
      </Text>
      <View style={styles.sample}>
        <Text style={styles.small}>{t('ms.welcome.sayLabel')}</Text>
        <Text style={styles.say}>{example.say}</Text>
      </View>
      {example.echo !== '' && <Text style={styles.small}>{example.echo}</Text>}
      {note !== '' && <Text style={styles.small}>{note}</Text>}
      {isLast && (
        <PressableScale onPress={onList} ripple={false} style={styles.link}>
          <Text style={styles.linkText}>{t('ms.welcome.capsLink')}</Text>
        </PressableScale>
      )}
      <View aria-hidden style={styles.dots}>
        {steps.map(({ title: name }, index) => (
          <View key={name} style={[styles.dot, index === number && styles.dotOn]} />
        ))}
      </View>
      <Button block size="lg" label={primary} onPress={isLast ? onClose : onNext} />
      <Button block variant="ghost" label={secondary} onPress={onClose} />
    </>
  );
}

function Capabilities({ onClose, onBack }: { onClose: () => void; onBack: () => void }) {
  const t = useT();
  const lines = useLocale() === 'en' ? WELCOME_CAPABILITIES_EN : WELCOME_CAPABILITIES;
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ms.welcome.capsTitle')}
      </Text>
      <Text style={styles.body}>{t('ms.welcome.capsBody')}</Text>
      <ScrollView style={[styles.list, fadedEdges.foot]} contentContainerStyle={styles.lines}>
        {lines.map((line) => (
          <View key={line} style={styles.line}>
            <View style={styles.bullet} />
            <Text style={styles.lineText}>{line}</Text>
          </View>
        ))}
      </ScrollView>
      <Button block size="lg" label={t('ms.welcome.start')} onPress={onClose} />
      <Button block variant="ghost" label={t('ms.welcome.back')} onPress={onBack} />
    </>
  );
}

const styles = themedStyles((t) => ({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: t.space.lg },
  beside: { position: 'absolute', inset: 0 },
  wide: { flexShrink: 1, width: '100%', maxWidth: t.layout.maxWidth },
  card: { flexShrink: 1, borderRadius: 18, backgroundColor: t.card },
  content: { alignItems: 'center', gap: t.space.md, padding: t.space.xl },
  title: {
    fontSize: t.font.lg,
    lineHeight: 24,
    fontWeight: t.weight.semibold,
    textAlign: 'center',
    color: t.text,
  },
  body: { fontSize: t.font.md, lineHeight: 22, textAlign: 'center', color: t.textSub },
  sample: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderRadius: 14,
    backgroundColor: t.bg,
  },
  say: { flex: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  small: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.textSub },
  link: { minHeight: 36, justifyContent: 'center' },
  linkText: { fontSize: t.font.base, textDecorationLine: 'underline', color: t.primary },
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: t.line },
  dotOn: { width: 16, backgroundColor: t.primary },
  list: { alignSelf: 'stretch', maxHeight: 300 },
  lines: { gap: t.space.md, paddingBottom: FADE },
  line: { flexDirection: 'row', gap: t.space.sm },
  bullet: { width: 6, height: 6, marginTop: 7, borderRadius: 3, backgroundColor: t.primary },
  lineText: { flex: 1, fontSize: t.font.base, lineHeight: 20, color: t.text },
}));
