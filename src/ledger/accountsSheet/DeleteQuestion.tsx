/*
 * Deletes an account once its question is confirmed, and clears the phone's default if that was
 * the same account. The question is open just as long as an account is passed in, so closing it is
 * up to the caller, through onCancel or onDone.
 */
import type { Account } from '../../../contract/ledger';
import { useOnline } from '../../core/net/connection';
import type { Reading } from '../../core/net/useRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { AskPaper } from '../../ui/listing/AskPaper';
import { clearDefaultAccount, type DefaultAccount, deleteAccount } from '../accounts';

interface DeleteQuestionProps {
  /** The account that is to go; the question is closed without one. */
  account: Account | undefined;
  standard: Reading<DefaultAccount | null>;
  writes: SheetWrites;
  onCancel: () => void;
  onDone: () => void;
}

/** Asks before an account is deleted. */
export function DeleteQuestion(props: DeleteQuestionProps) {
  const { account, standard, writes, onCancel, onDone } = props;
  const t = useT();
  const online = useOnline();

  function remove({ id }: Account) {
    // Nothing is sent without a connection: the question closes first, and the tip then tells why.
    if (!online) {
      onCancel();
      return writes.setTip({ text: t('sh.acc.offline'), refused: true });
    }
    // Settled before the request, because it decides both whether the default is cleared and which
    // message is handed to save.
    const wasStandard = standard.data?.id === id;
    void writes.save(
      async () => {
        // The server goes first: if this throws, the default is kept and the question stays open.
        await deleteAccount(id);
        if (wasStandard) {
          await clearDefaultAccount();
          standard.change(() => null);
        }
        onDone();
      },
      t(wasStandard ? 'sh.acc.deletedDefault' : 'sh.acc.deleted'),
    );
  }

  return (
    <AskPaper
      question={
        account && {
          title: fill(t('sh.acc.delTitle'), { x: account.name }),
          body: t('sh.acc.delExplain'),
          cancel: t('sh.acc.delCancel'),
          save: t('sh.acc.delConfirm'),
          saving: t('sh.acc.delBusy'),
          onSave: () => remove(account),
        }
      }
      writes={writes}
      onCancel={onCancel}
    />
  );
}
