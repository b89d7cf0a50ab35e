/*
 * Draws the card for the rule that is booked next: its day, its name and sum, and two counts taken
 * from the running rules. The caller picks `next` and hands over the whole running list; nothing
 * is fetched or sorted here. The line about the same day is left out when no other rule shares it.
 */
import { Text, View } from 'react-native';
import type { RecurringRule } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoPaw } from '../../ui/mascot/PemmoPaw';
import { themedStyles } from '../../ui/theme/tokens';
import { nameOf, shortRun } from './ruleText';

interface NextDueProps {
  next: RecurringRule;
  /** All that run, it among them. */
  running: readonly RecurringRule[];
}

/** What is booked next, and how much else comes on that day. */
export function NextDue({ next, running }: NextDueProps) {
  const t = useT();
  // Takes one off because `next` is itself in `running`; without it there the count would be one
  // short. Runs on 04-05, 04-05 and 04-09 with the first as `next` give 2 − 1 = 1. The dates are
  // compared as whole strings.
  const sameDay = running.filter(({ next_run_at }) => next_run_at === next.next_run_at).length - 1;
  return (
    <Pocket>
      <View style={styles.card}>
        <View style={styles.paw}>
          <PemmoPaw size={44} />
        </View>
        <Text style={textStyles.text}>{t('sh2.rcycle.dueKicker')}</Text>
        <Text style={styles.day}>{shortRun(next.next_run_at)}</Text>
        <Text style={styles.what}>{`${nameOf(next)} · ${money(next.amount)}`}</Text>
        {sameDay > 0 && (
          <Text style={textStyles.text}>{fill(t('sh2.rcycle.sameDay'), { n: sameDay })}</Text>
        )}
        <Text style={styles.foot}>{fill(t('sh2.rcycle.dueFoot'), { n: running.length })}</Text>
      </View>
    </Pocket>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.xs, padding: t.space.lg },
  paw: { position: 'absolute', top: t.space.md, right: t.space.md },
  day: { fontFamily: t.font.display, fontSize: 34, lineHeight: 42, color: t.text },
  what: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.medium, color: t.text },
  foot: { paddingTop: t.space.xs, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
