import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';

/** What stands under the orb while no answer shows. */
export function HintArea() {
  const t = useT();
  return <Text style={styles.hint}>{t('home.holdTalk')}</Text>;
}

const styles = themedStyles((t) => ({
  hint: { fontSize: t.font.sm, color: t.textSub, textAlign: 'center' },
}));
