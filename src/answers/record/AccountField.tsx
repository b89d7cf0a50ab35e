/*
 * Lets the user choose the account or card of a record, through a button that unfolds a panel of
 * rows. The form and both lists live in the `card` passed in; the only state kept here is whether
 * the panel is open. Opening it asks for the lists, and pressing a row writes the choice into the
 * form and closes the panel. The button then reads the chosen name back from the form.
 */
import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { useTotalText } from '../../core/hiddenTotals';
import { useT } from '../../i18n/i18n';
import type { PaidFrom } from '../../ledger/accounts';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles as fields } from '../../ledger/entryForm/styles';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { tokens } from '../../ui/theme/tokens';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';
import { Panel, PanelRow } from './Panel';
import { placeOf } from './recordForm';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

interface AccountFieldProps {
  card: RecordCard;
  /**
   * Without this the panel still says that there are no accounts, but offers no link to them.
   */
  onGoAccounts?: () => void;
}

/** The account that the money comes from or goes to, or the card that it is on, or none. */
export function AccountField({ card, onGoAccounts }: AccountFieldProps) {
  const t = useT();
  const total = useTotalText();
  const [open, setOpen] = useState(false);
  const { type } = card.form;
  const account = placeOf(card.form);
  const title = t(type === 'income' ? 'cf.record.accRowLabelIn' : 'cf.record.accRowLabel');
  const { data: accounts, error, reload } = card.accountList;
  // Cards fall back to an empty list, while accounts stay undefined until they are read. That
  // difference decides below between the spinner and the note that there are none.
  const { data: cards = [], reload: reloadCards } = card.cardList;
  // The id alone isn't enough, since an account and a card can have the same one. A choice without
  // a kind counts as an account, which is how the account rows below pass it on.
  const isOn = (kind: 'account' | 'card', id: number) =>
    account?.id === id && (account.kind ?? 'account') === kind;

  function toggle() {
    setOpen(!open);
    // `open` still holds the value from before this press, so true means that the panel is closing
    // and nothing needs to be fetched.
    if (open) return;
    // Accounts are asked for only while there are none at hand, cards at every opening. Neither is
    // awaited, so the panel unfolds at once and fills as the lists arrive.
    if (!accounts) void reload();
    void reloadCards();
  }

  // Null takes the choice away. The panel closes right after the form has been changed.
  function choose(account: PaidFrom | null) {
    card.change({ account });
    setOpen(false);
  }

  // The button is locked while the card is saving, as are the rows of the panel, so the choice
  // can't change during a save.
  const choice = (
    <PressableScale
      accessibilityState={{ expanded: open, disabled: card.saving }}
      disabled={card.saving}
      onPress={toggle}
      ripple={false}
      style={styles.select}
    >
      <Text style={styles.selectText}>{account?.name ?? t('cf.record.noAccPick')}</Text>
      <Icon name="chevronDown" size={16} color={tokens.textMuted} />
    </PressableScale>
  );
  // Cards are offered for expenses only, with their balance negated: a `current_balance` of 300 is
  // passed on as -300. Their keys carry a prefix, so a card and an account with the same id don't
  // clash. Accounts that were already read stay listed when an error appears beside them. The note
  // about having none waits until the accounts were read, so it doesn't flash up while they load.
  return (
    <FieldGroup title={title} aside={choice}>
      {open && (
        <Panel
          title={title}
          onClose={() => setOpen(false)}
          foot={<Text style={fields.hint}>{t('cf.record.accTip')}</Text>}
        >
          <PanelRow
            label={t('cf.record.noAccPick')}
            selected={!account}
            disabled={card.saving}
            onPress={() => choose(null)}
          />
          {accounts?.map((row) => (
            <PanelRow
              key={row.id}
              label={row.name}
              value={total(Number(row.balance))}
              selected={isOn('account', row.id)}
              disabled={card.saving}
              onPress={() => choose({ id: row.id, name: row.name })}
            />
          ))}
          {type === 'expense' &&
            cards.map(({ id, name, current_balance }) => (
              <PanelRow
                key={`card ${id}`}
                label={name}
                value={total(-current_balance)}
                selected={isOn('card', id)}
                disabled={card.saving}
                onPress={() => choose({ kind: 'card', id, name })}
              />
            ))}
          {!accounts && !error && <ActivityIndicator size="small" color={tokens.primary} />}
          {error && (
            <View style={styles.noHit}>
              <Text style={cardStyles.error}>{t('cf.record.accLoadFailed')}</Text>
              <IcLink onPress={reload}>{t('sh.common.retry')}</IcLink>
            </View>
          )}
          {accounts?.length === 0 && cards.length === 0 && (
            <View style={styles.noHit}>
              <Text style={cardStyles.note}>{t('cf.record.accEmpty')}</Text>
              {onGoAccounts && <IcLink onPress={onGoAccounts}>{t('cf.record.accGo')}</IcLink>}
            </View>
          )}
        </Panel>
      )}
    </FieldGroup>
  );
}
