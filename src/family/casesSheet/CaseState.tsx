import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';
import type { CaseCard } from '../cases';
import { dueDay, isClosed, STATES } from './caseText';

/** Where a thing to do stands, and by when it has to be done. */
export function CaseState({ card }: { card: CaseCard }) {
  const t = useT();
  const state = STATES[card.status];
  return (
    <View style={styles.line}>
      <Text style={[styles.text, !isClosed(card) && styles.live]}>{state && t(state)}</Text>
      {card.due_at && (
        <Text style={styles.text}>{fill(t('sh2.case.dueLine'), { d: dueDay(card) })}</Text>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: t.space.md },
  text: { fontSize: t.font.sm, lineHeight: 18, color: t.textMuted },
  live: { fontWeight: t.weight.medium, color: t.primary },
}));
