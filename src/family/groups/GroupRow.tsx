/*
 * Draws one group as a pressable line in the list: name and status on top, then a meta line with
 * the founding day, the joined count and the record count. It keeps no state and reports a press
 * through onPress. The row only reads the group, so the status it shows can differ from the stored
 * one.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Group } from '../../../contract/groups';
import { shortDay } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';

/**
 * Text keys by shown status. The result goes straight into t, so each value that state can take in
 * GroupRow needs an entry here.
 */
const STATUS = {
  open: 'ms.grp.statusOpen',
  draft: 'ms.grp.statusDraft',
  ready: 'ms.grp.statusReady',
  revoked: 'ms.grp.statusRevoked',
};

interface GroupRowProps {
  group: Group;
  /** It has just been founded. */
  isNew: boolean;
  /**
   * The last row of a section gets no divider below it.
   */
  last: boolean;
  onPress: () => void;
}

/** A group in the list. */
export function GroupRow({ group, isNew, last, onPress }: GroupRowProps) {
  const t = useT();
  const { name, status, myStatus, createdAt, joinedCount, recordCount } = group;
  // A draft that somebody else has joined is shown as ready: with joinedCount 2 the label is
  // statusReady, with 1 it stays statusDraft. Only the label changes, group.status keeps its
  // value.
  const state = status === 'draft' && joinedCount > 1 ? 'ready' : status;
  const line = fill(t('ms.grp.metaLine'), {
    d: shortDay(createdAt),
    n: joinedCount,
    m: recordCount,
  });
  return (
    <PressableScale
      accessibilityLabel={name}
      accessibilityHint={t('ms.grp.openDetailA11y')}
      onPress={onPress}
      ripple={false}
      style={[styles.row, !last && styles.divided, isNew && styles.fresh]}
    >
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={[styles.status, status === 'open' && styles.open]}>{t(STATUS[state])}</Text>
        </View>
        <Text style={styles.sub}>{line + (myStatus === 'left' ? t('ms.grp.leftTag') : '')}</Text>
      </View>
      <Icon name="chevronRight" size={16} color={tokens.textMuted} />
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 60,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.md,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  fresh: { backgroundColor: t.primarySoft },
  texts: { flex: 1, gap: 3 },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  name: { flexShrink: 1, fontSize: t.font.md, lineHeight: 21, color: t.text },
  status: { fontSize: t.font.sm, color: t.textSub },
  open: { color: t.primary },
  sub: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
}));
