/*
 * Lets the user pick a default account from chips, and asks for a balance when the pick had to be
 * created. A tap runs through the write wrapper, which supplies the busy flag and the error text,
 * then saves the default and tells the parent through onPick. An account that exists ends the card
 * at once through onDone. A new one is kept in created, which swaps the chips for the balance
 * field, and onDone waits until the balance is saved, left blank or skipped.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { Account, EntryType } from '../../../contract/ledger';
import { useWrites } from '../../core/net/useWrites';
import type { Entry } from '../../i18n/dictionary';
import { textOf, useT } from '../../i18n/i18n';
import {
  createAccount,
  type DefaultAccount,
  fetchAccounts,
  markAccountAsked,
  saveDefaultAccount,
  setAccountBalance,
} from '../../ledger/accounts';
import { accountTypeOf } from '../../ledger/brands';
import { styles as fields } from '../../ledger/entryForm/styles';
import { Button } from '../../ui/kit/Button';
import { Input } from '../../ui/kit/Input';
import { useKeptFocus } from '../../ui/kit/layerFocus';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';

const PRESETS: Entry[] = [
  ['微信', 'WeChat Pay'],
  ['支付宝', 'Alipay'],
  ['储蓄卡', 'Debit card'],
  ['现金', 'Cash'],
];

/** Accounts of both languages count, as the family may speak both. */
const isPreset = (preset: Entry) => (account: Account) => preset.includes(account.name);

interface AccountSetupCardProps {
  /** Those that the family has; the usual ones are offered beside them. */
  accounts: readonly Account[];
  /**
   * Decides only the wording of the question; the choices are the same for income and expense.
   */
  type: EntryType;
  /** Has the entry paid from the account that the user names, before they are asked what is left in it. */
  onPick: (account: DefaultAccount) => Promise<void>;
  /** Receives the account that is the default from now on, null when the user chose none. */
  onDone: (account: DefaultAccount | null) => void;
  onUnauthorized: () => void;
}

