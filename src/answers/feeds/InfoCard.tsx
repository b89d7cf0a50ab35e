import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { AnswerCard } from '../kit/AnswerCard';
import { useCardIp } from '../kit/cardIp';
import { IcLink } from '../kit/IcLink';
import { InterestCard } from './InterestCard';

interface InfoCardProps {
  /** Null for news that there is no source of. */
  topic: string | null;
  onClose: () => void;
  onUnauthorized: () => void;
}

/** Answers a question for news. */
export function InfoCard({ topic, onClose, onUnauthorized }: InfoCardProps) {
  const t = useT();
  if (topic) return <Digest {...{ topic, onClose, onUnauthorized }} />;
  return (
    <AnswerCard kind="info" icon="stats" title={t('chat.info.header')}>
      <Text style={textStyles.text}>{t('chat.info.noSource')}</Text>
      <IcLink onPress={onClose}>{t('chat.info.gotIt')}</IcLink>
    </AnswerCard>
  );
}

/** Takes its turn among the lines of such cards without showing one. */
function Digest(props: InfoCardProps & { topic: string }) {
  useCardIp('info');
  return <InterestCard {...props} />;
}
