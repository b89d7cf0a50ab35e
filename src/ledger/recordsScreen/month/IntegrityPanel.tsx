/*
 * Spells out an integrity report in a bottom sheet: the dates it covers, its three checks and the
 * entries under suspicion. It reads nothing itself and takes the report from IntegrityLine.
 * Pressing a suspect closes the sheet and sets the screen's filter to the day of that entry, so
 * the way on leads through the list behind it.
 */
import { ScrollView, Text, View } from 'react-native';
import type { IntegrityReport } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { fadedEdges } from '../../../ui/kit/fadedEdges';
import { Overlay } from '../../../ui/kit/Overlay';
import { ChoiceRow } from '../../../ui/listing/ChoiceRow';
import { textStyles } from '../../../ui/listing/textStyles';
import { themedStyles } from '../../../ui/theme/tokens';
import { useScreen } from '../useScreen';

interface IntegrityPanelProps {
  open: boolean;
  /**
   * Can't be null: IntegrityLine draws the panel only once it has a report without an error.
   */
  report: IntegrityReport;
  onClose: () => void;
}

/** What was checked of the month's entries, and the way to each that needs a look. */
export function IntegrityPanel({ open, report, onClose }: IntegrityPanelProps) {
  const t = useT();
  const { filter } = useScreen();
  const { start, end, ok, checks, truncated, suspects } = report;

  // The sheet is closed first, as the filtered list lies beneath it. The same day is both start
  // and end: an entry of 2026-03-05 gives a range of that one day. Range and dates go in one call,
  // so "custom" is never set with former dates.
  function showDay(day: string) {
    onClose();
    filter({ range: 'custom', customRange: { start: day, end: day } });
  }

  // A suspect without a remark is labelled with its date alone, because empty parts are dropped
  // before joining. Its reason becomes part of a text key, so a new reason needs a text under
  // rec.int.reason. The closing ok line needs both an ok report and an empty list; a failed check
  // without suspects shows only in the rows above.
  return (
    <Overlay open={open} onClose={onClose} side="bottom" label={t('rec.int.title')}>
      <ScrollView style={fadedEdges.foot} contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('rec.int.title')}
        </Text>
        <Text style={textStyles.text}>{`${start} ~ ${end}`}</Text>
        <Text style={textStyles.text}>{t('rec.int.note')}</Text>
        <View>
          <IntCheck label={t('rec.int.checkRows')} ok={checks.rows} />
          <IntCheck label={t('rec.int.checkCount')} ok={checks.count} />
          <IntCheck label={t('rec.int.checkSum')} ok={checks.sum} />
        </View>
        {truncated && <Text style={styles.warning}>{t('rec.int.truncated')}</Text>}
        {suspects.length > 0 && <Text style={styles.subtitle}>{t('rec.int.suspects')}</Text>}
        {suspects.map(({ id, date, remark, reason }) => (
          <ChoiceRow
            key={id}
            label={[date, remark].filter(Boolean).join(' · ')}
            hint={`${t(`rec.int.reason.${reason}`)} · ${t('rec.int.goDay')}`}
            onPress={() => showDay(date)}
          />
        ))}
        {suspects.length === 0 && ok && <Text style={textStyles.text}>{t('rec.int.okLine')}</Text>}
        <Button block size="lg" label={t('rec.int.close')} onPress={onClose} />
      </ScrollView>
    </Overlay>
  );
}

/**
 * The result is told by sign and words as well as by colour: a tick when passed, a dot and a
 * failure text when not.
 */
function IntCheck({ label, ok }: { label: string; ok: boolean }) {
  const t = useT();
  return (
    <View style={styles.check}>
      <Text style={[styles.mark, ok ? styles.fine : styles.wrong]}>{ok ? '✓' : '·'}</Text>
      <Text style={styles.label}>{label}</Text>
      {!ok && <Text style={styles.wrong}>{t('rec.int.checkFail')}</Text>}
    </View>
  );
}

/**
 * The fixed width of `mark` keeps the labels in line, though tick and dot differ in width. `wrong`
 * also sets a font size, which overrides that of `mark` on a failed check.
 */
const styles = themedStyles((t) => ({
  content: { gap: t.space.md, padding: t.space.lg },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  subtitle: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  warning: { fontSize: t.font.base, lineHeight: 19, color: t.warning },
  check: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm, minHeight: 32 },
  mark: { width: 18, textAlign: 'center', fontSize: t.font.md },
  label: { flex: 1, fontSize: t.font.base, color: t.text },
  fine: { color: t.income },
  wrong: { fontSize: t.font.base, color: t.expense },
}));
