import { StyleSheet, Text } from 'react-native';
import { listed, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { LeavingRow } from '../../ui/listing/LeavingRow';
import { themedStyles } from '../../ui/theme/tokens';
import { monthDay } from '../monthDay';
import type { ProfileTag } from './service';

interface ProfileRowProps {
  tag: ProfileTag;
  last: boolean;
  /** It has just been deleted. */
  leaving: boolean;
  disabled: boolean;
  onDelete: () => void;
}

/** A word, with the day on which it was last said. */
export function ProfileRow({ tag, last, leaving, disabled, onDelete }: ProfileRowProps) {
  const t = useT();
  const expired = tag.status === 'expired';
  return (
    <LeavingRow last={last} leaving={leaving}>
      <Text numberOfLines={2} style={[styles.word, expired && styles.muted]}>
        {tag.tag}
      </Text>
      {(expired || tag.status === 'pending') && (
        <Text style={[styles.status, expired && styles.expired]}>
          {t(expired ? 'ms.pprof.statusExpired' : 'ms.pprof.statusPending')}
        </Text>
      )}
      {tag.last_at ? <Text style={styles.day}>{monthDay(tag.last_at)}</Text> : null}
      <PressableScale
        accessibilityLabel={listed(t('ms.pprof.delete'), tag.tag)}
        accessibilityState={{ disabled }}
        disabled={disabled}
        onPress={onDelete}
        style={[styles.delete, disabled && styles.off]}
      >
        <Text style={styles.deleteLabel}>{t('ms.pprof.delete')}</Text>
      </PressableScale>
    </LeavingRow>
  );
}

const styles = themedStyles((t) => ({
  word: { flex: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  muted: { color: t.textMuted },
  day: {
    fontFamily: t.font.mono,
    fontSize: t.font.sm,
    fontVariant: ['tabular-nums'],
    color: t.textMuted,
  },
  status: {
    paddingHorizontal: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    borderColor: t.line,
    fontSize: t.font.xs,
    lineHeight: 18,
    color: t.textSub,
  },
  expired: { borderWidth: 1, borderStyle: 'dashed', color: t.textMuted },
  delete: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: t.space.lg,
  },
  off: { opacity: t.opacity.disabled },
  deleteLabel: { fontSize: t.font.base, color: t.textMuted },
}));
