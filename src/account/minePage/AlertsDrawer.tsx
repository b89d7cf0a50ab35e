/*
 * Shows what the phone lets reminders do and which pushes the user wants. It keeps no state: both
 * hook results come from the page, which also reads them while the drawer is closed. Two of the
 * rows depend on `callable`, and the count for the closed card follows the same condition:
 * notifications, exact alarms and three pushes make 5, full screen and calls make it 7. A row that
 * is added here has to be added to that count too.
 */
import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { openFullScreenSettings } from '../../platform/incomingCall';
import { missesHomeScreen, openExactAlarmSettings } from '../../platform/localNotify';
import { openNotifySettings } from '../../reminders/notifications';
import { toast } from '../../ui/kit/toast';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { PushRow } from '../../ui/page/PushRow';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { MineRow } from '../MineRow';
import { RowGroup } from '../RowGroup';
import type { Phone } from './usePhone';
import type { usePushPrefs } from './usePushPrefs';

interface AlertsDrawerProps {
  phone: Phone;
  /**
   * The page calls the hook and hands its result down, so switches and a refusal's note don't
   * depend on this drawer staying mounted.
   */
  push: ReturnType<typeof usePushPrefs>;
  /** Nobody else is in the family. */
  solo: boolean;
}

/**
 * Text keys by the state of the notification permission. The row looks its value up here directly,
 * so each state that `phone.notify` can take needs an entry.
 */
const NOTIFY = {
  granted: 'pg.mine.notifyOn',
  blocked: 'pg.mine.notifyBlocked',
  denied: 'pg.mine.notifyOff',
  undetermined: 'pg.mine.notifyUnset',
};

/** How many rows the drawer has. */
export const alertsCount = ({ callable }: Phone) => (callable ? 7 : 5);

/** What the phone lets reminders do, and what the user wants to hear of. */
export function AlertsDrawer({ phone, push, solo }: AlertsDrawerProps) {
  const t = useT();
  const { palette } = useTheme();
  const { notify, callable } = phone;
  const onOrOff = (on: boolean) => t(on ? 'pg.mine.permOn' : 'pg.mine.permOff');

  /** A browser has no such settings, so it is told where else or that there is nothing to set. */
  async function openOr(open: () => Promise<boolean>, otherwise: string) {
    // `open` answers whether there were settings to open; on false the user gets a toast instead
    // of a press without effect.
    if (!(await open())) toast(t(otherwise), { duration: 5000 });
  }

  // The order matters: the hint about the home screen goes before whatever the permission says.
  // Granted and blocked both lead to the settings and differ only in the text shown if these can't
  // be opened. What is left, denied or undetermined, can still be asked for.
  function changeNotify() {
    if (missesHomeScreen()) toast(t('cf.reminder.homeScreen'), { duration: 5000 });
    else if (notify === 'granted') void openOr(openNotifySettings, 'pg.mine.notifyEnd');
    else if (notify === 'blocked') void openOr(openNotifySettings, 'ms.perm.inBrowser');
    else void phone.askToNotify();
  }
  const changeExact = () => openOr(openExactAlarmSettings, 'pg.mine.permNothing');
  const changeFullScreen = () => openOr(openFullScreenSettings, 'pg.mine.permNothing');

  // The key names both the preference that is read and the one that is toggled. All three rows
  // share one `busy`, so a change to one of them marks the others too. The partner row ends the
  // group only when no row for calls follows it.
  const pushRow = (key: 'repay' | 'assign' | 'partner', label: string, sub: string) => (
    <PushRow
      label={label}
      sub={sub}
      on={push.prefs[key]}
      busy={push.busy}
      color={palette.primary}
      onPress={() => push.toggle(key)}
      last={key === 'partner' && !callable}
    />
  );

  // The tip under the groups appears only where calls are possible but full screen isn't allowed.
  // It does the same as the full screen row, so its text is announced as a button with that row's
  // name.
  return (
    <>
      <RowGroup title={t('pg.mine.grp.permPhone')}>
        <MineRow name={t('pg.mine.permNotify')} value={t(NOTIFY[notify])} onPress={changeNotify} />
        <MineRow
          name={t('pg.mine.permExact')}
          value={onOrOff(phone.exact)}
          onPress={changeExact}
          last={!callable}
        />
        {callable && (
          <MineRow
            name={t('pg.mine.permFull')}
            value={onOrOff(phone.fullScreen)}
            onPress={changeFullScreen}
            last
          />
        )}
      </RowGroup>
      <RowGroup title={t('pg.mine.grp.permHer')}>
        {pushRow('repay', t('pg.mine.pushRepay'), t('pg.mine.pushRepaySub'))}
        {pushRow(
          'assign',
          t('pg.mine.pushAssign'),
          t(solo ? 'pg.mine.pushAssignSubSolo' : 'pg.mine.pushAssignSub'),
        )}
        {pushRow('partner', t('pg.mine.pushPartner'), t('pg.mine.pushPartnerSub'))}
        {callable && (
          <PushRow
            label={t('pg.mine.callTitle')}
            sub={t('pg.mine.callSub')}
            on={phone.calls}
            busy={phone.busy}
            color={palette.primary}
            onPress={phone.toggleCalls}
            last
          />
        )}
      </RowGroup>
      {push.note !== '' && <Banner tone="danger" text={push.note} />}
      {callable && !phone.fullScreen && (
        <Text
          accessibilityRole="button"
          accessibilityLabel={t('pg.mine.permFull')}
          onPress={changeFullScreen}
          style={styles.warning}
        >
          {t('pg.mine.callFullTip')}
        </Text>
      )}
      <Text style={textStyles.foot}>{t('pg.mine.permFoot')}</Text>
    </>
  );
}

const styles = themedStyles((t) => ({
  warning: {
    paddingVertical: t.space.sm,
    fontSize: t.font.sm,
    lineHeight: 20,
    textAlign: 'center',
    color: t.expense,
  },
}));
