/*
 * Draws the card that leads to the family page, from the home's summary and the user's role. The
 * two arrive separately, so either can be there without the other: without a summary the card
 * shows an error text and a dash, and without a role it leaves the role out.
 */
import { Text, View } from 'react-native';
import type { HomeSummary } from '../../../contract/ledger';
import { useTotalText } from '../../core/hiddenTotals';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';

interface FamilyDoorProps {
  summary: HomeSummary | null;
  /** Undefined until it is known. */
  isOwner: boolean | undefined;
  onPress: () => void;
}

/** The family's name plate: who lives here and what this month has cost. */
export function FamilyDoor({ summary, isOwner, onPress }: FamilyDoorProps) {
  const t = useT();
  const total = useTotalText();
  // Zero without a summary, but `role` isn't called then, so no one is taken to live alone because
  // of a failed read.
  const people = summary?.family.member_count ?? 0;

  // The number of people is asked first: someone alone is told so, even before the role is known.
  // The empty string stands for a role that is still being read.
  function role() {
    if (people <= 1) return t('pg.mine.doorSolo');
    if (isOwner === undefined) return '';
    return t(isOwner ? 'pg.mine.doorRoleOwner' : 'pg.mine.doorRoleMember');
  }

  // A day without expenses gets a sentence of its own and no zero amount.
  function today({ today: { expense } }: HomeSummary) {
    const month = t('pg.mine.doorMonth');
    return expense > 0
      ? fill(t('pg.mine.doorTodaySome'), { month, m: total(expense) })
      : fill(t('pg.mine.doorTodayNone'), { month });
  }

  // `filter(Boolean)` drops an empty role together with its separator: two people and an owner
  // give "2 口人 · 你是户主", while an unknown role leaves "2 口人".
  const who = summary
    ? [fill(t('pg.mine.doorPeople'), { n: people }), role()].filter(Boolean).join(' · ')
    : t('pg.mine.doorError');
  // A family name of blanks only is trimmed to nothing and replaced by the default name, as is one
  // that isn't set.
  return (
    <PressableScale accessibilityLabel={t('pg.mine.doorA11y')} onPress={onPress} ripple={false}>
      <Card style={styles.door}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {summary?.family.name?.trim() || t('pg.mine.doorMyHome')}
          </Text>
          <Text style={styles.amount}>{summary ? total(summary.month.expense) : '—'}</Text>
        </View>
        <View style={styles.line}>
          <Text style={[styles.sub, styles.who]}>{who}</Text>
          <Text style={[styles.sub, styles.today]}>{summary && today(summary)}</Text>
        </View>
      </Card>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  door: { gap: 2 },
  line: { flexDirection: 'row', gap: t.space.md },
  name: {
    flex: 1,
    fontSize: t.font.lg,
    lineHeight: 24,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  amount: {
    fontSize: t.font.lg,
    lineHeight: 24,
    fontFamily: t.font.num,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  sub: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  who: { maxWidth: '60%' },
  today: { flex: 1, textAlign: 'right' },
}));
