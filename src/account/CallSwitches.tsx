/*
 * Shows a card with the switch for call-like reminders and a row for the system's full-screen
 * permission. One read brings together the family's plan, this phone's choice and that permission,
 * and it is repeated by the live refresh. A press stores the choice, updates the data on screen
 * and, when turning on, plans the calls from freshly fetched reminders.
 */
import { Text } from 'react-native';
import { useLiveRefresh } from '../core/net/useLiveRefresh';
import { useRead } from '../core/net/useRead';
import { useWrites } from '../core/net/useWrites';
import { useT } from '../i18n/i18n';
import { canFullScreenCall, openFullScreenSettings } from '../platform/incomingCall';
import { callOptIn, setCallOptIn, syncIncomingCalls } from '../reminders/callAlarms';
import { fetchCallPlan, fetchReminders } from '../reminders/service';
import { Card } from '../ui/page/Card';
import { PushRow } from '../ui/page/PushRow';
import { SetRow } from '../ui/page/SetRow';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';

async function readCalls() {
  // The three run side by side, and if one fails the whole read fails, so the card never mixes
  // known and unknown states.
  const [{ enabled }, on, fullScreen] = await Promise.all([
    fetchCallPlan(),
    callOptIn(),
    canFullScreenCall(),
  ]);
  return { enabled, on, fullScreen };
}

/** Whether reminders ring like phone calls on this phone; nothing where the family can't have that. */
export function CallSwitches() {
  const t = useT();
  const { palette } = useTheme();
  const calls = useRead(readCalls);
  const { busy, write } = useWrites();
  // The user comes back from the system's settings.
  useLiveRefresh(calls.refresh, { visible: true });
  // Nothing is drawn before the first data arrives either. The hooks stand above this return
  // because React needs them called in the same order at each render.
  if (!calls.data?.enabled) return null;
  const { on, fullScreen } = calls.data;
  const openSettings = () => void openFullScreenSettings();

  // The switch holds, whatever becomes of the calls: the home plans them again when it is next opened.
  const flip = () =>
    write(async () => {
      await setCallOptIn(!on);
      calls.change((now) => ({ ...now, on: !on }));
      // Here `on` is still the value from before the press: true means that the calls were just
      // switched off, so no plan is fetched.
      if (on) return;
      // Planning needs both answers; if either fetch fails, it is not reached, while the stored
      // choice stays.
      const [plan, reminders] = await Promise.all([fetchCallPlan(), fetchReminders()]);
      await syncIncomingCalls(reminders, plan);
    }, '');

  return (
    <Card>
      <PushRow
        label={t('pg.mine.callTitle')}
        sub={t('pg.mine.callSub')}
        on={on}
        busy={busy}
        color={palette.primary}
        onPress={flip}
      />
      <SetRow
        label={t('pg.mine.permFull')}
        value={t(fullScreen ? 'pg.mine.permOn' : 'pg.mine.permOff')}
        onPress={openSettings}
        last
      />
      {!fullScreen && (
        <Text
          accessibilityRole="button"
          accessibilityLabel={t('pg.mine.permFull')}
          onPress={openSettings}
          style={styles.warning}
        >
          {t('pg.mine.callFullTip')}
        </Text>
      )}
    </Card>
  );
}

const styles = themedStyles((t) => ({
  warning: { paddingVertical: t.space.sm, fontSize: t.font.sm, lineHeight: 20, color: t.expense },
}));
