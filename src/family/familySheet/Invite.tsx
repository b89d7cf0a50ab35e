/*
 * Fills the share card with the family's name, invite code and a subtitle made of prefix, member
 * count and suffix.
 */
import { useT } from '../../i18n/i18n';
import { ShareCard } from '../invite/ShareCard';
import { familyName } from '../service';
import type { Household } from './household';

/** Brings one more person in. */
export function Invite({ family }: { family: Household }) {
  const t = useT();
  // The count is also passed to the lookup of the suffix, so both speak of the same number.
  return (
    <ShareCard
      protectedCode
      kind="family"
      name={familyName(family)}
      code={family.inviteCode}
      subtitle={
        t('ms.fam.shareSubtitlePrefix') +
        family.memberCount +
        t('ms.fam.shareSubtitleSuffix', family.memberCount)
      }
    />
  );
}
