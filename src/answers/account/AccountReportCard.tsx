/*
 * Lists the accounts with their balances, in answer to a question about money or credit. Two reads
 * run side by side: the accounts, which the card reports on, and a dictionary that only helps to
 * name their types. Spinner, error, empty text and lines are separate conditions and not one
 * choice, so an error can stand above accounts that are already there. The parent handles closing,
 * opening the accounts and a lost login.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import type { Account, AccountDict } from '../../../contract/ledger';
import { money } from '../../core/money';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { fetchAccounts } from '../../ledger/accounts';
import { fetchDict, typeLabel } from '../../ledger/accountTypes';
import { brandKeyOf } from '../../ledger/brands';
import { AccountBrandIcon } from '../../ledger/icons/AccountBrandIcon';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { ErrLine } from '../../ui/page/ErrLine';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { IcAct } from '../kit/IcAct';

/**
 * The kind changes only the title; the accounts, the note and the buttons are the same for both.
 */
interface AccountReportCardProps {
  /** Asked for balances, or for limits and bills, which the ledger doesn't know. */
  kind: 'accounts' | 'credit';
  onOpenAccounts: () => void;
  onClose: () => void;
  onUnauthorized: () => void;
}

/** Answers what is left in the accounts. */
export function AccountReportCard(props: AccountReportCardProps) {
  const { kind, onOpenAccounts, onClose, onUnauthorized } = props;
  const t = useT();
  // The spinner needs loading without accounts, so a reload doesn't put it above a list that is
  // shown.
  const { data: accounts, error, loading, reload } = useRead(fetchAccounts, { onUnauthorized });
  // The lines don't wait for this: dict is undefined until it arrives, and they are drawn again
  // with it then. Its failure isn't shown, as the balances are still good without it.
  const { data: dict } = useRead(fetchDict);
  // Whether there is an icon column is decided over all the accounts: one name with a known brand
  // gives each line the column, so that the names stay aligned, and with none the column is
  // dropped everywhere.
  return (
    <Card padding="lg" style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {t(kind === 'credit' ? 'acctrep.creditTitle' : 'acctrep.title')}
      </Text>
      <Text style={textStyles.text}>{t('acctrep.note')}</Text>
      {loading && !accounts && <ActivityIndicator color={tokens.primary} />}
      {error && <ErrLine text={messageOf(error, t('acctrep.loadFailed'))} onRetry={reload} />}
      {accounts?.length === 0 && <Text style={textStyles.text}>{t('acctrep.empty')}</Text>}
      {accounts?.map((account) => (
        <AccountLine
          key={account.id}
          account={account}
          dict={dict}
          iconless={!accounts.some(({ name }) => brandKeyOf(name))}
        />
      ))}
      <View style={styles.actions}>
        <IcAct variant="sec" onPress={onClose}>
          {t('acctrep.close')}
        </IcAct>
        <IcAct variant="pri" onPress={onOpenAccounts}>
          {t('acctrep.open')}
        </IcAct>
      </View>
    </Card>
  );
}

/**
 * What one line needs, with the choice about icons already made for the whole list.
 */
interface AccountLineProps {
  account: Account;
  dict: AccountDict | undefined;
  /** No account has a badge, so the names need no room for one. */
  iconless: boolean;
}

/**
 * One account: its name, its type with a mark if it's private, and its balance.
 */
function AccountLine({ account, dict, iconless }: AccountLineProps) {
  const t = useT();
  const { name, type, visibility, balance } = account;
  // The brand is found from the account's name, not its type. An account without a known brand
  // still takes up the icon's width when others have one.
  return (
    <View style={styles.line}>
      {!iconless && (
        <View style={styles.icon}>
          <AccountBrandIcon brand={brandKeyOf(name)} size={32} />
        </View>
      )}
      <View style={styles.texts}>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.type}>
          {typeLabel(type, dict) + (visibility === 'private' ? t('acctrep.private') : '')}
        </Text>
      </View>
      <Text style={styles.balance}>{money(Number(balance))}</Text>
    </View>
  );
}

/**
 * A line may wrap: the texts start from a width of 96, and if a long balance doesn't fit beside
 * them it moves to the next row, where marginLeft auto keeps it at the right.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  title: { fontSize: t.font.lg, lineHeight: 24, fontWeight: t.weight.semibold, color: t.text },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.md },
  icon: { width: 32 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 96, gap: 1 },
  name: { fontSize: t.font.md, lineHeight: 20, color: t.text },
  type: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
  balance: {
    marginLeft: 'auto',
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  actions: { flexDirection: 'row', gap: t.space.sm },
}));
