/*
 * Shows the family's rules in a foldable card: the threshold, the quiet hours and one more setting
 * without an action. The role decides whether the first two rows lead to their forms; others get
 * the same values with an explanation. A family of one also reads a note under the threshold.
 */
import { StyleSheet, Text, View } from 'react-native';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { SetRow } from '../../ui/page/SetRow';
import { themedStyles } from '../../ui/theme/tokens';
import { Fold } from './Fold';
import type { Household } from './household';

interface RulesProps {
  family: Household;
  onThreshold: () => void;
  onQuiet: () => void;
}

/** What holds for everybody at home; the owner changes it, the others see it. */
export function Rules({ family, onThreshold, onQuiet }: RulesProps) {
  const t = useT();
  // Steers three things: the hint of the card, the explanation on top, and whether the rows get an
  // onPress.
  const isOwner = family.role === 'owner';
  const { largeAmountThreshold: threshold, quiet } = family;
  // With the note below it, the threshold row counts as last and the note draws the dividing line,
  // so the line doesn't come between them.
  const solo = family.memberCount < 2;
  // A threshold of 0 is still shown as a sum, because just null means none. Quiet hours have three
  // states: times show as "22:00 ~ 08:00", null as none, and undefined yields false, so the row
  // doesn't claim there are none when that isn't known.
  return (
    <Fold title={t('ms.fam.rulesTitle')} hint={isOwner ? undefined : t('ms.fam.rulesOwnerOnly')}>
      <View style={styles.rows}>
        {!isOwner && <Text style={[styles.hint, styles.first]}>{t('ms.fam.rulesNonOwner')}</Text>}
        <SetRow
          label={t('ms.fam.thresholdLabel')}
          value={threshold === null ? t('ms.fam.thresholdNone') : money(threshold)}
          onPress={isOwner ? onThreshold : undefined}
          last={solo}
        />
        {solo && <Text style={[styles.hint, styles.divided]}>{t('ms.fam.thresholdSoloHint')}</Text>}
        <SetRow
          label={t('ms.fam.quietLabel')}
          value={quiet ? `${quiet.start} ~ ${quiet.end}` : quiet === null && t('ms.fam.quietNone')}
          onPress={isOwner ? onQuiet : undefined}
        />
        <SetRow
          last
          label={t('ms.fam.psycheLabel')}
          value={t(family.psyche.on === 1 ? 'ms.fam.psycheOnShort' : 'ms.fam.psycheOffShort')}
        />
        <Text style={styles.hint}>{t('ms.fam.psycheRowHint')}</Text>
      </View>
    </Fold>
  );
}

/**
 * first and divided are listed after hint where they are used, so the zero bottom padding of first
 * wins over that of hint.
 */
const styles = themedStyles((t) => ({
  rows: { paddingHorizontal: t.space.lg, paddingBottom: t.space.xs },
  first: { paddingTop: t.space.md, paddingBottom: 0 },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  hint: { paddingBottom: t.space.md, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
