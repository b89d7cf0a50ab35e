import { useState } from 'react';
import type { Book } from '../../../contract/ledger';
import type { FamilyMember } from '../../../contract/people';
import type { PaidFrom } from '../../ledger/accounts';
import { TurningCard } from '../kit/TurningCard';
import { ConfirmView } from './ConfirmView';
import { EditView } from './EditView';
import { QueuedReceipt } from './QueuedReceipt';
import type { RecordCardInitial } from './recordForm';
import { StoredReceipt } from './StoredReceipt';
import { useRecordCard } from './useRecordCard';

export interface RecordConfirmCardProps {
  /** Read once: another entry to confirm is another card. */
  initial: RecordCardInitial;
  /** The book that it belongs to; the open one when left out. */
  book?: Book;
  members?: readonly FamilyMember[];
  /** The sentence that the entry comes from. */
  sourceText?: string;
  /** What the sentence asked for besides. */
  secondary?: { text: string } | null;
  /** So many more entries of the same sentence follow, each on a card of its own. */
  more?: number;
  accountHint?: string | null;
  /** What the words of the entry fit, where a credit card is among it. */
  paidWith?: readonly PaidFrom[];
  /** The key of the user action that made the card. */
  clientKey?: string;
  /** The family has taught this sentence. */
  fromMemory?: boolean;
  /** Stands in place of the sentence as the remark of the entry. */
  initialRemark?: string;
  /** The entry is safe, on the server or on the phone; its receipt follows. */
  onStored?: () => void;
  /**
   * The server has the entry, `amount` in yuan; `learned` names the category that the sentence now
   * stands for.
   */
  onSaved: (saved: { id: number; pending: boolean; amount: number; learned?: string }) => void;
  onCancel: () => void;
  /** The money only moved between the user's own accounts, so nothing is recorded. */
  onMoved?: () => void;
  onUnauthorized: () => void;
  onGoPending?: () => void;
  onGoAccounts?: () => void;
}

/** Shows an entry before it is recorded, lets the user change it, records it, and becomes its receipt. */
export function RecordConfirmCard(props: RecordConfirmCardProps) {
  const card = useRecordCard(props);
  const [editing, setEditing] = useState(false);
  const { receipt } = card;
  const { more = 0 } = props;
  const others = (props.members ?? []).filter(({ isSelf }) => !isSelf);

  function again() {
    card.again();
    setEditing(true);
  }

  return (
    <TurningCard view={receipt ? 'receipt' : editing ? 'fields' : 'glance'} part={card.askAccount}>
      {receipt?.end === 'queued' ? (
        <QueuedReceipt receipt={receipt} more={more} onClose={props.onCancel} />
      ) : receipt ? (
        <StoredReceipt
          receipt={receipt}
          book={card.book}
          sentence={props.sourceText ?? ''}
          more={more}
          askAccount={card.askAccount}
          accounts={card.accountList.data ?? []}
          onAccountAsked={card.accountAsked}
          onAgain={again}
          onClose={props.onCancel}
          onGoPending={props.onGoPending}
          onUnauthorized={props.onUnauthorized}
        />
      ) : editing ? (
        <EditView
          card={card}
          others={others}
          onBack={() => setEditing(false)}
          onGoAccounts={props.onGoAccounts}
        />
      ) : (
        <ConfirmView
          card={card}
          others={others}
          more={more}
          onCancel={props.onCancel}
          onEdit={() => setEditing(true)}
          onMoved={props.onMoved}
        />
      )}
    </TurningCard>
  );
}
