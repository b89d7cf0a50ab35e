/*
 * Shows the checkbox for the legal terms, links to the two documents, and the version and date of
 * each. Whether the box is ticked and how the versions are read belong to the parent; the open
 * document is this component's own state. A failed read leaves the box and links in place and adds
 * a button to try again.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { LegalKey, LegalMeta } from '../../contract/people';
import type { Reading } from '../core/net/useRead';
import { useT } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';
import { CheckRow } from './CheckRow';
import { LegalDocSheet } from './LegalDocSheet';
import { versionLabel } from './legalText';
import type { LegalVersions } from './service';

interface Props {
  agreed: boolean;
  onChange: (agreed: boolean) => void;
  /**
   * Applies to the box alone; both documents can still be opened while it is set.
   */
  disabled?: boolean;
  /**
   * The whole reading is passed and not just its data, because loading, failure and the retry are
   * drawn here as well.
   */
  versions: Reading<LegalVersions>;
}

/** The box to tick before an account is used or made, with both documents to read. */
export function Agreement({ agreed, onChange, disabled, versions }: Props) {
  const t = useT();
  // Says both which document is open and whether the sheet shows: null closes it.
  const [reading, setReading] = useState<LegalKey | null>(null);

  // Joins name, version and effective day into one line. A missing or empty day is shown as a
  // dash, so the line keeps its form.
  function version(name: string, { version: current, effective_date: day }: LegalMeta) {
    return `${name} ${versionLabel(current)} · ${t('login.effective')} ${day || '—'}`;
  }

  return (
    <View style={styles.block}>
      <CheckRow
        label={t('login.agreeCheck')}
        checked={agreed}
        disabled={disabled}
        onChange={onChange}
      />
      <View style={styles.row}>
        <Link label={t('login.terms')} role="link" onPress={() => setReading('terms_app')} />
        <Link label={t('login.privacy')} role="link" onPress={() => setReading('privacy_app')} />
      </View>
      {versions.loading && (
        // As high as the two lines that come.
        <Text style={styles.small}>{`${t('login.metaLoading')}\n `}</Text>
      )}
      {versions.error && (
        <View style={styles.row}>
          <Text style={styles.small}>{t('login.metaErr')}</Text>
          <Link label={t('login.metaRetry')} role="button" onPress={versions.reload} />
        </View>
      )}
      {versions.data && (
        <>
          <Text style={styles.small}>{version(t('login.terms'), versions.data.terms)}</Text>
          <Text style={styles.small}>{version(t('login.privacy'), versions.data.privacy)}</Text>
        </>
      )}
      <LegalDocSheet docKey={reading} onClose={() => setReading(null)} />
    </View>
  );
}

/**
 * The role is what a screen reader announces: "link" for opening a document, "button" for the
 * retry, which acts on the spot.
 */
interface LinkProps {
  label: string;
  role: 'link' | 'button';
  onPress: () => void;
}

/**
 * Takes its colour from the palette at each render, while the fixed measures come from the styles
 * below.
 */
function Link({ label, role, onPress }: LinkProps) {
  const { palette } = useTheme();
  return (
    <PressableScale accessibilityRole={role} onPress={onPress} style={styles.link}>
      <Text style={[styles.linkText, { color: palette.primary }]}>{label}</Text>
    </PressableScale>
  );
}

/**
 * A link is 24 high with 8 of padding above and below, so it can be pressed over 40. The row's
 * margin of -8 on both sides takes those 16 back, and a single row fills just 24 in the layout.
 * Changing one of the two values means changing the other.
 */
const styles = themedStyles((t) => ({
  block: { alignItems: 'center', gap: t.space.xs },
  // Rows of links give the finger more than the height that they take.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: -8,
  },
  link: { paddingVertical: 8, paddingHorizontal: 6 },
  linkText: { fontSize: t.font.base, lineHeight: 24, fontWeight: t.weight.medium },
  small: { fontSize: t.font.xs, lineHeight: 18, textAlign: 'center', color: t.textSub },
}));
