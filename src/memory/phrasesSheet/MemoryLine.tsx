/*
 * Draws one learned phrase as a list row: the quoted phrase with its evidence count on the first
 * line, the meaning after an arrow on the second, and a button at the side. It holds no state and
 * writes nothing. The parent decides when the row is leaving or locked, and a press goes back to
 * it through `onMore`.
 */
import { Text, View } from 'react-native';
import type { LearnedPhrase } from '../../../contract/ledger';
import { fill, listed, quoted, useLocale, useT } from '../../i18n/i18n';
import { meaningText } from '../../ledger/meaningText';
import { LeavingRow } from '../../ui/listing/LeavingRow';
import { MoreButton } from '../../ui/listing/MoreButton';
import { themedStyles } from '../../ui/theme/tokens';

interface MemoryLineProps {
  row: LearnedPhrase;
  last: boolean;
  /** She has just unlearned it. */
  leaving: boolean;
  /**
   * Locks the more button only; the texts look the same either way.
   */
  disabled: boolean;
  onMore: () => void;
}

/** A phrase and what she takes it for. */
export function MemoryLine({ row, last, leaving, disabled, onMore }: MemoryLineProps) {
  const t = useT();
  // Read for the style alone: under 'zh' the phrase also gets `hanging`, whose margin of -7 moves
  // the blank part of the opening mark out of the way, so the visible part lines up with the
  // meaning below.
  const locale = useLocale();
  return (
    <LeavingRow last={last} leaving={leaving}>
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={[styles.phrase, locale === 'zh' && styles.hanging]}>
            {quoted(row.phrase)}
          </Text>
          <Text style={styles.heard}>{fill(t('ms.mem.seen'), { n: row.evidenceCount })}</Text>
        </View>
        <Text numberOfLines={1} style={styles.meaning}>{`→ ${meaningText(row)}`}</Text>
      </View>
      <MoreButton
        label={listed(t('ms.mem.more'), row.phrase)}
        disabled={disabled}
        onPress={onMore}
      />
    </LeavingRow>
  );
}

const styles = themedStyles((t) => ({
  texts: { flex: 1, gap: 2, paddingVertical: t.space.sm },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: t.space.sm },
  phrase: {
    flex: 1,
    fontSize: t.font.md,
    lineHeight: 20,
    fontWeight: t.weight.medium,
    color: t.text,
  },
  /** Half of a Chinese quotation mark is blank. */
  hanging: { marginLeft: -7 },
  meaning: { fontSize: t.font.base, lineHeight: 18, color: t.textSub },
  heard: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
}));
