import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { useTotalText } from '../../core/hiddenTotals';
import { useT } from '../../i18n/i18n';
import type { Account } from '../../ledger/accounts';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles as fields } from '../../ledger/entryForm/styles';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { tokens } from '../../ui/theme/tokens';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';
import { Panel, PanelRow } from './Panel';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

interface AccountFieldProps {
  card: RecordCard;
  onGoAccounts?: () => void;
}

/** The account that the money comes from or goes to, or none. */
export function AccountField({ card, onGoAccounts }: AccountFieldProps) {
  const t = useT();
  const total = useTotalText();
  const [open, setOpen] = useState(false);
  const { account, type } = card.form;
  const title = t(type === 'income' ? 'cf.record.accRowLabelIn' : 'cf.record.accRowLabel');
  const { data: accounts, error, reload } = card.accountList;

  function toggle() {
    setOpen(!open);
    if (!open && !accounts) void reload();
  }

  function choose(chosen: Account | null) {
    card.change({ account: chosen && { id: chosen.id, name: chosen.name } });
    setOpen(false);
  }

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
              selected={row.id === account?.id}
              disabled={card.saving}
              onPress={() => choose(row)}
            />
          ))}
          {!accounts && !error && <ActivityIndicator size="small" color={tokens.primary} />}
          {error && (
            <View style={styles.noHit}>
              <Text style={cardStyles.error}>{t('cf.record.accLoadFailed')}</Text>
              <IcLink onPress={reload}>{t('sh.common.retry')}</IcLink>
            </View>
          )}
          {accounts?.length === 0 && (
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
