/*
 * Shows the chosen account on one line beside its title and, when pressed, unfolds the full choice
 * as chips. The parent owns the chosen id and hears of changes through onChange; whether the chips
 * are unfolded is kept here. RepaymentCard uses one for each end of a payment.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { Account } from '../../../contract/ledger';
import { useT } from '../../i18n/i18n';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { ChipField } from '../../ui/listing/ChipField';
import { tokens } from '../../ui/theme/tokens';
import { styles } from '../record/styles';

interface AccountPickProps {
  title: string;
  accounts: readonly Account[];
  value: number | null;
  disabled: boolean;
  onChange: (id: number | null) => void;
}

/** One account in a line, which unfolds the others. */
export function AccountPick({ title, accounts, value, disabled, onChange }: AccountPickProps) {
  const t = useT();
  const [open, setOpen] = useState(false);
  const choices = [
    { value: null, label: t('cf.record.noAccPick') },
    ...accounts.map(({ id, name }) => ({ value: id, label: name })),
  ];
  // An id that isn't in accounts falls back to the first choice, the one for no account: with
  // value 7 and accounts 3 and 5 the line reads as if none were picked, though the parent still
  // holds 7.
  const chosen = choices.find((choice) => choice.value === value) ?? choices[0];
  const select = (
    <PressableScale
      accessibilityLabel={`${title} ${chosen?.label}`}
      accessibilityState={{ expanded: open, disabled }}
      disabled={disabled}
      onPress={() => setOpen(!open)}
      ripple={false}
      style={styles.select}
    >
      <Text style={styles.selectText}>{chosen?.label}</Text>
      <Icon name="chevronDown" size={16} color={tokens.textMuted} />
    </PressableScale>
  );
  return (
    <FieldGroup title={title} aside={select}>
      {open && (
        <ChipField
          choices={choices}
          value={value}
          disabled={disabled}
          onChange={(id) => {
            // One pick ends the choice, so the chips fold again.
            onChange(id);
            setOpen(false);
          }}
        />
      )}
    </FieldGroup>
  );
}
