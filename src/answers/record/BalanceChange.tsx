/*
 * Shows an account's balance before and after an entry, and below it what is left of the month in
 * the entry's book. Only the balance after the entry is read; the one before is worked out
 * backwards from the draft. Until the data is there, or when the account isn't found, nothing is
 * rendered.
 */
import { Text, View } from 'react-native';
import type { Book, RecordDraft } from '../../../contract/ledger';
import { useTotalText } from '../../core/hiddenTotals';
import { worthInYuan } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { fetchAccounts } from '../../ledger/accounts';
import { fetchToday } from '../../ledger/summary';
import { fetchShopMonth } from '../../reports/service';
import { themedStyles } from '../../ui/theme/tokens';

/** What is left of this month in a book. */
const leftOfMonth = async (book: Book) =>
  book === 'shop' ? (await fetchShopMonth()).net : (await fetchToday()).month.balance;

/**
 * Reads both figures in parallel. A failure of the month is turned into undefined and only costs
 * its line, while a failure of the accounts fails the whole read.
 */
async function readBalances(accountId: number, book: Book) {
  const [accounts, month] = await Promise.all([
    fetchAccounts(),
    leftOfMonth(book).catch(() => undefined),
  ]);
  const account = accounts.find(({ id }) => id === accountId);
  // An unknown id gives undefined here, which hides the whole component.
  return account && { ...account, month };
}

interface BalanceChangeProps {
  accountId: number;
  /** The entry that moved the balance. */
  draft: RecordDraft;
  book: Book;
}

/** What an entry has made of the balance of its account, and the balance of the month. */
export function BalanceChange({ accountId, draft, book }: BalanceChangeProps) {
  const t = useT();
  const total = useTotalText();
  const { data } = useRead(() => readBalances(accountId, book), { inputs: String(accountId) });
  if (!data) return null;

  // A draft without a rate counts as yuan, with a rate of 1.
  const { type, amount, fx_rate = 1 } = draft;
  const after = Number(data.balance);
  const worth = worthInYuan(amount, fx_rate);
  // Undoes the entry: with 860 left and an entry worth 140, an expense started from 1000 and an
  // income from 720.
  const before = type === 'expense' ? after + worth : after - worth;
  return (
    <View>
      <Text style={styles.line}>
        {data.name} <Text style={styles.figures}>{total(before)}</Text>
        {' → '}
        <Text style={[styles.figures, styles.now]}>{total(after)}</Text>
      </Text>
      {data.month !== undefined && (
        <Text style={styles.line}>
          {t(book === 'shop' ? 'cf.record.shopMonth' : 'pg.today.balance')}{' '}
          <Text style={styles.figures}>{total(data.month)}</Text>
        </Text>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  line: { fontSize: t.font.sm, lineHeight: 20, color: t.textSub },
  figures: { fontFamily: t.font.mono, fontVariant: ['tabular-nums'] },
  now: { fontWeight: t.weight.medium, color: t.text },
}));
