/*
 * Lays out a screen's top bar as a row with an optional way back at the left, an optional action
 * at the right and the title centred over the full width. It holds no state: presses go straight
 * to the callbacks it is given, and a side without its callback isn't rendered.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../theme/tokens';
import { PressableScale } from './PressableScale';

interface ScreenNavProps {
  title: string;
  onBack?: () => void;
  backLabel?: string;
  /** The action shows only when it has both a label and something to do. */
  actionLabel?: string;
  onAction?: () => void;
  actionDisabled?: boolean;
}

/** The bar at the top of a screen: the way back, the title and one action. */
export function ScreenNav({
  title,
  onBack,
  backLabel,
  actionLabel,
  onAction,
  actionDisabled = false,
}: ScreenNavProps) {
  const t = useT();
  const back = t('ms.kit.back');
  // The mark is drawn only when this equals the translated default, so a caller's own label stands
  // bare. Screen readers get the label without the mark in both cases.
  const way = backLabel ?? back;
  return (
    <View style={styles.bar}>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {onBack && (
        <PressableScale accessibilityLabel={way} onPress={onBack} style={styles.side}>
          <Text style={styles.back}>{way === back ? `‹ ${back}` : way}</Text>
        </PressableScale>
      )}
      {actionLabel && onAction ? (
        <PressableScale
          accessibilityLabel={actionLabel}
          accessibilityState={{ disabled: actionDisabled }}
          disabled={actionDisabled}
          onPress={onAction}
          style={[styles.side, styles.end]}
        >
          <Text style={[styles.action, actionDisabled && styles.actionOff]}>{actionLabel}</Text>
        </PressableScale>
      ) : null}
    </View>
  );
}

/**
 * The title is taken out of the row: 19% on the left plus 62% width leaves 19% on the right, so
 * its centre stays at 50% whatever the sides hold. The action's automatic left margin keeps it at
 * the right even without a way back.
 */
const styles = themedStyles((t) => ({
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  // Centred in the bar, not between its neighbours.
  title: {
    position: 'absolute',
    left: '19%',
    width: '62%',
    textAlign: 'center',
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  side: { minHeight: 44, justifyContent: 'center', paddingHorizontal: t.space.lg },
  end: { marginLeft: 'auto' },
  back: { fontSize: t.font.md, color: t.textSub },
  action: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.primary },
  actionOff: { color: t.textMuted },
}));
