/*
 * Notes a payment or loan between the user and another member, and which accounts the money leaves
 * and enters. The form starts from the parsed repayment; what that left open, the direction or
 * which of several members of one name, is asked with chips at a glance. Choosing the member also
 * sets the usual accounts of both, which the user can then change through AccountPick. ConfirmCard
 * checks the form and calls store, which sends it all with createRepayment and keeps an id in
 * known for a further try.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ParsedRepayment } from '../../../contract/intent';
import { dayStr } from '../../core/dates';
import { money, readSum } from '../../core/money';
import { unlessNewer } from '../../core/net/unlessNewer';
import { useRead } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { fetchAccounts } from '../../ledger/accounts';
import { createRepayment } from '../../ledger/records';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { type Mistakes, useForm } from '../../ui/listing/useForm';
import { AccountPick } from './AccountPick';
import { ConfirmCard, type ConfirmHost } from './ConfirmCard';
import { styles } from './styles';

interface RepaymentForm {
  /**
   * Seen from the user: 'out' is money given to the other member, 'in' is money got from them.
   */
  direction: ParsedRepayment['direction'];
  /** The other member; null until the user has said which of several with that name. */
  other: number | null;
  amount: string;
  /** The accounts of both, null where none is to move. */
  mine: number | null;
  theirs: number | null;
}

/** The accounts that two members mostly use; money that stays in one that they share moves nowhere. */
function usualAccounts({ account_id: mine, people }: ParsedRepayment, other: number | null) {
  const theirs = people.find(({ user_id }) => user_id === other)?.account_id ?? null;
  return mine === theirs ? { mine: null, theirs: null } : { mine, theirs };
}

/**
 * Reports one mistake at a time, the member first. An amount that can't be read gives NaN, which
 * isn't > 0 and so is refused along with zero and less. Since a missing member is refused here,
 * the 0 that store falls back to for for_user_id serves the types.
 */
function mistakesIn({ direction, other, amount }: RepaymentForm): Mistakes<RepaymentForm> {
  if (!other) return { other: 'cf.repay.whichMissing' };
  if (!direction) return { direction: 'cf.repay.whoMissing' };
  return readSum(amount) > 0 ? {} : { amount: 'cf.repay.amountInvalid' };
}

interface RepaymentCardProps extends ConfirmHost {
  /** Read once: another one is another card. */
  initial: ParsedRepayment;
}

/** Notes that one member paid another back, or lent them something. */
export function RepaymentCard({ initial, ...host }: RepaymentCardProps) {
  const t = useT();
  // A loan differs from a repayment in its header here; its closing sentence is chosen further
  // down.
  const text = (name: string) =>
    t(`cf.repay.${initial.is_loan && name === 'header' ? 'loanHeader' : name}`);
  const form = useForm<RepaymentForm>(
    {
      direction: initial.direction,
      other: initial.with_user_id,
      amount: String(initial.amount),
      ...usualAccounts(initial, initial.with_user_id),
    },
    mistakesIn,
  );
  const { direction, other, amount, mine, theirs } = form.fields;
  const { name, people } = initial;
  // Empty until the accounts have been read, and then no account lines are shown.
  const accounts = useRead(fetchAccounts).data ?? [];
  /** By it the other one has noted this payment already; sent again, it is another one. */
  const [known, setKnown] = useState<number | null>(null);
  const wayOf = (way: 'out' | 'in') => fill(text(way === 'out' ? 'gave' : 'got'), { name });
  const who = (
    <ChipField
      label={text('who')}
      choices={(['out', 'in'] as const).map((value) => ({ value, label: wayOf(value) }))}
      value={direction}
      onChange={(value) => form.change({ direction: value })}
    />
  );
  // Asks by what was parsed, not by the form, so the chips stay after a choice and it can be
  // changed. A new choice overwrites both accounts, even ones picked by hand, because theirs
  // belonged to the member before.
  const which = initial.with_user_id === null && (
    <ChipField
      label={fill(text('which'), { name })}
      choices={people.map(({ user_id, username }) => ({
        value: user_id,
        label: `${name} ${username}`,
      }))}
      value={other}
      onChange={(id) => form.change({ other: id, ...usualAccounts(initial, id) })}
    />
  );
  // Where the money came from stands first.
  const ends = [
    { key: 'mine', value: mine },
    { key: 'theirs', value: theirs },
  ] as const;
  // For 'in' the order turns round: theirs comes first as 'from' and mine second as 'into'. The
  // keys stay with the ends, so a change still reaches the right field whichever place it has.
  // toReversed makes a copy and leaves ends as it is.
  const movedAccounts = (editable: boolean) =>
    other !== null &&
    accounts.length > 0 &&
    (direction === 'in' ? ends.toReversed() : ends).map(({ key, value }, at) => (
      <AccountPick
        key={key}
        title={text(at === 0 ? 'from' : 'into')}
        accounts={accounts}
        value={value}
        disabled={!editable}
        onChange={(id) => form.change({ [key]: id })}
      />
    ));

  // which is false when the member is known. So 'even' is told when the member was clear but the
  // direction wasn't; a loan has its own sentence in either case.
  const isSaid = initial.direction || which;
  const consequence = initial.is_loan ? 'loaned' : isSaid ? 'consequence' : 'even';

  return (
    <ConfirmCard
      {...host}
      icon="cash"
      text={text}
      labels={{ cancel: t('cf.common.cancel'), edit: t('cf.common.edit'), save: text('saveBtn') }}
      form={form}
      cue="successEvent"
      store={(client_key) =>
        unlessNewer(
          () =>
            createRepayment({
              type: direction === 'in' ? 'debt_in' : 'debt_out',
              amount: readSum(amount),
              for_user_id: other ?? 0,
              record_date: dayStr(0),
              account_id: mine,
              to_account_id: theirs,
              known_id: known,
              ...(initial.is_loan && { is_loan: true }),
              client_key,
            }),
          ({ id }: { id: number }) => setKnown(id),
        )
      }
      glance={
        <>
          {which}
          {initial.direction ? (
            <Text style={styles.name}>{direction && wayOf(direction)}</Text>
          ) : (
            who
          )}
          <View style={styles.row}>
            <Text style={styles.hint}>{text('amountLabel')}</Text>
            <Text style={styles.sum}>{money(readSum(amount))}</Text>
          </View>
          {movedAccounts(true)}
          <Text style={styles.consequence}>{text(consequence)}</Text>
        </>
      }
      fields={(editable) => (
        <>
          {which}
          {who}
          <FormField
            {...form.text('amount')}
            label={text('amountLabel')}
            kind="number"
            unit={t('sh2.common.yuan')}
            editable={editable}
          />
          {movedAccounts(editable)}
        </>
      )}
    />
  );
}
