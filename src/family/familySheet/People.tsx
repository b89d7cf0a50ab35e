/*
 * Lists the members and lets the user replace or remove their own picture. Pressing their row
 * unfolds the choices; a picked picture opens the crop window, and its result is uploaded.
 * Picking, uploading and clearing share the sheet's writes, so one busy flag locks the buttons and
 * one error text also reaches the crop window. The choices and the crop window close after a write
 * has succeeded.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { messageOf } from '../../core/net/apiError';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { pickImage } from '../../platform/media';
import { Button } from '../../ui/kit/Button';
import { Growing } from '../../ui/kit/Growing';
import { RowFrame } from '../../ui/kit/RowFrame';
import { Group } from '../../ui/listing/Group';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { Avatar } from '../Avatar';
import { AvatarCropModal } from '../avatarCrop/AvatarCropModal';
import { clearMyAvatar, memberName, uploadMyAvatar } from '../service';

interface PeopleProps {
  members: readonly FamilyMember[];
  writes: SheetWrites;
}

/** Pictures of phones are many times as large as what an avatar shows. */
const MAX_SIDE = 800;

/** Everybody at home; the user's own row leads to another picture. */
export function People({ members, writes }: PeopleProps) {
  const t = useT();
  // Whether the choices under the list show. They come after the last member, not directly below
  // the user's row.
  const [changing, setChanging] = useState(false);
  /** The picture of which the user has yet to choose a part. */
  const [picked, setPicked] = useState<string | null>(null);
  // Needed for one question: whether there is a photo that could be given up for the initial.
  const me = members.find(({ isSelf }) => isSelf);

  // Picking is not a write, so its failure is put into the shared error by hand. No picture, as
  // when nothing was chosen, leaves everything as it was.
  async function pick() {
    try {
      const picture = await pickImage('gallery', { maxSide: MAX_SIDE });
      // The crop window shows the same error, so an old one would otherwise appear over the new
      // picture.
      writes.setError('');
      if (picture) setPicked(picture.uri);
    } catch (error) {
      writes.setError(messageOf(error, t('ms.fam.opFailed')));
    }
  }

  // The two resets stand after the await: a failed upload skips them, and the crop window keeps
  // the picture for another try.
  const upload = (path: string) =>
    writes.save(async () => {
      await uploadMyAvatar(path);
      setPicked(null);
      setChanging(false);
    }, t('ms.fam.avatarSaved'));

  // Works without the crop window, so there is just the list of choices to close.
  const clear = () =>
    writes.save(async () => {
      await clearMyAvatar();
      setChanging(false);
    }, t('ms.fam.avatarCleared'));

  // While the choices show, no member counts as the last row, since the choices follow. With three
  // members the third is last when they are closed, and none is when they are open. The other
  // members get neither onPress nor expanded, which makes their rows plain.
  return (
    <Growing>
      <Group title={t('ms.fam.membersTitle')}>
        {members.map((member, index) => (
          <Person
            key={member.user_id}
            member={member}
            last={index === members.length - 1 && !changing}
            expanded={member.isSelf ? changing : undefined}
            onPress={member.isSelf ? () => writes.begin(() => setChanging(!changing)) : undefined}
          />
        ))}
        {changing && (
          <View style={styles.changing}>
            <Text style={textStyles.text}>{t('ms.fam.avatarHint')}</Text>
            <View style={styles.choices}>
              <Button
                variant="secondary"
                label={t('ms.fam.pickPhoto')}
                accessibilityLabel={t('ms.fam.pickPhotoA11y')}
                disabled={writes.busy}
                onPress={pick}
              />
              {me?.has_photo && (
                <Button
                  variant="ghost"
                  label={t('ms.fam.useInitial')}
                  disabled={writes.busy}
                  onPress={clear}
                />
              )}
            </View>
          </View>
        )}
      </Group>
      <AvatarCropModal
        uri={picked}
        busy={writes.busy}
        error={writes.error}
        onCancel={() => setPicked(null)}
        onDone={upload}
      />
    </Growing>
  );
}

/**
 * Everything but the member is passed on to the row's frame unchanged.
 */
interface PersonProps {
  member: FamilyMember;
  last: boolean;
  /** Whether the ways to another picture show; only for the user's own row. */
  expanded: boolean | undefined;
  /**
   * Undefined for the others; its presence also decides whether the words for changing the avatar
   * show.
   */
  onPress: (() => void) | undefined;
}

function Person({ member, ...row }: PersonProps) {
  const t = useT();
  return (
    <RowFrame label={t('ms.fam.changeMyAvatarA11y')} {...row}>
      <Avatar member={member} />
      <View style={styles.texts}>
        <Text style={styles.name}>
          {memberName(member)}
          {member.isSelf && t('ms.fam.memberSelf')}
        </Text>
        {member.role === 'owner' && <Text style={styles.role}>{t('ms.fam.memberOwner')}</Text>}
      </View>
      {row.onPress && <Text style={styles.change}>{t('ms.fam.changeAvatar')}</Text>}
    </RowFrame>
  );
}

/**
 * A long name shrinks while the owner label keeps its width; when both don't fit on one line, the
 * label wraps.
 */
const styles = themedStyles((t) => ({
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  name: { flexShrink: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  role: { flexShrink: 0, fontSize: t.font.sm, color: t.textSub },
  change: { fontSize: t.font.sm, color: t.primary },
  changing: { gap: t.space.sm, padding: t.space.lg, paddingTop: t.space.md },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
