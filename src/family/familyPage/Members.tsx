/*
 * Draws a card with the people of a family, each with a picture, a name, a mark if it is the user,
 * and a badge for the role. With fewer than two members it adds a hint and a button that hands
 * over to onInvite. It keeps no state of its own and follows the order of the list it is given.
 */
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { Avatar } from '../Avatar';
import { memberName } from '../service';

interface MembersProps {
  /**
   * user_id is the React key of a person, so it must be unique within the list.
   */
  members: readonly FamilyMember[];
  /** Leads somebody who lives alone to the invitation. */
  onInvite: () => void;
}

/**
 * Translation keys by role. The role indexes this table directly, so a new role needs its entry
 * here, or t is called without a key.
 */
const BADGES = { owner: 'pg.family.badgeOwner', member: 'pg.family.badgeMember' };

/** Who is in the family. */
export function Members({ members, onInvite }: MembersProps) {
  const t = useT();
  return (
    <Card style={styles.card}>
      <View style={styles.people}>
        {members.map((member) => (
          <View key={member.user_id} style={styles.person}>
            <Avatar size={52} member={member} />
            <View style={styles.texts}>
              <Text numberOfLines={1} style={styles.name}>
                {memberName(member)}
              </Text>
              {member.isSelf && <Text style={styles.you}>{t('pg.family.you')}</Text>}
            </View>
            <Text style={styles.badge}>{t(BADGES[member.role])}</Text>
          </View>
        ))}
      </View>
      {members.length < 2 && (
        <>
          <Text style={[textStyles.text, styles.hint]}>{t('pg.family.soloHint')}</Text>
          <Button
            block
            size="lg"
            variant="secondary"
            label={t('pg.family.inviteBtn')}
            onPress={onInvite}
          />
        </>
      )}
    </Card>
  );
}

/**
 * In a person's line the name may shrink and the mark beside it may not, so a long name is cut to
 * one line while the mark stays whole.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  people: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: t.space.md },
  hint: { textAlign: 'center' },
  person: { alignItems: 'center', gap: t.space.xs, minWidth: 84, maxWidth: '100%' },
  texts: { flexDirection: 'row', alignItems: 'baseline', maxWidth: '100%' },
  name: { flexShrink: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  you: { flexShrink: 0, fontSize: t.font.sm, color: t.textSub },
  badge: {
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: t.line,
    borderRadius: 999,
    fontSize: t.font.xs,
    lineHeight: 18,
    color: t.primary,
  },
}));
