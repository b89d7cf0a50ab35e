/*
 * Draws the privacy switches as rows built from one list, with the PIN row set between the second
 * and the third. A tap runs the row's flip and then puts a message in place of the hint above the
 * rows, until a timer brings the hint back. The values come from different places: the cloud
 * switch belongs to the parent, the hidden totals to a shared store, and the last two are local
 * copies of saved settings.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { hasPin } from '../../auth/pin';
import { setHideTotals, useHiddenTotals } from '../../core/hiddenTotals';
import { useRead } from '../../core/net/useRead';
import {
  netRegionEnabled,
  setNetRegionEnabled,
  setTelemetryEnabled,
  telemetryEnabled,
} from '../../core/telemetry/switches';
import { useT } from '../../i18n/i18n';
import { PushRow, type PushRowProps } from '../../ui/page/PushRow';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { MineRow } from '../MineRow';
import { RowGroup } from '../RowGroup';

interface SwitchesProps {
  aiCloudOn: boolean;
  onToggleAiCloud: () => void;
  onOpenPin: () => void;
}

/**
 * One switch: what PushRow needs to draw it, plus what a tap does and tells. The last three fields
 * are taken off before the rest is spread into PushRow.
 */
interface Row extends Pick<PushRowProps, 'label' | 'spoken' | 'sub' | 'on' | 'state'> {
  flip: () => void;
  /** The text keys of what a tap tells, where on and off don't say enough. */
  saysOn?: string;
  saysOff?: string;
}

const SHOWN_MS = 1800;

/** What this phone shows and sends; each switch holds from the tap on. */
export function Switches({ aiCloudOn, onToggleAiCloud, onOpenPin }: SwitchesProps) {
  const t = useT();
  const { palette } = useTheme();
  const hidden = useHiddenTotals();
  // Undefined until the read answers, which shows as no PIN.
  const locked = useRead(hasPin).data;
  // The functions are passed uncalled, so React reads each saved setting once, at the first
  // render.
  const [telemetry, setTelemetry] = useState(telemetryEnabled);
  const [netRegion, setNetRegion] = useState(netRegionEnabled);
  /** The text key of what the last tap did. */
  const [told, setTold] = useState('');

  // A different message clears the old timer and gets its full 1800 ms. The same key told twice in
  // a row changes no state, so the first timer runs on.
  useEffect(() => {
    if (!told) return;
    const timer = setTimeout(() => setTold(''), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [told]);

  // The order matters: the first two are drawn above the PIN row, the others below it, and the
  // final one is marked as last.
  const rows: Row[] = [
    {
      label: t('pg.priv.cloud'),
      sub: t('pg.priv.cloudOffSub'),
      on: aiCloudOn,
      state: t(aiCloudOn ? 'pg.priv.cloudOn' : 'pg.priv.cloudOff'),
      saysOff: 'pg.priv.toastCloudOff',
      flip: onToggleAiCloud,
    },
    {
      label: t('pg.priv.hide'),
      spoken: t(hidden ? 'pg.mine.hideOnA11y' : 'pg.mine.hideOffA11y'),
      sub: t('pg.priv.hideSub'),
      on: hidden,
      state: t(hidden ? 'pg.mine.hidden' : 'pg.mine.showing'),
      saysOn: 'pg.priv.toastHideOn',
      flip: () => void setHideTotals(!hidden),
    },
    {
      label: t('pg.priv.improve'),
      sub: t('pg.priv.telSub'),
      on: telemetry,
      // The local copy changes first, so the switch moves at once without waiting for the setting
      // to be saved.
      flip() {
        setTelemetry(!telemetry);
        void setTelemetryEnabled(!telemetry);
      },
    },
    {
      label: t('pg.priv.net'),
      sub: t('pg.priv.netSub'),
      on: netRegion,
      flip() {
        setNetRegion(!netRegion);
        void setNetRegionEnabled(!netRegion);
      },
    },
  ];

  const drawSwitch = ({ flip, saysOn, saysOff, ...row }: Row) => (
    <PushRow
      key={row.label}
      {...row}
      color={palette.primary}
      onPress={() => {
        flip();
        // row.on is still the value from before the flip, so a switch that was on gets the off
        // message. Turning the cloud off tells toastCloudOff; turning it on has no saysOn and
        // falls back to toastOn.
        setTold(row.on ? (saysOff ?? 'pg.priv.toastOff') : (saysOn ?? 'pg.priv.toastOn'));
      }}
      last={row.label === rows.at(-1)?.label}
    />
  );

  return (
    <RowGroup title={t('pg.priv.groupSwitches')}>
      <Text accessibilityLiveRegion="polite" style={[styles.hint, told !== '' && styles.told]}>
        {t(told || 'pg.priv.switchHint')}
      </Text>
      {rows.slice(0, 2).map(drawSwitch)}
      <MineRow
        name={t('pg.priv.pin')}
        sub={t('pg.priv.pinSub')}
        value={t(locked ? 'pg.priv.pinOn' : 'pg.priv.pinOff')}
        onPress={onOpenPin}
      />
      {rows.slice(2).map(drawSwitch)}
    </RowGroup>
  );
}

const styles = themedStyles((t) => ({
  hint: { paddingTop: t.space.sm, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  told: { color: t.income },
}));
