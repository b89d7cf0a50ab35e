/*
 * Sets the mascot beside the line that cueText picks for the debt.
 */
import { Text, View } from 'react-native';
import type { Debt } from '../../../contract/money';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../ui/theme/tokens';
import { cueText } from './debtFacts';

/** A word of the mascot about a debt. */
export const Cue = ({ debt }: { debt: Debt }) => (
  <View style={styles.row}>
    <PemmoSvg size={32} state="tender" dropShadow={false} />
    <Text numberOfLines={2} style={styles.text}>
      {cueText(debt)}
    </Text>
  </View>
);

/**
 * The flex lets the text take the width the mascot leaves, so a long line wraps and is cut after
 * two lines instead of running out of the row.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  text: { flex: 1, fontSize: t.font.base, lineHeight: 19, color: t.textSub },
}));
