import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { FamilyMember } from '../../contract/people';
import { API_BASE } from '../core/net/client';
import { AuthImage } from '../ui/kit/AuthImage';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../ui/theme/tokens';
import { memberName } from './service';

interface AvatarProps {
  member: FamilyMember;
  size?: number;
}

/** A member of the family in a circle: the photo or, until there is one, the first letter of the name. */
export function Avatar({ member, size = 34 }: AvatarProps) {
  const { palette } = useTheme();
  const circle = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.circle, circle, member.has_photo && styles.ring]}>
      <View style={[styles.whole, { backgroundColor: palette.primarySoft }]} />
      <Text
        aria-hidden
        style={{
          fontSize: Math.round(size * 0.42),
          fontWeight: tokens.weight.semibold,
          color: palette.primary,
        }}
      >
        {[...memberName(member)][0] ?? '·'}
      </Text>
      {member.has_photo && (
        <Photo key={`${member.user_id} ${member.photo_version}`} member={member} />
      )}
    </View>
  );
}

function Photo({ member: { user_id, photo_version } }: { member: FamilyMember }) {
  const [failed, setFailed] = useState(false);
  if (failed) return null;
  return (
    <AuthImage
      url={`${API_BASE}/users/${user_id}/avatar?v=${photo_version}`}
      onError={() => setFailed(true)}
      style={styles.whole}
    />
  );
}

const styles = themedStyles((t) => ({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    // The soft colour of the dark theme lets what lies beneath shine through, such as a chosen chip.
    backgroundColor: t.card,
  },
  // A light photo has no edge of its own on a white card.
  ring: { borderWidth: StyleSheet.hairlineWidth, borderColor: t.line },
  whole: { position: 'absolute', inset: 0 },
}));
