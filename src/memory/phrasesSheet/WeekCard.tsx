/*
 * Fetches the expense totals of two weeks and sets them side by side in a card. `readWeeks` asks
 * for both, and the card fills one sentence with them once they are there.
 */
import { Text } from 'react-native';
import { weekRange } from '../../answers/ranges';
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { fetchOverview } from '../../reports/service';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { themedStyles } from '../../ui/theme/tokens';

async function spentInWeek(offset: number) {
  const { from: start, to: end } = weekRange(offset);
  return (await fetchOverview({ start, end })).expense;
}

/**
 * The order matters: offset 0 comes first and -1 second, and the card unpacks them as `now` and
 * `before`. Both requests run at once, and if one fails there is no pair at all.
 */
const readWeeks = () => Promise.all([spentInWeek(0), spentInWeek(-1)]);

/** What went this week beside what went the week before, without a word on it. */
export function WeekCard() {
  const t = useT();
  const { data } = useRead(readWeeks);
  // Takes no room until both totals have arrived.
  if (!data) return null;
  const [now, before] = data;
  return (
    <Card>
      <CardHeader>{t('ms.mem.weekTitle')}</CardHeader>
      <Text style={styles.line}>
        {fill(t('ms.mem.weekLine'), { a: money(now), b: money(before) })}
      </Text>
      <Text style={styles.hint}>{t('ms.mem.weekHint')}</Text>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  line: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  hint: { paddingTop: 2, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
