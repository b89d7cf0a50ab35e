/*
 * Shows an entry's tags as small outlined pills that wrap onto further lines, and renders nothing
 * when normalizeTags gives an empty list.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { themedStyles } from '../../ui/theme/tokens';
import { normalizeTags } from './recordFacts';

export function TagLine({ record }: { record: LedgerRecord }) {
  const tags = normalizeTags(record.tags);
  if (tags.length === 0) return null;
  // Each tag is its own React key, so the keys are distinct only while normalizeTags returns no
  // duplicates.
  return (
    <View style={styles.line}>
      {tags.map((tag) => (
        <Text key={tag} style={styles.tag}>
          {tag}
        </Text>
      ))}
    </View>
  );
}

/**
 * columnGap overrides gap sideways: 6 between neighbours, 4 between lines.
 */
const styles = themedStyles((t) => ({
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, columnGap: 6 },
  tag: {
    paddingHorizontal: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.primary,
    borderRadius: 999,
    fontSize: t.font.xs,
    lineHeight: 16,
    color: t.primary,
  },
}));
