/*
 * Lets the user set an account's balance, rename it, make it this phone's default or ask for its
 * deletion. Balance and name are checked in their forms, then sent through `writes.save` together
 * with the value in `seen`, by which a write can be refused if the account has changed meanwhile.
 * The default skips that path: it goes to the phone's own storage and straight into the `standard`
 * reading.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Account } from '../../../contract/ledger';
import { money, readSum } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { unlessNewer } from '../../core/net/unlessNewer';
import type { Reading } from '../../core/net/useRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { DangerAction } from '../../ui/kit/DangerAction';
import { FormField } from '../../ui/kit/FormField';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import {
  clearDefaultAccount,
  type DefaultAccount,
  renameAccount,
  saveDefaultAccount,
  setAccountBalance,
} from '../accounts';
import { balanceMistake } from './balanceText';

interface AccountPanelProps {
  account: Account;
  /** What the user said that is in it. */
  balanceTold?: number | null | undefined;
  /**
   * Opens renaming and deleting; the balance and the default can be changed without it.
   */
  isOwner: boolean;
  standard: Reading<DefaultAccount | null>;
  writes: SheetWrites;
  /**
   * Called on the delete action; the panel sends no deletion itself.
   */
  onDelete: () => void;
  /** Something was changed, so the panel closes. */
  onDone: () => void;
}

/** What can be done with an account. */
export function AccountPanel(props: AccountPanelProps) {
  const { account, balanceTold, isOwner, standard, writes, onDelete, onDone } = props;
  const t = useT();
  const online = useOnline();
  // A told balance goes before the stored one. Because of `??` a told 0 counts: with 250 in the
  // account the field starts at "0", and only null or undefined brings "250".
  const balance = useForm({ text: String(balanceTold ?? Number(account.balance)) }, ({ text }) => ({
    text: balanceMistake(text),
  }));
  const name = useForm({ text: account.name }, ({ text }) =>
    text.trim() ? {} : { text: 'sh.acc.nameRequired' },
  );
  // The list behind the panel is read again and again; the user decides by what stood here.
  const [seen, setSeen] = useState(account);
  // False as long as the reading has no data, so the button then offers to set the default.
  const isStandard = standard.data?.id === account.id;

  function saveBalance() {
    if (!balance.check()) return;
    void writes.save(
      async () => {
        const sum = readSum(balance.fields.text);
        // The guard is `seen.balance`, not `account.balance`. If the panel opened at 100 and the
        // list has since read 80, 100 is still sent as the balance the user decided by.
        const written = await unlessNewer(
          () => setAccountBalance(account.id, sum, Number(seen.balance)),
          setSeen,
        );
        // Reached only if the write didn't throw, so after a failure the panel stays open with the
        // typed text.
        onDone();
        // The message shows the balance from the answer, not the typed one.
        return money(Number(written.balance));
      },
      (sum) => t('sh.acc.balanceSetPre') + sum + t('sh.acc.balanceSetPost'),
    );
  }

  function saveName() {
    if (!name.check()) return;
    void writes.save(async () => {
      // Trimmed here as in the check, so outer spaces are never sent.
      const text = name.fields.text.trim();
      await unlessNewer(() => renameAccount(account.id, text, seen.name), setSeen);
      onDone();
    }, t('sh.common.editOk'));
  }

  /** It is this phone's alone, so it works without a connection. */
  function flipStandard() {
    const { id } = account;
    void (isStandard ? clearDefaultAccount() : saveDefaultAccount(account));
    // Changes the reading at once, without waiting for storage. `isStandard` keeps its value from
    // before the tap, so the message below still picks the right wording.
    standard.change(() => (isStandard ? null : { id, name: account.name }));
    const text = isStandard
      ? t('sh.acc.defaultCleared')
      : t('sh.acc.defaultSetPre') + account.name + t('sh.acc.defaultSetPost');
    writes.setTip({ text, refused: false });
  }

  return (
    <>
      <View style={styles.part}>
        <FormField
          {...balance.text('text')}
          label={t('sh.acc.balanceAction')}
          kind="number"
          unit={t('sh.common.yuan')}
          placeholder="0.00"
          editable={!writes.busy}
        />
        <Button
          block
          label={t('sh.acc.balanceAction')}
          loading={writes.busy}
          disabled={!online}
          onPress={saveBalance}
        />
      </View>
      {isOwner && (
        <View style={styles.part}>
          <FormField
            {...name.text('text')}
            label={t('sh.acc.renameAction')}
            maxLength={20}
            editable={!writes.busy}
          />
          <Button
            block
            variant="secondary"
            label={t('sh.acc.renameAction')}
            disabled={writes.busy || !online}
            onPress={saveName}
          />
        </View>
      )}
      <View style={styles.standard}>
        <View style={styles.texts}>
          <Text style={styles.label}>{t('sh.acc.defaultLabel')}</Text>
          <Text style={textStyles.text}>{t('sh.acc.defaultNote')}</Text>
        </View>
        <Button
          variant="ghost"
          size="sm"
          flush="right"
          label={t(isStandard ? 'sh.acc.clearDefaultAction' : 'sh.acc.setDefaultAction')}
          disabled={writes.busy}
          onPress={flipStandard}
        />
      </View>
      {writes.error ? <Banner tone="danger" text={writes.error} /> : null}
      {isOwner && (
        <DangerAction label={t('sh.acc.deleteLink')} disabled={writes.busy} onPress={onDelete} />
      )}
    </>
  );
}

/**
 * `flexBasis` with `flexWrap` moves the button below the texts when the row is too narrow for
 * both.
 */
const styles = themedStyles((t) => ({
  part: { gap: t.space.sm },
  standard: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 180, gap: 2 },
  label: { fontSize: t.font.md, color: t.text },
}));
