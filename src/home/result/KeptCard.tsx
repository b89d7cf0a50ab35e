import { View } from 'react-native';
import { cardStyles } from '../../answers/kit/cardStyles';
import { IcAct } from '../../answers/kit/IcAct';
import { useT } from '../../i18n/i18n';
import { LineCard } from './LineCard';

interface KeptCardProps {
  text: string;
  onKeep: () => void;
  onDrop: () => void;
}

/** Says that a sentence is kept until there is a place where it can be done. */
export function KeptCard({ text, onKeep, onDrop }: KeptCardProps) {
  const t = useT();
  return (
    <LineCard title={t('home.kept.title')} line={text} note={t('home.kept.note')}>
      <View style={cardStyles.actions}>
        <IcAct variant="sec" onPress={onDrop}>
          {t('home.kept.drop')}
        </IcAct>
        <IcAct variant="pri" onPress={onKeep}>
          {t('home.kept.keep')}
        </IcAct>
      </View>
    </LineCard>
  );
}
