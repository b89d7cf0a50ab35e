/*
 * Lets the user choose a new time by a chip or by typing, where the last one used counts: typing
 * clears the chip, and a chip outranks text that is still in the field. On saving, the time that
 * counts is checked for its shape and for being still to come, and only then handed to onSave. The
 * write itself belongs to the parent, whose busy state and error come back through writes.
 */
import { Text, View } from 'react-native';
import { isFutureDateTime } from '../../core/dates';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Chip } from '../../ui/kit/Chip';
import { FormField } from '../../ui/kit/FormField';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import { type QuickTime, quickTime, quickTimes } from './quickTime';

interface NewTimeProps {
  writes: Pick<SheetWrites, 'busy' | 'error'>;
  /** Receives "YYYY-MM-DD HH:MM". */
  onSave: (time: string) => void;
}

interface Fields {
  /** Null when the typed time counts. */
  quick: QuickTime | null;
  typed: string;
}

const LABELS: Readonly<Record<QuickTime, string>> = {
  tonight: 'ms.rem.quickTonight',
  tomorrow: 'ms.rem.quickTomorrow',
  nextWeek: 'ms.rem.quickNextWeek',
};
/**
 * Month, day, hour and minute need two digits each, so "2026-1-5 9:00" fails. Spaces around a
 * typed time do no harm, as timeOf trims them first.
 */
const TIME = /^\d{4}-\d{2}-\d{2} \d{2}:\d{2}$/;

/**
 * A chip is turned into a time at each call, not when it is tapped. "Tomorrow" tapped late on 30
 * December but saved after midnight therefore means 1 January, 09:00.
 */
const timeOf = ({ quick, typed }: Fields) => (quick ? quickTime(quick) : typed.trim());

/**
 * A mistake is filed under typed even when a chip counts. That does happen: "tonight", tapped at
 * 19:59 and saved at 20:00, is no longer to come and gives the text for a past time.
 */
function mistakesIn(fields: Fields) {
  const time = timeOf(fields);
  if (!TIME.test(time)) return { typed: 'ms.rem.editErr' };
  return isFutureDateTime(time) ? {} : { typed: 'ms.rem.editPast' };
}

/** The paper on which a reminder gets a new time; it can't be left while that is being saved. */
export function NewTime({ writes, onSave }: NewTimeProps) {
  const t = useT();
  const online = useOnline();
  const form = useForm<Fields>({ quick: null, typed: '' }, mistakesIn);
  const { quick, typed } = form.fields;

  function save() {
    if (form.check()) onSave(timeOf(form.fields));
  }

  return (
    <>
      <Text style={textStyles.text}>{t('ms.rem.editHint')}</Text>
      <View style={styles.chips}>
        {quickTimes().map((kind) => (
          <Chip
            key={kind}
            label={t(LABELS[kind])}
            on={quick === kind}
            disabled={writes.busy}
            onPress={() => form.change({ quick: kind, typed })}
          />
        ))}
      </View>
      <FormField
        {...form.text('typed')}
        onChangeText={(text) => form.change({ quick: null, typed: text })}
        label={t('ms.rem.editManual')}
        placeholder={t('ms.rem.editManualPh')}
        editable={!writes.busy && online}
      />
      {writes.error ? <Banner tone="danger" text={writes.error} /> : null}
      <Button
        block
        size="lg"
        label={t(writes.busy ? 'ms.rem.editSaveBusy' : 'ms.rem.editSave')}
        loading={writes.busy}
        disabled={!online || !(quick || typed.trim())}
        onPress={save}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
