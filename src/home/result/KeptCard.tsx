import { Text, View } from 'react-native';
import { cardStyles } from '../../answers/kit/cardStyles';
import { IcAct } from '../../answers/kit/IcAct';
import { useT } from '../../i18n/i18n';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';

interface KeptCardProps {
  text: string;
  onKeep: () => void;
  onDrop: () => void;
}

/** Says that a sentence is kept until there is a place where it can be done. */
export function KeptCard({ text, onKeep, onDrop }: KeptCardProps) {
  const t = useT();
  return (
    <Card padding="lg" style={styles.card}>
      <View style={styles.head}>
        <PemmoSvg size={32} state="attend" dropShadow={false} />
        <Text accessibilityRole="header" style={styles.title}>
          {t('home.kept.title')}
        </Text>
      </View>
      <Text style={styles.text}>{text}</Text>
      <Text style={styles.note}>{t('home.kept.note')}</Text>
      <View style={cardStyles.actions}>
        <IcAct variant="sec" onPress={onDrop}>
          {t('home.kept.drop')}
        </IcAct>
        <IcAct variant="pri" onPress={onKeep}>
          {t('home.kept.keep')}
        </IcAct>
      </View>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  title: { flex: 1, fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  note: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
