import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { PressableScale } from '../kit/PressableScale';
import { PemmoSvg } from '../mascot/PemmoSvg';
import { themedStyles } from '../theme/tokens';

interface CardHeaderProps {
  children: string;
  action?: string;
  onAction?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The title row of a card: the mascot, the title and, when `action` is given, a link at the right. */
export function CardHeader({ children, action, onAction, style }: CardHeaderProps) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.avatar}>
        <PemmoSvg size={22} dropShadow={false} />
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {children}
      </Text>
      {action ? (
        <PressableScale accessibilityLabel={action} onPress={onAction} style={styles.action}>
          <Text style={styles.actionLabel}>{action}</Text>
        </PressableScale>
      ) : null}
    </View>
  );
}

/** The name by which the pages know it. */
export const CTitle = CardHeader;

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm, marginBottom: t.space.sm },
  avatar: { width: 22, height: 22, borderRadius: 11, overflow: 'hidden', backgroundColor: t.card },
  title: { flex: 1, fontSize: t.font.xs, letterSpacing: 0.8, color: t.textSub },
  // The touch area reaches 8 further than the word on every side.
  action: { padding: 8, margin: -8 },
  actionLabel: { fontSize: t.font.xs, color: t.primary },
}));
