import type { FamilyMember } from '../../contract/people';
import { Chip } from '../ui/kit/Chip';
import { Avatar } from './Avatar';
import { memberName } from './service';

interface MemberChipsProps {
  members: readonly FamilyMember[];
  /** Left out where a press is the answer. */
  chosen?: number | null;
  /** What the user is called among them; without it only the others can be chosen. */
  me?: string;
  /** Puts more than the name on the chip. */
  labelOf?: (name: string) => string;
  disabled?: boolean;
  onPick: (userId: number) => void;
}

/** A chip for each member of the family, the user first. Stands in a row of chips. */
export const MemberChips = ({
  members,
  chosen,
  me,
  labelOf = (name) => name,
  disabled,
  onPick,
}: MemberChipsProps) =>
  members
    .filter(({ isSelf }) => me || !isSelf)
    .sort((a, b) => Number(b.isSelf) - Number(a.isSelf))
    .map((member) => {
      const { user_id, isSelf } = member;
      return (
        <Chip
          key={user_id}
          label={isSelf && me ? me : labelOf(memberName(member))}
          icon={<Avatar member={member} size={18} />}
          on={chosen === undefined ? undefined : user_id === chosen}
          disabled={disabled}
          onPress={() => onPick(user_id)}
        />
      );
    });
