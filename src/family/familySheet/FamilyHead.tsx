/*
 * Draws the head of the family sheet: the name of the family with its number of people, and below
 * a line the row with the user's own name. It changes nothing itself; both ways to rename only
 * call back to the sheet, which opens the form. The role decides whether the family can be renamed
 * from here, while the user's own name can be changed in either role.
 */
import { StyleSheet, Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Pocket } from '../../ui/kit/Pocket';
import { SetRow } from '../../ui/page/SetRow';
import { themedStyles } from '../../ui/theme/tokens';
import { familyName } from '../service';
import type { Household } from './household';

interface FamilyHeadProps {
  family: Household;
  onRename: () => void;
  onRenameMe: () => void;
}

/** What the family is called, how many live there, and the user's own name. */
export function FamilyHead({ family, onRename, onRenameMe }: FamilyHeadProps) {
  const t = useT();
  // Governs both the owner tag behind the number of people and the button for renaming.
  const isOwner = family.role === 'owner';
  // The count is filled in for n, so 2 members give the text with a 2 in it; for the owner a dot
  // and the owner tag follow.
  const people = fill(t('ms.fam.people'), { n: family.memberCount });
  // Undefined when no member is marked as the user. The row then shows a dash, and because it uses
  // || rather than ??, an empty nickname does so too.
  const me = family.members.find(({ isSelf }) => isSelf);
  return (
    <Pocket stitch={false} style={styles.card}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text style={styles.label}>{t('ms.fam.nameLabel')}</Text>
          <Text accessibilityRole="header" style={styles.name}>
            {familyName(family)}
          </Text>
          <Text style={styles.label}>
            {isOwner ? `${people} · ${t('ms.fam.ownerTag')}` : people}
          </Text>
        </View>
        {isOwner && (
          <Button
            variant="ghost"
            size="sm"
            flush="right"
            label={t('ms.fam.rename')}
            onPress={onRename}
          />
        )}
      </View>
      <View style={styles.mine}>
        <SetRow
          last
          label={t('ms.fam.myNameLabel')}
          value={me?.nickname || '—'}
          onPress={onRenameMe}
        />
      </View>
    </Pocket>
  );
}

const styles = themedStyles((t) => ({
  card: { paddingHorizontal: t.space.lg },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    paddingVertical: t.space.md,
  },
  texts: { flex: 1, gap: 2 },
  label: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  name: { fontSize: t.font.xl, lineHeight: 30, fontWeight: t.weight.semibold, color: t.text },
  mine: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
}));