/** Asks which account the user mostly pays from and, for one that is new, how much is in it. */
export function AccountSetupCard(props: AccountSetupCardProps) {
  const { accounts, type, onPick, onDone, onUnauthorized } = props;
  const t = useT();
  // Null while the chips are shown. Once set, the account exists and is already the default, so
  // only its balance is still open.
  const [created, setCreated] = useState<DefaultAccount | null>(null);
  // Key of the chip tapped last. It has a meaning only while busy, and is not reset afterwards.
  const [picked, setPicked] = useState('');
  const { busy, note: error, setNote: setError, write } = useWrites({ onUnauthorized });

  const place = useKeptFocus(created);
  const question =
    type === 'income'
      ? { title: 'ms.acct.titleIn', sub: 'ms.acct.subIn' }
      : { title: 'ms.acct.title', sub: 'ms.acct.sub' };

  // Shared by both ways of picking. The default is saved first, so if that fails the entry is not
  // touched.
  async function take({ id, name }: DefaultAccount) {
    // Whoever leaves without a word on the balance has chosen all the same.
    await saveDefaultAccount({ id, name });
    await onPick({ id, name });
  }

  async function pick(account: DefaultAccount) {
    await take(account);
    onDone({ id: account.id, name: account.name });
  }

  // Reads the accounts afresh, as the accounts prop may be out of date. If the family now has
  // "Cash", the preset 现金/Cash picks that one and no second account is created.
  async function pickPreset(preset: Entry) {
    // Somebody may have set it up meanwhile.
    const existing = (await fetchAccounts()).find(isPreset(preset));
    if (existing) return pick(existing);
    const name = textOf(preset);
    // The account gets its name in the user's language, and its type is derived from that same
    // name.
    const { id } = await createAccount({ name, type: accountTypeOf(name) });
    await take({ id, name });
    // Comes last, so the balance is asked only after the default is saved and the entry has its
    // account. If take fails, the chips stay, and another tap can find the account just created
    // through fetchAccounts.
    setCreated({ id, name });
  }

  // The family's own accounts come first, then the presets it lacks under either name. With one
  // account called "Alipay", the preset 支付宝/Alipay drops out and three presets remain. The Chinese
  // name is the key of a preset in both languages.
  const choices = [
    ...accounts.map((account) => ({
      key: String(account.id),
      label: account.name,
      choose: () => pick(account),
    })),
    ...PRESETS.filter((preset) => !accounts.some(isPreset(preset))).map((preset) => ({
      key: preset[0],
      label: textOf(preset),
      choose: () => pickPreset(preset),
    })),
  ];

  async function skip() {
    // After a creation the default is already saved, so skipping gives up only the balance and
    // still reports the account. Without one, the question is marked as asked and the parent gets
    // null.
    if (created) return onDone(created);
    await markAccountAsked();
    onDone(null);
  }

  function saveBalance(account: DefaultAccount, text: string) {
    // Blank input counts as no answer: the card ends with the account and no balance is sent.
    if (!text.trim()) return onDone(account);
    // Drops currency signs, commas and spaces: "¥1,200.50" becomes "1200.50" and then 1200.5. What
    // is left can still be no number, as with "1-2" or "1.2.3", which gives NaN and shows the
    // error without a request.
    const balance = Number(text.replace(/[^\d.-]/g, ''));
    if (!Number.isFinite(balance)) return setError(t('ms.acct.balInvalid'));
    return write(async () => {
      await setAccountBalance(account.id, balance);
      // Stands inside the write, so it is reached only once the balance has been stored; a failure
      // leaves the field open.
      onDone(account);
    }, t('ms.acct.balFailed'));
  }

  return (
    <View ref={place} tabIndex={-1} style={styles.box}>
      <Text style={styles.title}>{t(created ? 'ms.acct.balTitle' : question.title)}</Text>
      <Text style={cardStyles.note}>
        {created ? `${created.name} · ${t('ms.acct.balSub')}` : t(question.sub)}
      </Text>
      {created ? (
        <BalanceRow busy={busy} onSave={(text) => saveBalance(created, text)} />
      ) : (
        <View style={fields.chips}>
          {choices.map(({ key, label, choose }) => {
            // The busy flag is shared by the whole card, so the key is needed to put the spinner
            // in the tapped chip alone. The others are just disabled.
            const isPicking = busy && key === picked;
            return (
              <PressableScale
                key={key}
                accessibilityLabel={label}
                accessibilityState={{ busy: isPicking }}
                disabled={busy}
                onPress={() => {
                  setPicked(key);
                  void write(choose, t('ms.acct.createFailed'));
                }}
                style={[styles.preset, isPicking && styles.picking]}
              >
                {isPicking ? (
                  <ActivityIndicator size={16} color={tokens.primary} />
                ) : (
                  <Text style={styles.presetName}>{label}</Text>
                )}
              </PressableScale>
            );
          })}
        </View>
      )}
      {error ? <Text style={cardStyles.error}>{error}</Text> : null}
      <View style={styles.skip}>
        <IcLink disabled={busy} onPress={skip}>
          {t(created ? 'ms.acct.balSkip' : 'ms.acct.skip')}
        </IcLink>
      </View>
    </View>
  );
}

/**
 * Keeps the typed text to itself and hands it up only on the button, so an error shown by the
 * parent doesn't clear the field.
 */
function BalanceRow({ busy, onSave }: { busy: boolean; onSave: (text: string) => void }) {
  const t = useT();
  const [text, setText] = useState('');
  return (
    <View style={fields.row}>
      <View style={fields.field}>
        <Input
          accessibilityLabel={t('ms.acct.balTitle')}
          autoComplete="off"
          keyboardType="numbers-and-punctuation"
          onChangeText={setText}
          placeholder={t('ms.acct.balPlaceholder')}
          value={text}
        />
      </View>
      <Button label={t('ms.acct.balSave')} loading={busy} onPress={() => onSave(text)} />
    </View>
  );
}

const styles = themedStyles((t) => ({
  box: {
    outlineWidth: 0,
    gap: t.space.sm,
    paddingTop: t.space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
  title: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.text },
  preset: {
    alignItems: 'center',
    justifyContent: 'center',
    // Two in a row.
    flexGrow: 1,
    flexBasis: '40%',
    minWidth: 76,
    minHeight: 38,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 999,
    backgroundColor: t.bg,
  },
  picking: { opacity: t.opacity.disabled },
  presetName: { fontSize: t.font.base, color: t.text },
  skip: { alignSelf: 'flex-start' },
}));
