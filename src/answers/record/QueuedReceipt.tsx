/*
 * Shows the receipt of an entry that is still in the queue: its amount, an offline seal, the
 * reason for the wait and one button, which calls onClose whether or not more entries follow.
 */
import { View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { IcSub } from '../kit/IcSub';
import { Seal } from '../kit/Seal';
import { AmountLine } from './AmountLine';
import type { Receipt } from './useRecordCard';

interface QueuedReceiptProps {
  /**
   * Extract narrows the union to its queued member, so draft and byServer can be read without
   * checking the end first.
   */
  receipt: Extract<Receipt, { end: 'queued' }>;
  /** So many more entries follow. */
  more: number;
  onClose: () => void;
}

/** Says that the entry waits on the phone. */
export function QueuedReceipt({ receipt, more, onClose }: QueuedReceiptProps) {
  const t = useT();
  // byServer tells a server in trouble from a missing connection, and so chooses which of the two
  // the text says the entry is waiting for.
  const { draft, byServer } = receipt;
  return (
    <>
      <View style={cardStyles.head}>
        <IcHeader icon="goal">{t('cf.record.headerThis')}</IcHeader>
        <Seal text={t('cf.record.sealOffline')} tone="offline" />
      </View>
      <View>
        <AmountLine value={draft.amount} currency={draft.currency} />
        <IcSub>{t(byServer ? 'cf.record.serverSub' : 'cf.record.offlineSub')}</IcSub>
      </View>
      <View style={cardStyles.actions}>
        <IcAct variant="pri" onPress={onClose}>
          {t(more > 0 ? 'cf.record.next' : 'cf.record.ok')}
        </IcAct>
      </View>
    </>
  );
}
