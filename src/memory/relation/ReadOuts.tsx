/*
 * Shows the read-only part of the overview in one card: trust with a small stamp for its level,
 * mood, and three counts of memories. The texts for trust and mood come with the data and pass
 * through `serverText`, while the labels are looked up here. No handler is taken, so nothing leads
 * from this card to an editor.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { RelationOverview } from '../../../contract/memory';
import { useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';

/** Like the seal on a letter, it is Chinese in every language. */
const LEVELS: Record<string, string> = { up: '在变好', steady: '稳着', careful: '先少说两句' };

/** How she sees the two; nobody can change it. */
export function ReadOuts({ trust, mood, memory }: Omit<RelationOverview, 'profile'>) {
  const t = useT();
  // One entry for each count, with its label key, which also serves as the React key. If all three
  // are 0, a single sentence takes their place; with 0, 0 and 1 all three are drawn, the zeros
  // included.
  const tickets = [
    ['ms.rel.ticketCertain', memory.certain],
    ['ms.rel.ticketLikely', memory.likely],
    ['ms.rel.ticketUnsure', memory.unsure],
  ] as const;
  // `trust.level` is a plain string as far as `LEVELS` is concerned: 'up' has a stamp text there,
  // and a level that is missing from the table is shown by its raw name instead of leaving the
  // stamp blank.
  return (
    <Card style={styles.card}>
      <View style={styles.part}>
        <View style={styles.head}>
          <Text style={styles.label}>{t('ms.rel.trustLabel')}</Text>
          <Text style={styles.stamp}>{LEVELS[trust.level] ?? trust.level}</Text>
        </View>
        <Text style={styles.text}>{serverText(trust.text)}</Text>
      </View>
      <View style={styles.part}>
        <Text style={styles.label}>{t('ms.rel.moodLabel')}</Text>
        <Text style={styles.text}>{serverText(mood.text)}</Text>
      </View>
      <View style={styles.part}>
        <Text style={styles.label}>{t('ms.rel.memoryLabel')}</Text>
        {tickets.every(([, count]) => count === 0) ? (
          <Text style={styles.text}>{t('ms.rel.memoryEmpty')}</Text>
        ) : (
          <View style={styles.tickets}>
            {tickets.map(([label, count]) => (
              <View key={label} style={styles.ticket}>
                <Text style={styles.count}>{count}</Text>
                <Text style={styles.ticketLabel}>{t(label)}</Text>
              </View>
            ))}
          </View>
        )}
      </View>
    </Card>
  );
}

/**
 * The three tickets share the width evenly through `flex: 1`, and `tabular-nums` gives all digits
 * the same width.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.lg },
  part: { gap: 6 },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  label: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  stamp: {
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: t.primarySoft,
    fontSize: t.font.xs,
    lineHeight: 20,
    color: t.primary,
  },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.textSub },
  tickets: { flexDirection: 'row', gap: t.space.sm },
  ticket: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: t.space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 12,
  },
  count: {
    fontFamily: t.font.mono,
    fontSize: t.font.xl,
    lineHeight: 26,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  ticketLabel: { textAlign: 'center', fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
}));
