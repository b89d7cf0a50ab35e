import { useState } from 'react';
import { Text } from 'react-native';
import type { GroupDetail } from '../../../../contract/groups';
import { useT } from '../../../i18n/i18n';
import { ChoiceRow } from '../../../ui/listing/ChoiceRow';
import { textStyles } from '../../../ui/listing/textStyles';

/** What ends the user's part in a group, or the group itself. */
export type Ending = 'draft' | 'leave' | 'revoke';

const LABELS = {
  draft: 'ms.gdet.deleteDraft',
  leave: 'ms.gdet.leave',
  revoke: 'ms.gdet.revoke',
} satisfies Record<Ending, string>;

/** The ways out of a group that are open to the user. */
function endingsOf({ isOwner, status, myStatus, readOnly }: GroupDetail): Ending[] {
  if (readOnly) return [];
  if (!isOwner) return myStatus === 'joined' ? ['leave'] : [];
  return status === 'draft' ? ['draft', 'revoke'] : ['revoke'];
}

interface ManageProps {
  group: GroupDetail;
  onAsk: (ending: Ending) => void;
}

/** Folded away: the ways out of a group. */
export function Manage({ group, onAsk }: ManageProps) {
  const t = useT();
  const [open, setOpen] = useState(false);
  const endings = endingsOf(group);
  return (
    <>
      <ChoiceRow
        danger
        label={t('ms.gdet.manageLabel')}
        expanded={open}
        onPress={() => setOpen(!open)}
      />
      {open && group.readOnly && <Text style={textStyles.text}>{t('ms.gdet.manageReadonly')}</Text>}
      {open &&
        endings.map((ending) => (
          <ChoiceRow
            key={ending}
            danger
            label={t(LABELS[ending])}
            hint={t(`ms.gdet.${ending}AskBody`)}
            onPress={() => onAsk(ending)}
          />
        ))}
    </>
  );
}
