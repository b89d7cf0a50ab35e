/*
 * Lets the user charge a card, repay it, edit it or delete it, one mode at a time. Chips switch
 * the mode, the mode decides which fields are shown, and the shared foot gets its label and action
 * from a table under the same mode. Charging and repaying share one form, editing has its own.
 * Nothing is sent from here: checked values go to the callbacks, and the writes object passed in
 * tells when a request is running and the controls must rest.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ToldMoney } from '../../../contract/intent';
import type { Account, Category } from '../../../contract/ledger';
import type { CardChanges, CreditCard } from '../../../contract/money';
import { type DayOption, dayStr, graceDays } from '../../core/dates';
import { readSum } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BookedAfterAll } from '../../ledger/BookedAfterAll';
import { categoryText } from '../../ledger/categoryText';
import { Button } from '../../ui/kit/Button';
import { Chip } from '../../ui/kit/Chip';
import { ConfirmBar } from '../../ui/kit/ConfirmBar';
import { DangerAction } from '../../ui/kit/DangerAction';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { Notices } from '../../ui/listing/Notices';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import { PaidDay } from '../PaidDay';
import { CardInputs } from './CardInputs';
import { changesOf, fieldsOf } from './cardForm';
import { actionOn } from './service';

/** What is done with a card; "none" only shows what could be. */
export type Mode = 'none' | 'consume' | 'repay' | 'edit';

/**
 * What a charge and a repayment have in common; the callbacks add a category to the one and an
 * account to the other.
 */
interface Payment {
  amount: number;
  record_date: string;
}

interface CardDetailProps {
  card: CreditCard;
  /**
   * Read once as the first mode; a later change of this prop doesn't switch a detail that is
   * already mounted.
   */
  start: Mode;
  /** What was said to be repaid, and from which account. */
  told: ToldMoney | null | undefined;
  categories: readonly Category[];
  accounts: readonly Account[];
  writes: SheetWrites;
  onClose: () => void;
  /**
   * The category is null when none was chosen, which is allowed; the amount has passed the form's
   * check and is above 0.
   */
  onConsume: (charge: Payment & { category_id: number | null }) => void;
  onRepay: (payment: Payment & { account_id: number | null }) => void;
  onEdit: (changes: CardChanges) => void;
  /**
   * Called from the confirm bar, after the user has answered the question.
   */
  onDelete: () => void;
}

/**
 * Shared by charging and repaying, so an amount or a day entered in one mode is still there after
 * switching to the other.
 */
interface Fields {
  amount: string;
  /**
   * Kept as days before today and turned into a date at the moment of saving.
   */
  daysBack: DayOption['offset'];
  categoryId: number | null;
  accountId: number | null;
}

