/*
 * Draws one plan as a row that can be pressed: the jar, then title and saved sum, the method, the
 * saved text with its tags, and the progress. The row holds no state; wording comes from planText,
 * and the press goes to the parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { SavingPlan } from '../../../contract/money';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { Jar } from './Jar';
import { Progress, StatusTag } from './Progress';
import { methodText, savedText } from './planText';

interface JarRowProps {
  plan: SavingPlan;
  /**
   * Leaves out the dividing line, so that the group does not end in one.
   */
  last: boolean;
  onPress: () => void;
}

/** A plan on the shelf. */
export function JarRow({ plan, last, onPress }: JarRowProps) {
  const t = useT();
  const { title, savedAmount, status, done, visibility } = plan;
  // Either a style or false, which React Native skips in a style array. It stands after the base
  // style where it is used, so that its colour wins. Paused and done plans both turn grey here,
  // while Jar fades the paused ones alone.
  const quiet = (status === 'paused' || done) && styles.quiet;
  // The label for screen readers is the title alone, not the sums and tags inside the row.
  return (
    <PressableScale
      accessibilityLabel={title}
      onPress={onPress}
      ripple={false}
      style={[styles.row, !last && styles.divided]}
    >
      <Jar plan={plan} />
      <View style={styles.middle}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.title, quiet]}>
            {title}
          </Text>
          <Text style={[styles.saved, quiet]}>{money(savedAmount)}</Text>
        </View>
        <Text numberOfLines={1} style={styles.sub}>
          {methodText(plan)}
        </Text>
        <View style={styles.line}>
          <Text style={styles.sub}>{savedText(plan)}</Text>
          <View style={styles.tags}>
            <StatusTag plan={plan} />
            {visibility === 'private' && <Text style={styles.sub}>{t('sh2.sav.tagPrivate')}</Text>}
          </View>
        </View>
        <Progress plan={plan} />
      </View>
    </PressableScale>
  );
}

/**
 * The title may shrink and the saved sum may not, so a long title is cut before the sum is.
 * Tabular digits keep the sums of neighbouring rows in even columns.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, padding: t.space.lg },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  middle: { flex: 1, gap: 5 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.sm,
  },
  title: { flexShrink: 1, fontSize: t.font.md, lineHeight: 21, color: t.text },
  saved: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  quiet: { color: t.textSub },
  sub: { flexShrink: 1, fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  tags: { flexDirection: 'row', alignItems: 'center', gap: 6 },
}));
