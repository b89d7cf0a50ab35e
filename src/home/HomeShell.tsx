import { Text, View } from 'react-native';
import { clearToken, clearUid } from '../core/net/session';
import { useT } from '../i18n/i18n';
import { Button } from '../ui/kit/Button';
import { themedStyles } from '../ui/theme/tokens';

/** The frame around everything after the login. */
export default function HomeShell({ onUnauthorized }: { onUnauthorized: () => void }) {
  const t = useT();

  async function logout() {
    await clearToken();
    await clearUid();
    onUnauthorized();
  }

  return (
    <View style={styles.page}>
      <Text style={styles.title}>{t('nav.today')}</Text>
      <Button label="退出" variant="secondary" onPress={logout} />
    </View>
  );
}

const styles = themedStyles((t) => ({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: t.space.lg },
  title: { fontSize: t.font.xl, color: t.text },
}));
