/*
 * Reads a group's reminder and shows it with two buttons until the user answers it. Reading it,
 * marking it seen and turning it off all go through fetchGroupReminder, with different flags.
 * Showing it is enough to mark it seen, and either answer then hides it through local state.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { Group } from '../../../../contract/groups';
import { useRead } from '../../../core/net/useRead';
import type { SheetWrites } from '../../../core/net/useSheetWrites';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { Group as Rows } from '../../../ui/listing/Group';
import { themedStyles } from '../../../ui/theme/tokens';
import { fetchGroupReminder } from '../service';
import { Note } from './parts';

interface NudgeProps {
  groupId: Group['id'];
  writes: SheetWrites;
}

/** Asks, once, whether the user has paid. */
export function Nudge({ groupId, writes }: NudgeProps) {
  const t = useT();
  const reminder = useRead(() => fetchGroupReminder(groupId)).data;
  const [read, setRead] = useState(false);
  // False while the reminder is still loading, so nothing flashes up before the server has asked
  // for it.
  const shows = reminder?.show === true && !read;

  // Runs once the reminder shows, not on each render. A failure is swallowed, because the user did
  // nothing here that could be reported as failed.
  useEffect(() => {
    if (shows) fetchGroupReminder(groupId, { seen: true }).catch(() => {});
  }, [shows, groupId]);

  const turnOff = () =>
    void writes.save(async () => {
      // The order matters: if this call fails, the next line is skipped and the reminder stays, so
      // the user can try again.
      await fetchGroupReminder(groupId, { off: true });
      setRead(true);
    }, t('ms.gdet.reminderOffMsg'));

  if (!shows) return null;
  return (
    <Rows title={t('ms.gdet.reminderLabel')}>
      <Note
        text={`${reminder.ask || t('ms.gdet.reminderAskFallback')}\n${reminder.note || t('ms.gdet.reminderNoteFallback')}`}
      />
      <View style={styles.buttons}>
        <Button
          variant="secondary"
          label={t('ms.gdet.reminderOff')}
          disabled={writes.busy}
          onPress={() => writes.begin(turnOff)}
          beside
        />
        <Button label={t('ms.gdet.reminderAck')} onPress={() => setRead(true)} beside />
      </View>
    </Rows>
  );
}

const styles = themedStyles((t) => ({
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: t.space.sm,
    paddingHorizontal: t.space.lg,
    paddingBottom: t.space.lg,
  },
}));
