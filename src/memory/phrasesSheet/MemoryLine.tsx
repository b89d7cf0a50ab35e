import { StyleSheet, Text, View } from 'react-native';
import { fill, quoted, useLocale, useT } from '../../i18n/i18n';
import type { LearnedPhrase } from '../../ledger/memories';
import { EaseTo } from '../../ui/kit/EaseTo';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { meaningText } from './meaningText';

export const LEAVE_MS = 180;

interface MemoryLineProps {
  row: LearnedPhrase;
  last: boolean;
  /** She has just unlearned it. */
  leaving: boolean;
  disabled: boolean;
  onMore: () => void;
}

/** A phrase and what she takes it for. */
export function MemoryLine({ row, last, leaving, disabled, onMore }: MemoryLineProps) {
  const t = useT();
  const locale = useLocale();
  return (
    <EaseTo
      look={{ opacity: leaving ? 0 : 1 }}
      duration={LEAVE_MS}
      style={[styles.row, !last && styles.divided]}
    >
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.phrase, locale === 'zh' && styles.hanging]}>
          {quoted(row.phrase)}
        </Text>
        <Text numberOfLines={1} style={styles.meaning}>{`→ ${meaningText(row)}`}</Text>
      </View>
      <Text style={styles.heard}>{fill(t('ms.mem.seen'), { n: row.evidenceCount })}</Text>
      <PressableScale
        accessibilityLabel={`${t('ms.mem.more')}，${row.phrase}`}
        accessibilityState={{ disabled }}
        disabled={disabled}
        onPress={onMore}
        style={[styles.more, disabled && styles.off]}
      >
        <Text style={styles.dots}>⋯</Text>
      </PressableScale>
    </EaseTo>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    minHeight: 60,
    paddingLeft: t.space.lg,
  },
  divided: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
  texts: { flex: 1, gap: 2, paddingVertical: t.space.sm },
  phrase: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  /** Half of a Chinese quotation mark is blank. */
  hanging: { marginLeft: -7 },
  meaning: { fontSize: t.font.base, lineHeight: 18, color: t.textSub },
  heard: { fontSize: t.font.sm, lineHeight: 16, color: t.textMuted },
  more: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: t.opacity.disabled },
  dots: { fontSize: t.font.lg, color: t.textSub },
}));
