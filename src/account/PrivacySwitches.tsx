/*
 * Draws a card with three switches for what the phone shows and sends. The one for hidden totals
 * has no state of its own: it reads a shared hook and writes through the setter that belongs to
 * it. The other two copy their stored switch into local state, flip that copy on a tap and start
 * the write without waiting for it.
 */
import { useState } from 'react';
import { setHideTotals, useHiddenTotals } from '../core/hiddenTotals';
import {
  netRegionEnabled,
  setNetRegionEnabled,
  setTelemetryEnabled,
  telemetryEnabled,
} from '../core/telemetry/switches';
import { useT } from '../i18n/i18n';
import { Card } from '../ui/page/Card';
import { PushRow } from '../ui/page/PushRow';
import { useTheme } from '../ui/theme/ThemeProvider';

/** What this phone shows and sends; each holds from the tap on. */
export function PrivacySwitches() {
  const t = useT();
  const { palette } = useTheme();
  const hidden = useHiddenTotals();
  // Read once when the component mounts. From then on the row follows this state, so a change made
  // elsewhere doesn't show until the next mount.
  const [telemetry, setTelemetry] = useState(telemetryEnabled);
  const [netRegion, setNetRegion] = useState(netRegionEnabled);

  // Both calls work from the value of this render, so the row and the stored switch get the same
  // new value.
  function switchTelemetry() {
    setTelemetry(!telemetry);
    void setTelemetryEnabled(!telemetry);
  }

  function switchNetRegion() {
    setNetRegion(!netRegion);
    void setNetRegionEnabled(!netRegion);
  }

  return (
    <Card>
      <PushRow
        label={t('pg.priv.hide')}
        sub={t('pg.priv.hideSub')}
        on={hidden}
        color={palette.primary}
        onPress={() => setHideTotals(!hidden)}
      />
      <PushRow
        label={t('pg.priv.improve')}
        sub={t('pg.priv.telSub')}
        on={telemetry}
        color={palette.primary}
        onPress={switchTelemetry}
      />
      <PushRow
        label={t('pg.priv.net')}
        sub={t('pg.priv.netSub')}
        on={netRegion}
        color={palette.primary}
        onPress={switchNetRegion}
        last
      />
    </Card>
  );
}