/** Charges a card, repays it, changes it or takes it away. */
export function CardDetail(props: CardDetailProps) {
  const { card, categories, accounts, writes } = props;
  const t = useT();
  const [mode, setMode] = useState(props.start);
  // While the question about deleting is open, it replaces the delete link and the foot is hidden,
  // so saving and deleting aren't offered together.
  const [asking, setAsking] = useState(false);
  // A told amount that is missing, null or 0 leaves the field empty. The check relies on NaN
  // failing the comparison, so text that is no amount gets the same message as 0.
  const form = useForm<Fields>(
    {
      amount: props.told?.amount ? String(props.told.amount) : '',
      daysBack: 0,
      categoryId: null,
      accountId: props.told?.account_id ?? null,
    },
    ({ amount }) => ({ amount: readSum(amount) > 0 ? undefined : 'sh.common.positiveAmount' }),
  );
  // A form of its own, so that half-made edits survive a look at another mode and don't mix with
  // an amount being paid.
  const edited = useForm(() => fieldsOf(card));
  const { amount, daysBack, categoryId, accountId } = form.fields;
  const disabled = writes.busy;
  // Null when no grace period can be told from the two days; the line about it is then left out.
  const grace = graceDays(card.bill_day, card.repay_day);

  // The one way to send a payment: if the check fails, send isn't called. Both modes pass through
  // here, so both read the amount and the day in the same way.
  function pay(send: (payment: Payment) => void) {
    if (form.check()) send({ amount: readSum(amount), record_date: dayStr(daysBack) });
  }

  // Has an entry for every mode but "none". The foot is rendered only outside "none", which is
  // what makes the lookup by mode valid.
  const saves = {
    consume: {
      save: t('sh.card.consumeBtn'),
      onSave: () => pay((paid) => props.onConsume({ ...paid, category_id: categoryId })),
    },
    repay: {
      save: t('sh.card.repayBtn'),
      onSave: () => pay((paid) => props.onRepay({ ...paid, account_id: accountId })),
    },
    edit: { save: t('sh.card.save'), onSave: () => props.onEdit(changesOf(edited.fields)) },
  };

  // Both payment modes use the same day and differ just in the label, so picking yesterday for a
  // charge also holds for a repayment.
  const day = (label: string) => (
    <PaidDay
      label={label}
      value={daysBack}
      onChange={(days) => form.change({ daysBack: days })}
      disabled={disabled}
    />
  );

  // The error goes to the notices while no mode is open, since there is no foot then; otherwise
  // the foot receives the same writes. The key on BookedAfterAll mounts it anew when the mode
  // changes, as charges and repayments are separate actions. Pressing the active chip returns to
  // "none", and pressing a chosen category or account clears it to null. The button for the full
  // amount fills in the whole balance, not the amount due, and the one for the minimum is missing
  // when the card has none.
  return (
    <>
      <Notices tip={writes.tip} error={mode === 'none' ? writes.error : ''} />
      {(mode === 'consume' || mode === 'repay') && (
        <BookedAfterAll key={mode} action={actionOn(card.id, mode)} />
      )}
      <View style={styles.row}>
        {(
          [
            ['consume', 'sh.card.tabConsume'],
            ['repay', 'sh.card.tabRepay'],
            ['edit', 'sh.card.tabEdit'],
          ] as const
        ).map(([key, label]) => (
          <Chip
            key={key}
            label={t(label)}
            on={mode === key}
            disabled={disabled}
            onPress={() => setMode(mode === key ? 'none' : key)}
          />
        ))}
      </View>
      {mode === 'consume' && (
        <>
          <FormField
            {...form.text('amount')}
            label={t('sh.card.consumedAmount')}
            placeholder={t('sh.card.amountPlaceholder300')}
            unit={t('sh.common.yuan')}
            kind="number"
            editable={!disabled}
          />
          {categories.length > 0 && (
            <ChipField
              label={t('sh.card.categoryLabel')}
              choices={categories.map(({ id, name }) => ({ value: id, label: categoryText(name) }))}
              value={categoryId}
              onChange={(id) => form.change({ categoryId: id === categoryId ? null : id })}
              disabled={disabled}
            />
          )}
          {day(t('sh.card.consumeDate'))}
          {grace !== null && (
            <Text style={textStyles.text}>
              {t('sh.card.gracePre') + grace + t('sh.card.gracePost', grace)}
            </Text>
          )}
        </>
      )}
      {mode === 'repay' && (
        <>
          <View style={styles.amount}>
            <FormField
              {...form.text('amount')}
              label={t('sh.card.repayAmount')}
              placeholder={t('sh.card.amountPlaceholder1000')}
              unit={t('sh.common.yuan')}
              kind="number"
              editable={!disabled}
            />
            <View style={styles.row}>
              {card.min_payment !== null && (
                <Button
                  size="sm"
                  variant="secondary"
                  label={t('sh.card.min')}
                  disabled={disabled}
                  onPress={() => form.change({ amount: String(card.min_payment) })}
                />
              )}
              <Button
                size="sm"
                variant="secondary"
                label={t('sh.card.full')}
                disabled={disabled}
                onPress={() => form.change({ amount: String(card.current_balance) })}
              />
            </View>
          </View>
          {accounts.length > 0 ? (
            <ChipField
              label={t('sh.card.fromAccount')}
              choices={accounts.map(({ id, name }) => ({ value: id, label: name }))}
              value={accountId}
              onChange={(id) => form.change({ accountId: id === accountId ? null : id })}
              disabled={disabled}
            />
          ) : (
            <View>
              <Text style={textStyles.text}>{t('sh.card.fromAccount')}</Text>
              <Text style={textStyles.text}>{t('sh.card.noAccounts')}</Text>
            </View>
          )}
          {day(t('sh.card.repayDate'))}
        </>
      )}
      {mode === 'edit' && <CardInputs form={edited} editable={!disabled} />}
      {asking ? (
        <ConfirmBar
          text={t('sh.card.deleteAsk')}
          confirmLabel={t('sh.common.confirmDelete')}
          busy={disabled}
          onCancel={() => setAsking(false)}
          onConfirm={props.onDelete}
        />
      ) : (
        <DangerAction
          label={t('sh.card.deleteLink')}
          disabled={disabled}
          onPress={() => setAsking(true)}
        />
      )}
      {mode !== 'none' && !asking && (
        <FormFoot
          {...saves[mode]}
          writes={writes}
          cancel={t('ms.kit.cancel')}
          onCancel={props.onClose}
        />
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  amount: { gap: t.space.sm },
}));
