/*
 * Draws one reminder with its title, a line of facts and its actions. `askedEntry` picks the
 * actions: when it gives null there are a button for done and a menu, otherwise there is only the
 * button that leads to the decision. The row keeps no state of its own; presses go to the owner,
 * who passes `busy` and `finishing` back in.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { useOnline } from '../../core/net/connection';
import { listed, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Figures } from '../../ui/listing/Figures';
import { themedStyles } from '../../ui/theme/tokens';
import { askedEntry } from '../changes';
import { RowMenu } from '../rowActions/ActionArea';
import { factsText } from './rowText';

interface ReminderRowProps {
  reminder: Reminder;
  /**
   * Leaves out the dashed line below. `AddPage` counts it within a group, so each group ends
   * without a line.
   */
  last: boolean;
  /**
   * The same for all rows of the list, so that a second reminder can't be finished or moved while
   * a write is running.
   */
  busy: boolean;
  /** It is being marked as done. */
  finishing: boolean;
  onFinish: () => void;
  /** Leads to where an entry that waits for the user's word gets it. */
  onDecide: () => void;
  onMore: () => void;
}

export function ReminderRow(props: ReminderRowProps) {
  const { reminder, last, busy, finishing, onFinish, onDecide, onMore } = props;
  const t = useT();
  // Being offline locks the row just as a running write does. The button for deciding ignores
  // this, because it only leads elsewhere.
  const off = !useOnline() || busy;
  // The buttons read alike in every row, so their accessible names carry the title as well. That
  // of the done button stays the same while its visible label changes during finishing.
  return (
    <View style={[styles.row, !last && styles.divided]}>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.title}>
          {reminder.title}
        </Text>
        <Figures
          text={factsText(reminder)}
          lines={2}
          style={[styles.facts, reminder.overdue && styles.overdue]}
        />
      </View>
      {askedEntry(reminder) === null ? (
        <>
          <Button
            size="sm"
            label={t(finishing ? 'pg.add.doing' : 'pg.add.done')}
            accessibilityLabel={listed(t('pg.add.done'), reminder.title)}
            disabled={off}
            onPress={onFinish}
          />
          <RowMenu
            label={listed(t('pg.add.more'), reminder.title)}
            disabled={off}
            onPress={onMore}
          />
        </>
      ) : (
        <Button
          size="sm"
          variant="secondary"
          label={t('pg.add.decide')}
          accessibilityLabel={listed(t('pg.add.decide'), reminder.title)}
          onPress={onDecide}
        />
      )}
    </View>
  );
}

/**
 * `overdue` has to follow `facts` in the style array, since both set a colour and the later one
 * wins.
 */
const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.md,
  },
  divided: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 21, fontWeight: t.weight.medium, color: t.text },
  facts: { fontSize: t.font.sm, lineHeight: 18, fontVariant: ['tabular-nums'], color: t.textSub },
  overdue: { color: t.expense },
}));
