import { t } from '../../i18n/i18n';
import { appAddress } from '../../platform/serverAddress';
import { shareText } from '../../platform/share';
import { toast } from '../../ui/kit/toast';

export interface Invitation {
  /** Into the family, or into a group that shares the costs of one trip. */
  kind: 'family' | 'trip';
  /** What the family or the group is called. */
  name: string;
  code: string;
}

/** The words that bring somebody in, in the language in force; the link of a family holds its code. */
export function shareMessage({ kind, name, code }: Invitation): string {
  const text = (key: string) => t(`ms.share.${key}`);
  const lines =
    kind === 'family'
      ? [
          text('familyLine1Prefix') + name + text('familyLine1Suffix'),
          text('familyLine2Prefix') + code + text('familyLine2Suffix'),
          `${text('downloadPrefix')}${appAddress()}/?invite=${code}`,
        ]
      : [
          name ? text('tripLine1Prefix') + name + text('tripLine1Suffix') : text('tripLine1Plain'),
          text('tripLine2Prefix') + code + text('tripLine2Mid') + name + text('tripLine2Suffix'),
          text('tripLine3'),
          text('downloadPrefix') + appAddress(),
        ];
  return lines.join('\n');
}

/** Lets the user send an invitation, and tells them when it was only copied. */
export async function sendInvitation(invitation: Invitation): Promise<void> {
  const shared = await shareText(shareMessage(invitation));
  if (shared === 'copied') toast(t('ms.share.copied'), { tone: 'success' });
  if (shared === 'failed') toast(t('ms.share.copyFailed'), { tone: 'error' });
}
