/*
 * Edits the two clock times between which pushes wait. Both are brought to one spelling before
 * they are tested and again before they are saved, so what passes the check is what goes out. The
 * pair shares a single error, shown beneath both fields. The second button of the foot ends
 * existing quiet hours, or closes the form when there are none.
 */
import { Text, View } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { useForm } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import type { Household } from './household';
import { SaveFoot } from './SaveFoot';

interface QuietFormProps {
  /**
   * Null and undefined look alike here: both fields start blank and the second button merely
   * closes.
   */
  quiet: Household['quiet'];
  writes: SheetWrites;
  /** Null ends the quiet hours. */
  onSave: (quiet: { start: string; end: string } | null) => void;
  /**
   * Called when there are no quiet hours to clear; otherwise the second button saves null instead.
   */
  onClose: () => void;
}

/**
 * Two digits on each side, from 00:00 to 23:59: "08:00" fits, while "8:00" and "24:00" don't.
 */
const CLOCK = /^([01]\d|2[0-3]):[0-5]\d$/;

/** A time as typed; the keyboard of a Chinese phone has a wide colon. */
const clockOf = (typed: string) => typed.normalize('NFKC').trim();

/** From when until when pushes wait. */
export function QuietForm({ quiet, writes, onSave, onClose }: QuietFormProps) {
  const t = useT();
  // Either wrong time puts the mistake on start, which stands for the pair. The order of the times
  // isn't compared, since a span such as 22:00 to 08:00 runs past midnight.
  const form = useForm({ start: quiet?.start ?? '', end: quiet?.end ?? '' }, ({ start, end }) => {
    const fits = [start, end].every((time) => CLOCK.test(clockOf(time)));
    return fits ? {} : { start: 'ms.fam.quietInvalid' };
  });
  // The error is taken out of the props so that the first field doesn't show it within its half of
  // the row; it is drawn below the pair instead.
  const { error, ...start } = form.text('start');
  // Five characters are exactly what a time such as 22:00 needs.
  const common = { autoCapitalize: 'none', maxLength: 5, editable: !writes.busy } as const;

  // The fields still hold the raw text. "22：00" passes the check because of clockOf, so it has to
  // go through clockOf again to leave as "22:00".
  function save() {
    const { start, end } = form.fields;
    if (form.check()) onSave({ start: clockOf(start), end: clockOf(end) });
  }

  return (
    <>
      <View style={styles.times}>
        <FormField
          {...start}
          {...common}
          accessibilityLabel={t('ms.fam.quietFrom')}
          placeholder="22:00"
          style={styles.time}
        />
        <Text style={styles.till}>~</Text>
        <FormField
          {...form.text('end')}
          {...common}
          accessibilityLabel={t('ms.fam.quietUntil')}
          placeholder="08:00"
          style={styles.time}
        />
      </View>
      {error && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      )}
      <SaveFoot
        writes={writes}
        cancel={t(quiet ? 'ms.fam.quietClear' : 'ms.fam.cancel')}
        onCancel={() => (quiet ? onSave(null) : onClose())}
        onSave={save}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  times: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  time: { flex: 1 },
  till: { fontSize: t.font.md, color: t.textSub },
  error: { fontSize: t.font.sm, lineHeight: 18, color: t.expense },
}));
