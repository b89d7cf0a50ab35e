/*
 * Shows the account report for one kind of question; on the way to the accounts it closes the
 * result first and opens the sheet 250 ms later.
 */
import { AccountReportCard } from '../../answers/account/AccountReportCard';
import type { AccountAsk } from '../../understand/accountAsk';
import { useShell } from '../shell/ShellContext';

/** What is left in the accounts. */
export function AccountAnswer({ kind }: { kind: AccountAsk }) {
  const shell = useShell();
  return (
    <AccountReportCard
      kind={kind}
      onOpenAccounts={() => {
        shell.result.close();
        shell.later(250, () => shell.navigation.openSheet('accounts'));
      }}
      onClose={shell.result.close}
      onUnauthorized={shell.onUnauthorized}
    />
  );
}
