/*
 * Draws the four groups of groupsOf one under the other, leaving out those that are empty. How a
 * row looks is up to drawRow, which has to give it its key as well. Of the last group five rows
 * show until the button opens the rest; nothing here folds it up again.
 */
import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { GroupHead } from '../../ui/listing/Group';
import { themedStyles } from '../../ui/theme/tokens';
import type { PageGroups } from './lists';

interface OpenGroupsProps {
  groups: PageGroups;
  drawRow: (reminder: Reminder) => ReactNode;
}

const FIRST = 5;

/** What is to be seen to, the most urgent first; of what comes later, at first only the beginning. */
export function OpenGroups({ groups, drawRow }: OpenGroupsProps) {
  const t = useT();
  const [expanded, setExpanded] = useState(false);
  const { confirm, overdue, today, later } = groups;
  // With 8 later ones 3 are hidden and the button says 3; with 4 the difference would be -1, so it
  // is held at 0.
  const hidden = expanded ? 0 : Math.max(0, later.length - FIRST);

  // The head counts `reminders` while the rows come from `shown`, so a shortened group still tells
  // its full number.
  const group = (title: string, reminders: readonly Reminder[], shown = reminders) =>
    reminders.length > 0 && (
      <View style={styles.group}>
        <GroupHead title={t(title)} aside={`${reminders.length} ${t('ms.rem.countUnit')}`.trim()} />
        {shown.map(drawRow)}
      </View>
    );

  return (
    <>
      {confirm.length > 0 && <Text style={styles.notice}>{t('pg.remind.confirmBanner')}</Text>}
      {group('pg.remind.groupConfirm', confirm)}
      {group('pg.remind.groupOverdue', overdue)}
      {group('pg.remind.groupToday', today)}
      {group('pg.remind.groupAfter', later, later.slice(0, later.length - hidden))}
      {hidden > 0 && (
        <Button
          block
          variant="ghost"
          label={fill(t('pg.remind.more'), { n: hidden })}
          onPress={() => setExpanded(true)}
        />
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  notice: { fontSize: t.font.base, lineHeight: 19, color: t.expense },
  group: { gap: t.space.sm },
}));
