/*
 * Renders one line of the word list: the word, a status badge where one applies, the day and a
 * button to forget it. The row holds no state of its own; deleting is reported through `onDelete`,
 * and the caller answers by setting `leaving` and `disabled`.
 */
import { StyleSheet, Text } from 'react-native';
import type { ProfileTag } from '../../../contract/memory';
import { useT } from '../../i18n/i18n';
import { LeavingRow } from '../../ui/listing/LeavingRow';
import { themedStyles } from '../../ui/theme/tokens';
import { ForgetButton } from '../ForgetButton';
import { monthDay } from '../monthDay';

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
  // Expired words are muted and get a dashed badge, pending ones a plain badge; with another
  // status there is no badge.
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
      <ForgetButton
        label={t('ms.pprof.delete')}
        about={tag.tag}
        disabled={disabled}
        onPress={onDelete}
      />
    </LeavingRow>
  );
}

/**
 * In the style arrays the later entry wins, so `expired` must follow `status` for its dashed
 * border of 1 to replace the hairline.
 */
const styles = themedStyles((t) => ({
  word: { flex: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  muted: { color: t.textSub },
  day: {
    fontFamily: t.font.mono,
    fontSize: t.font.sm,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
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
  expired: { borderWidth: 1, borderStyle: 'dashed', color: t.textSub },
}));
