import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { Chip } from '../../ui/kit/Chip';
import { themedStyles } from '../../ui/theme/tokens';
import { MemberChips } from '../MemberChips';

interface WhoFieldProps {
  label: string;
  nobody: string;
  /** What the user is called; without it only the others can be chosen. */
  me?: string;
  members: readonly FamilyMember[];
  value: number | null;
  disabled: boolean;
  onChange: (who: number | null) => void;
}

/** Says who is to see to something, or leaves that open. */
export const WhoField = ({
  label,
  nobody,
  me,
  members,
  value,
  disabled,
  onChange,
}: WhoFieldProps) => (
  <View style={styles.block}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.chips}>
      <Chip label={nobody} on={value === null} disabled={disabled} onPress={() => onChange(null)} />
      <MemberChips members={members} chosen={value} me={me} disabled={disabled} onPick={onChange} />
    </View>
  </View>
);

const styles = themedStyles((t) => ({
  block: { gap: 8 },
  label: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
