import { useState } from 'react';
import { Text, View } from 'react-native';
import { useT } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';
import { CheckRow } from './CheckRow';
import { LegalDocSheet } from './LegalDocSheet';
import { versionLabel } from './legalText';
import type { LegalKey, LegalMeta } from './service';
import type { LegalVersions } from './useLegalVersions';

interface Props {
  agreed: boolean;
  onChange: (agreed: boolean) => void;
  disabled?: boolean;
  versions: LegalVersions | 'loading' | 'failed';
  onRetry: () => void;
}

/** The box to tick before an account is used or made, with both documents to read. */
export function Agreement({ agreed, onChange, disabled, versions, onRetry }: Props) {
  const t = useT();
  const { palette } = useTheme();
  const [reading, setReading] = useState<LegalKey | null>(null);
  const link = [styles.link, { color: palette.primary }];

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
        <PressableScale accessibilityRole="link" onPress={() => setReading('terms_app')}>
          <Text style={link}>{t('login.terms')}</Text>
        </PressableScale>
        <PressableScale accessibilityRole="link" onPress={() => setReading('privacy_app')}>
          <Text style={link}>{t('login.privacy')}</Text>
        </PressableScale>
      </View>
      {versions === 'loading' && <Text style={styles.small}>{t('login.metaLoading')}</Text>}
      {versions === 'failed' && (
        <View style={styles.row}>
          <Text style={styles.small}>{t('login.metaErr')}</Text>
          <PressableScale onPress={onRetry}>
            <Text style={link}>{t('login.metaRetry')}</Text>
          </PressableScale>
        </View>
      )}
      {typeof versions === 'object' && (
        <>
          <Text style={styles.small}>{version(t('login.terms'), versions.terms)}</Text>
          <Text style={styles.small}>{version(t('login.privacy'), versions.privacy)}</Text>
        </>
      )}
      <LegalDocSheet docKey={reading} onClose={() => setReading(null)} />
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { alignItems: 'center', gap: t.space.xs },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: t.space.md },
  link: { fontSize: t.font.base, lineHeight: 24, fontWeight: t.weight.medium },
  small: { fontSize: t.font.xs, lineHeight: 18, textAlign: 'center', color: t.textSub },
}));
