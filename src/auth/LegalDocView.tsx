import type { RefObject } from 'react';
import { type ScrollView, Text } from 'react-native';
import { useT } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';
import { LegalDocBody } from './LegalDocBody';
import type { LegalKey } from './service';

interface Props {
  docKey: LegalKey;
  scrollRef: RefObject<ScrollView | null>;
  onBack: () => void;
}

/** A legal document under the way back to the list that it was chosen from. */
export function LegalDocView({ docKey, scrollRef, onBack }: Props) {
  const t = useT();
  const { palette } = useTheme();
  return (
    <>
      <PressableScale onPress={onBack} style={styles.back}>
        <Text style={[styles.backText, { color: palette.primary }]}>{t('ms.legal.docBack')}</Text>
      </PressableScale>
      <LegalDocBody docKey={docKey} scrollRef={scrollRef} />
    </>
  );
}

const styles = themedStyles((t) => ({
  // The touch area reaches further than the words without taking room.
  back: { alignSelf: 'flex-start', padding: 10, margin: -10 },
  backText: { fontSize: t.font.md },
}));
