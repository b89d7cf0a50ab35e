/*
 * Books a refund against one entry from a small inline form. The sum starts at what the entry
 * says, goes through `submit` for a check, then through `writes.save` into `refund`, which sends
 * it and closes the form. The form keeps its own busy state and error, while whether it is open
 * lives in the screen's store as `refundOpenId`. What has already come back is read separately and
 * shown above the field as a notice; it doesn't limit the sum.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { dayStr } from '../../../core/dates';
import { feedback } from '../../../core/feedback';
import { readSum } from '../../../core/money';
import { useRead } from '../../../core/net/useRead';
import { useSheetWrites } from '../../../core/net/useSheetWrites';
import { fill, useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { toast } from '../../../ui/kit/toast';
import { themedStyles } from '../../../ui/theme/tokens';
import { moneyIn } from '../../currencies';
import { AmountField } from '../../entryForm/AmountField';
import { createRefunds, fetchRefunded } from '../../records';
import { useLedger, useScreen } from '../useScreen';
import { formOf } from './editForm';

/** Records money that came back for an entry. */
export function RefundForm({ record }: { record: LedgerRecord }) {
  const t = useT();
  const { store } = useScreen();
  const { amount: paid, currency } = formOf(record);
  // Starts at the whole sum of the entry as text: a stored '12.50' gives '12.5'.
  const [amount, setAmount] = useState(paid);
  // `createRefunds` runs once per mounted form, so another try after a failure goes through the
  // same sender as the first.
  const [send] = useState(createRefunds);
  // Fixed when the form opens: a form left open past midnight still books the day it was opened.
  const [today] = useState(() => dayStr(0));
  // Also read anew after a lost answer: the refund may be booked.
  const { data: refunded = 0 } = useRead(() => fetchRefunded(record.id));
  // Its answer stands in the form, so it has nothing to do with the other writes of the screen.
  const writes = useSheetWrites(useLedger().host);
  const sending = writes.busy;
  const close = () => store.setState({ refundOpenId: null });

  // The order matters: if `send` throws, the lines after it don't run, so the form stays open with
  // the typed sum and no success is announced.
  async function refund() {
    await send({
      type: 'refund',
      amount: readSum(amount),
      refund_of: record.id,
      record_date: today,
      remark: '退款',
    });
    close();
    feedback('success');
    toast(t('rec.refundedMsg'), { tone: 'success' });
  }

  // Zero, a negative sum and NaN all fail the comparison and show the error without sending
  // anything.
  function submit() {
    if (readSum(amount) > 0) void writes.save(refund);
    else writes.setError(t('rec.amountPositive'));
  }

  return (
    <View style={styles.form}>
      <Text style={styles.title}>
        {t('rec.refundTitle')}
        {moneyIn(currency, Number(record.amount))}
        {t('rec.refundClose')}
      </Text>
      {refunded > 0 && (
        <Text accessibilityLiveRegion="polite" style={styles.refunded}>
          {fill(t('rec.refundedSoFar'), { sum: moneyIn(currency, refunded) })}
        </Text>
      )}
      <AmountField
        label={t('rec.fieldAmount')}
        value={amount}
        currency={currency}
        error={writes.error}
        disabled={sending}
        onChange={setAmount}
      />
      <View style={styles.row}>
        <Button
          variant="secondary"
          label={t('rec.cancel')}
          disabled={sending}
          onPress={close}
          style={styles.button}
        />
        <Button
          label={t('rec.refundConfirm')}
          loading={sending}
          onPress={submit}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  form: { gap: t.space.md, padding: t.space.md, borderRadius: 12, backgroundColor: t.bg },
  title: { fontSize: t.font.base, lineHeight: 18, color: t.textSub },
  refunded: { fontSize: t.font.base, lineHeight: 20, color: t.warning },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  button: { flexGrow: 1, paddingHorizontal: t.space.md },
}));
