/*
 * Asks on which day the next period is paid and passes that day and the period's number to the
 * caller, who does the writing. The number is taken once, when the paper opens: if period 2 was
 * next and a newer reading shows it as paid, another tap still says 2 and doesn't slip on to 3. A
 * plan that is opened later needs a fresh mount to get its own number.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { Installment } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BookedAfterAll } from '../../ledger/BookedAfterAll';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { nextPeriod } from './planFacts';
import { payAction } from './service';

interface PayPeriodProps {
  /**
   * Its sum follows each new reading, unlike the period's number.
   */
  plan: Installment;
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * `period` counts from 1, and `day` is what `dayStr` makes of the chosen offset.
   */
  onPay: (day: string, period: number) => void;
}

/** Pays the next period on a day that the user picks. */
export function PayPeriod({ plan, writes, onCancel, onPay }: PayPeriodProps) {
  const t = useT();
  // Being offline locks the save button alone; a day can still be picked and the paper left.
  const online = useOnline();
  // Counts backwards, as `dayStr` does: 1 is yesterday, 0 today and -1 tomorrow.
  const [daysBack, setDaysBack] = useState(0);
  // The plan may be read anew while the paper is open.
  const [period] = useState(() => nextPeriod(plan));
  return (
    <>
      <BookedAfterAll action={payAction(plan.id)} />
      <Text style={styles.amount}>{t('sh.inst.perAmount') + money(plan.per_amount)}</Text>
      <ChipField
        choices={[
          { value: 1, label: t('sh.inst.dayYesterday') },
          { value: 0, label: t('sh.inst.dayToday') },
          { value: -1, label: t('sh.inst.dayTomorrow') },
        ]}
        value={daysBack}
        onChange={setDaysBack}
        disabled={writes.busy}
      />
      <Text style={textStyles.text}>{t('sh.inst.payNote')}</Text>
      <FormFoot
        writes={writes}
        cancel={t('sh.inst.cancel')}
        onCancel={onCancel}
        save={t('sh.inst.payConfirmBtn')}
        disabled={!online}
        onSave={() => onPay(dayStr(daysBack), period)}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  amount: { fontFamily: t.font.display, fontSize: 28, lineHeight: 36, color: t.text },
}));
