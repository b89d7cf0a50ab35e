/*
 * Draws the steps of a thing as a titled card, one line each in the order given, and nothing at
 * all without steps.
 */
import { Text } from 'react-native';
import { textOf } from '../../i18n/i18n';
import { GroupHead } from '../../ui/listing/Group';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';

interface HistoryProps {
  title: string;
  steps: readonly {
    id: number;
    /**
     * Cut by position to month, day and minute: "2025-03-05 09:05:00" shows as "03-05 09:05".
     * Another layout would be cut wrongly.
     */
    created_at: string;
    who: string | null;
    what: string;
    /**
     * Null, missing or empty also drops the colon before it.
     */
    note?: string | null;
  }[];
}

/** What has become of a thing, step by step. */
export const History = ({ title, steps }: HistoryProps) =>
  steps.length > 0 && (
    <>
      <GroupHead title={title} />
      <Card style={styles.card}>
        {steps.map(({ id, created_at, who, what, note }) => (
          <Text key={id} style={styles.step}>
            <Text style={styles.time}>{created_at.slice(5, 16)}</Text>
            {` ${who ?? ''} ${what}${note ? textOf(['：', ': ']) + note : ''}`}
          </Text>
        ))}
      </Card>
    </>
  );

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  step: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  time: { fontFamily: t.font.mono, fontVariant: ['tabular-nums'], color: t.textSub },
}));
