/*
 * Shows in one line how many entries the month has and whether its checks passed, and opens a
 * panel with the details. The report comes from the ledger's shared monthCheck; only the open
 * state is kept here. The line belongs to the home book and is left out for others.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { IntegrityReport } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { themedStyles } from '../../../ui/theme/tokens';
import { useLedger, useScreenState } from '../useScreen';
import { IntegrityPanel } from './IntegrityPanel';

/** How a month's entries stand, in words; the first that applies. */
export function integrityStatus(t: (key: string) => string, report: IntegrityReport): string {
  // The order matters: a truncated report with three suspects is told as truncated, not as three,
  // since its count may not be the whole.
  if (report.ok) return t('rec.int.ok');
  if (report.truncated) return t('rec.int.truncatedSuffix');
  const { suspect_count: count } = report;
  // With a count of zero a check has failed but no single entry is named, so the text speaks of
  // the check.
  return count > 0
    ? t('rec.int.badPrefix') + count + t('rec.int.badSuffix')
    : t('rec.int.badCheck');
}

/** Whether the month's entries add up, and the way to what doesn't. */
export function IntegrityLine() {
  const t = useT();
  const { data: report, error } = useLedger().monthCheck;
  const atHome = useScreenState(({ filters }) => filters.book === 'home');
  const [open, setOpen] = useState(false);
  // Must stay below the hooks, which React needs in the same order on every render.
  if (!atHome) return null;
  // Its place is kept: the entries stay where they are when it comes.
  if (!report || error) return <View style={styles.line} />;
  // The whole line can be pressed whatever the result; the extra link text only shows when the
  // report is ok.
  return (
    <>
      <PressableScale
        accessibilityLabel={t('rec.int.a11y')}
        onPress={() => setOpen(true)}
        ripple={false}
        style={styles.line}
      >
        <Text style={styles.text}>
          {t('rec.int.count') +
            report.count +
            t('rec.int.unit', report.count) +
            integrityStatus(t, report)}
        </Text>
        {report.ok && <Text style={styles.look}>{`${t('rec.int.look')} ›`}</Text>}
      </PressableScale>
      <IntegrityPanel open={open} report={report} onClose={() => setOpen(false)} />
    </>
  );
}

/**
 * The empty placeholder uses `line` too, so its minimum height of 44 is what holds the place.
 */
const styles = themedStyles((t) => ({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.sm,
    minHeight: 44,
    paddingHorizontal: 4,
  },
  text: { fontSize: t.font.base, color: t.textSub },
  look: { fontSize: t.font.base, color: t.primary },
}));
