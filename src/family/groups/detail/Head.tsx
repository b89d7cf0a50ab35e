/*
 * Shows the card at the top of a group: its status, how many members and entries it has, and up to
 * two sentences from the server. It keeps no state of its own; the group, the busy flag and the
 * press handler come from the caller. While the group is a draft, its owner also gets a button
 * that starts it.
 */
import { Text, View } from 'react-native';
import type { GroupDetail } from '../../../../contract/groups';
import { useOnline } from '../../../core/net/connection';
import { useT } from '../../../i18n/i18n';
import { serverText } from '../../../i18n/serverText';
import { Button } from '../../../ui/kit/Button';
import { Pocket } from '../../../ui/kit/Pocket';
import { textStyles } from '../../../ui/listing/textStyles';
import { themedStyles } from '../../../ui/theme/tokens';

interface HeadProps {
  group: GroupDetail;
  /**
   * Turns the button's spinner on; the caller has to set it while its write runs.
   */
  busy: boolean;
  /** The founder starts the group. */
  onOpen: () => void;
}

/** How a group stands, and how many are in it. */
export function Head({ group, busy, onOpen }: HeadProps) {
  const t = useT();
  const online = useOnline();
  // A draft that more than one person has joined reads as "ready": with status "draft" and
  // joinedCount 2 the key ends in "ready", with joinedCount 1 in "draft". The status itself stays
  // "draft", so the owner's button shows in both cases.
  const { status, joinedCount, groupRecordCount, expectedText, readOnlyNote, isOwner } = group;
  return (
    <Pocket>
      <View style={styles.card}>
        <Text style={styles.status}>
          {t(`ms.gdet.status.${status === 'draft' && joinedCount > 1 ? 'ready' : status}`)}
        </Text>
        <Text style={textStyles.text}>
          {t('ms.gdet.membersPrefix') +
            joinedCount +
            t('ms.gdet.membersSuffix', joinedCount) +
            ' · ' +
            groupRecordCount +
            t('ms.gdet.recordsCountSuffix', groupRecordCount)}
        </Text>
        {expectedText && <Text style={textStyles.text}>{serverText(expectedText)}</Text>}
        {readOnlyNote && (
          <Text style={[textStyles.text, styles.warns]}>{serverText(readOnlyNote)}</Text>
        )}
        {isOwner && status === 'draft' && (
          <Button
            block
            size="lg"
            label={t('ms.gdet.openGroup')}
            loading={busy}
            disabled={!online}
            onPress={onOpen}
          />
        )}
      </View>
    </Pocket>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm, padding: t.space.lg },
  status: { fontSize: t.font.lg, lineHeight: 24, fontWeight: t.weight.semibold, color: t.text },
  warns: { color: t.warning },
}));
