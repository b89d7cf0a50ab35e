/*
 * Draws the receipt of an entry that the server has, either as recorded or as waiting for another
 * member's consent. For a recorded entry without an account it can also host the setup card: a
 * pick there goes through payFrom, which writes the account to the stored entry, and
 * onAccountAsked reports the outcome to the owner. The draft stays as it was recorded, so the
 * picked account lives in local state. The balance line waits until the owner stops asking, then
 * reads that state.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Account, Book } from '../../../contract/ledger';
import { dayText } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import type { DefaultAccount } from '../../ledger/accounts';
import { categoryText } from '../../ledger/categoryText';
import { phraseLabel } from '../../ledger/phraseLabel';
import { updateRecord } from '../../ledger/records';
import { Rise } from '../../ui/kit/Rise';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { IcSub } from '../kit/IcSub';
import { Seal } from '../kit/Seal';
import { AccountSetupCard } from './AccountSetupCard';
import { AmountLine } from './AmountLine';
import { BalanceChange } from './BalanceChange';
import { styles } from './styles';
import type { Receipt } from './useRecordCard';

interface StoredReceiptProps {
  /**
   * The owner draws a queued entry with another component, so a receipt that comes here has a
   * server id to update.
   */
  receipt: Extract<Receipt, { end: 'stored' }>;
  book: Book;
  sentence: string;
  /** So many more entries follow. */
  more: number;
  /** Offers to choose the account that the user mostly pays from. */
  askAccount: boolean;
  /** Those of the family. */
  accounts: readonly Account[];
  onAccountAsked: (account: DefaultAccount | null) => void;
  onAgain: () => void;
  onClose: () => void;
  /**
   * When it is left out, a pending receipt has the closing button alone, which then becomes the
   * primary one.
   */
  onGoPending?: () => void;
  onUnauthorized: () => void;
}

/** Says what was recorded or that another member has to agree first. */
export function StoredReceipt(props: StoredReceiptProps) {
  const { receipt, more, onGoPending } = props;
  const { draft, pending, categoryName, learned } = receipt;
  const t = useT();
  // Stays undefined for an entry paid with a card, as its draft carries card_id instead; such a
  // receipt shows no balance change.
  const [accountId, setAccountId] = useState(draft.account_id);
  // The latest pick, kept apart from accountId because it is set before the server has answered.
  const [named, setNamed] = useState<DefaultAccount | null>(null);

  // Read from the draft and not from accountId, so a successful pick doesn't end the asking: the
  // setup card stays until the owner sets askAccount to false. A credit card counts as paid too.
  const isPaid = draft.account_id !== undefined || draft.card_id !== undefined;
  const asking = props.askAccount && !pending && !isPaid;
  // Leaving steps back while the user is asked what is left in the account.
  const leave = asking && accountId !== undefined ? 'sec' : 'pri';
  const day = ` · ${t('cf.record.recordedOn')} ${dayText(draft.record_date)}`;

  async function payFrom(account: DefaultAccount) {
    // Set before the request, so that going on to another entry while it runs, or after it failed,
    // still reports the pick.
    setNamed(account);
    const { id } = account;
    const { type, amount, record_date, category_id, remark } = draft;
    // The other values repeat the draft unchanged; account_id is the one that is new.
    const changes = { type, amount, record_date, category_id, remark, account_id: id };
    try {
      await updateRecord(receipt.id, changes, ['account_id']);
      // Reached when the update went through; otherwise accountId stays undefined, so no balance
      // line follows and the closing button keeps its weight.
      setAccountId(id);
    } catch {
      // The entry stands without an account, and the receipt claims no other.
    }
  }

  function again() {
    // Whoever goes on without a word on the balance has chosen the account all the same.
    if (asking && named) props.onAccountAsked(named);
    // Comes last, since the owner answers it by starting another entry and turning to the edit
    // view.
    props.onAgain();
  }

  return (
    <>
      <View style={cardStyles.head}>
        <IcHeader icon="goal">{t('cf.record.headerThis')}</IcHeader>
        <Seal
          text={t(pending ? 'cf.record.sealPending' : 'cf.record.sealDone')}
          tone={pending ? 'pending' : 'done'}
        />
      </View>
      <View>
        <AmountLine value={draft.amount} currency={draft.currency} />
        <View style={styles.outcome}>
          <View style={styles.lines}>
            {pending ? (
              <IcSub>{t('cf.record.pendingSub')}</IcSub>
            ) : (
              <IcSub>
                <Text style={styles.category}>
                  {categoryText(categoryName) ||
                    t(draft.type === 'income' ? 'cf.record.income' : 'cf.record.expense')}
                </Text>
                {day}
                {props.book === 'shop' && t('cf.record.shopSuffix')}
              </IcSub>
            )}
            {learned && (
              <Text style={cardStyles.note}>
                {fill(t('cf.record.learnedLine'), {
                  p: phraseLabel(props.sentence.trim()),
                  c: categoryText(learned),
                })}
              </Text>
            )}
            {accountId !== undefined && !pending && !asking && (
              <BalanceChange accountId={accountId} draft={draft} book={props.book} />
            )}
          </View>
          {receipt.proud && <PemmoSvg size={64} state="proud" dropShadow={false} />}
        </View>
      </View>
      {asking && (
        // It comes where the entry has just been confirmed, so gently, while the card grows.
        <Rise>
          <AccountSetupCard
            accounts={props.accounts}
            type={draft.type}
            onPick={payFrom}
            onDone={props.onAccountAsked}
            onUnauthorized={props.onUnauthorized}
          />
        </Rise>
      )}
      <View style={cardStyles.actions}>
        {pending ? (
          <>
            {onGoPending && (
              <IcAct variant="pri" onPress={onGoPending}>
                {t('cf.record.pendingGo')}
              </IcAct>
            )}
            <IcAct variant={onGoPending ? 'sec' : 'pri'} onPress={props.onClose}>
              {t(more > 0 ? 'cf.record.next' : 'cf.record.ok')}
            </IcAct>
          </>
        ) : (
          <>
            <IcAct variant="sec" onPress={again}>
              {t('cf.record.again')}
            </IcAct>
            <IcAct variant={leave} onPress={props.onClose}>
              {t(more > 0 ? 'cf.record.next' : 'cf.record.ok')}
            </IcAct>
          </>
        )}
      </View>
    </>
  );
}
