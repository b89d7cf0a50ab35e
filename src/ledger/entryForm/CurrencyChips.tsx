import type { Currency } from '../../../contract/ledger';
import { Chip } from '../../ui/kit/Chip';
import { CURRENCIES } from '../currencies';

interface CurrencyChipsProps {
  /** Null while none is chosen. */
  currency: Currency | null;
  disabled: boolean;
  onChange: (currency: Currency) => void;
}

/** Every currency that an entry can be in; for a row of chips. */
export function CurrencyChips({ currency, disabled, onChange }: CurrencyChipsProps) {
  return CURRENCIES.map((code) => (
    <Chip
      key={code}
      label={code}
      on={code === currency}
      disabled={disabled}
      onPress={() => onChange(code)}
    />
  ));
}
