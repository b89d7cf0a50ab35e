import type { ReactNode } from 'react';
import { Text } from 'react-native';
import type { IconName } from '../../ui/kit/Icon';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { type CardKind, useCardIp } from './cardIp';
import { IcHeader } from './IcHeader';

interface AnswerCardProps {
  /** Decides what the mascot says at the foot. */
  kind: CardKind;
  icon: IconName;
  title: string;
  children: ReactNode;
}

/** A card that answers a question and asks nothing. */
export function AnswerCard({ kind, icon, title, children }: AnswerCardProps) {
  const { state, line } = useCardIp(kind);
  return (
    <Card padding="lg" style={styles.card}>
      <IcHeader icon={icon} face={state}>
        {title}
      </IcHeader>
      {children}
      <CardLine>{line}</CardLine>
    </Card>
  );
}

/** What the mascot says at the foot of an answer. */
export function CardLine({ children }: { children: string }) {
  return <Text style={styles.line}>{children}</Text>;
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  line: { fontSize: t.font.xs, lineHeight: 18, color: t.textSub },
}));
