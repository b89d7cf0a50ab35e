/*
 * Shows the code of an invitation with the texts for its kind, and a button that shares it. The
 * kind becomes part of the translation keys, so 'trip' reads ms.share.tripTitle and 'family'
 * ms.share.familyTitle; a new kind needs the whole set. A protected code starts covered, and the
 * shown state switches between cover and code. Sending doesn't depend on that state: the message
 * is made from the props, covered or not.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { canSecure } from '../../platform/secureScreen';
import { Button } from '../../ui/kit/Button';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useSecureScreen } from '../../ui/kit/useSecureScreen';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { type Invitation, sendInvitation } from './invitation';

interface ShareCardProps extends Invitation {
  /**
   * An empty string counts as none and gives way to the text for the kind.
   */
  subtitle?: string;
  /** The code is hidden until it is tapped, and no screenshot can be taken while it shows. */
  protectedCode?: boolean;
}

/**
 * Always six dots, so the cover doesn't tell how long the code is.
 */
const HIDDEN = '••••••';

/** The code that brings people into the family or a group, and the button that sends it. */
export function ShareCard({ subtitle, protectedCode = false, ...invitation }: ShareCardProps) {
  const t = useT();
  // What is left of the props once subtitle and protectedCode are taken out is a whole Invitation,
  // which goes to sendInvitation unchanged.
  const { kind, name, code } = invitation;
  // The prop is read on the first render only; afterwards just the cover and the hide link change
  // this state.
  const [shown, setShown] = useState(!protectedCode);
  // Both conditions are needed: an unprotected card is shown from the start and must leave the
  // window alone. Showing a protected code turns the protection on; hiding it or unmounting the
  // card turns it off again.
  useSecureScreen(protectedCode && shown);
  const send = t(kind === 'family' ? 'ms.share.sendFamily' : 'ms.share.sendTrip');
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <PemmoSvg size={40} state={kind === 'family' ? 'happy' : 'normal'} dropShadow={false} />
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.title}>
            {t(`ms.share.${kind}Title`)}
          </Text>
          <Text style={textStyles.text}>{subtitle || t(`ms.share.${kind}Sub`)}</Text>
        </View>
      </View>
      <View style={styles.box}>
        <Text style={styles.label}>{t(`ms.share.${kind}CodeLabel`)}</Text>
        {shown ? (
          <Text selectable style={styles.code}>
            {code}
          </Text>
        ) : (
          <PressableScale
            accessibilityLabel={t('ms.share.showCodeA11y')}
            onPress={() => setShown(true)}
            style={styles.cover}
          >
            <Text style={styles.code}>{HIDDEN}</Text>
            <Text style={styles.link}>
              {t(canSecure() ? 'ms.share.tapToShow' : 'ms.share.showCodeA11y')}
            </Text>
          </PressableScale>
        )}
        {protectedCode && shown && (
          <PressableScale onPress={() => setShown(false)} style={styles.cover}>
            <Text style={styles.link}>{t('ms.share.tapToHide')}</Text>
          </PressableScale>
        )}
        <Text numberOfLines={1} style={styles.label}>
          {name}
        </Text>
      </View>
      <Button block size="lg" label={send} onPress={() => void sendInvitation(invitation)} />
      <Text style={textStyles.foot}>{t(`ms.share.${kind}Hint`)}</Text>
    </Card>
  );
}

/**
 * The dots and the code share one style, so the line keeps its height when the code is uncovered.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.lg, lineHeight: 24, fontWeight: t.weight.semibold, color: t.text },
  box: {
    alignItems: 'center',
    gap: t.space.xs,
    padding: t.space.md,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: 12,
  },
  label: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  cover: { alignItems: 'center', gap: t.space.xs, paddingHorizontal: t.space.lg },
  code: {
    fontFamily: t.font.mono,
    fontSize: 28,
    lineHeight: 36,
    letterSpacing: 3,
    color: t.text,
  },
  link: { fontSize: t.font.sm, lineHeight: 24, color: t.primary },
}));
