/*
 * Reads the accounts and lists each one's name with its balance. The reading goes to Answered,
 * which hands the loaded list to the render function; that function picks between an empty notice
 * and the rows. Text and styles come from the translation and theme helpers, so the card keeps no
 * state of its own.
 */
import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { fetchAccounts } from '../../ledger/accounts';
import { themedStyles } from '../../ui/theme/tokens';
import { AnswerCard } from '../kit/AnswerCard';
import { Answered } from '../kit/Answered';
import { PemmoEmpty } from '../kit/PemmoEmpty';

/** What lies in each account. */
export function BalanceCard({ onUnauthorized }: { onUnauthorized: () => void }) {
  const t = useT();
  // No inputs are given, since the question has no parameters. Balances pass through Number()
  // below because money is given a number.
  const accounts = useRead(fetchAccounts, { onUnauthorized });
  return (
    <AnswerCard kind="balance" icon="wallet" title={t('ms.card.balanceHeader')}>
      <Answered reading={accounts}>
        {(list) =>
          list.length === 0 ? (
            <PemmoEmpty text={t('ms.card.balanceEmpty')} />
          ) : (
            list.map(({ id, name, balance }) => (
              <View key={id} style={styles.row}>
                <Text style={styles.name}>{name}</Text>
                <Text style={styles.balance}>{money(Number(balance))}</Text>
              </View>
            ))
          )
        }
      </Answered>
    </AnswerCard>
  );
}

/**
 * A long name shrinks first; if name and balance still don't fit, the row wraps, and the auto
 * margin keeps the balance at the right.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.md },
  name: { flexGrow: 1, flexShrink: 1, fontSize: t.font.md, lineHeight: 22, color: t.text },
  balance: {
    marginLeft: 'auto',
    fontSize: t.font.md,
    lineHeight: 22,
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
}));
