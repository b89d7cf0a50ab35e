import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { API_BASE } from '../core/net/client';
import { AuthImage } from '../ui/kit/AuthImage';
import { useTheme } from '../ui/theme/ThemeProvider';
import { tokens } from '../ui/theme/tokens';

interface AvatarProps {
  /** The id of a member who has a photo. */
  photoUserId?: number | null;
  name?: string | null;
  size?: number;
}

/** A member of the family in a circle: the photo or, until there is one, the first letter of the name. */
export function Avatar({ photoUserId, name, size = 34 }: AvatarProps) {
  const { palette } = useTheme();
  const circle = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.circle, circle, { backgroundColor: palette.primarySoft }]}>
      <Text
        aria-hidden
        style={{
          fontSize: Math.round(size * 0.42),
          fontWeight: tokens.weight.semibold,
          color: palette.primary,
        }}
      >
        {[...(name ?? '')][0] ?? '·'}
      </Text>
      {photoUserId ? <Photo key={photoUserId} userId={photoUserId} /> : null}
    </View>
  );
}

function Photo({ userId }: { userId: number }) {
  const [failed, setFailed] = useState(false);
  if (failed) return null;
  return (
    <AuthImage
      url={`${API_BASE}/users/${userId}/avatar`}
      onError={() => setFailed(true)}
      style={styles.photo}
    />
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  photo: { position: 'absolute', inset: 0 },
});
