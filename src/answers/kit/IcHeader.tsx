/*
 * Lays out a card's title row: an icon, the title, which is announced as a header, and the
 * mascot's face if one is given. AnswerCard passes the face that belongs to the line at its foot,
 * so the two agree.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Icon, type IconName } from '../../ui/kit/Icon';
import type { PemmoState } from '../../ui/mascot/PemmoFace';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface IcHeaderProps {
  icon: IconName;
  /** Puts the mascot at the end of the row. */
  face?: PemmoState;
  children: ReactNode;
}

/** The title row of a card. */
export function IcHeader({ icon, face, children }: IcHeaderProps) {
  return (
    <View style={styles.row}>
      <Icon name={icon} size={18} color={tokens.primary} />
      <Text accessibilityRole="header" style={styles.title}>
        {children}
      </Text>
      {face && (
        <View style={styles.face}>
          <PemmoSvg size={24} state={face} dropShadow={false} />
        </View>
      )}
    </View>
  );
}

/**
 * The automatic margin pushes the face to the far end, and the title shrinks so that a long one
 * wraps beside it. The box of 24 matches the size given to PemmoSvg; change them together.
 */
const styles = themedStyles((t) => ({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flexShrink: 1, fontSize: t.font.xs, fontWeight: t.weight.medium, color: t.primary },
  face: { width: 24, height: 24, marginLeft: 'auto' },
}));
