/*
 * Shows the accounts in two groups and lets the user open, add or delete one. The outer component
 * holds the reads, while the inner one exists only as long as the sheet is visible and holds what
 * is selected, added or about to be deleted. A pending page command, taken on mounting, can open
 * an account's panel or the form for a new account. The panel, the delete question and the form
 * lie over the list and share one writes object with it, so a running save, its error and its tip
 * are known to them all.
 */
import { useState } from 'react';
import { ActivityIndicator, Text } from 'react-native';
import type { Account, AccountDict } from '../../../contract/ledger';
import { useOnline } from '../../core/net/connection';
import { type Reading, useRead } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fetchFamilyMe } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { EmptyState } from '../../ui/kit/EmptyState';
import { Sheet } from '../../ui/kit/Sheet';
import { Group } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { tokens } from '../../ui/theme/tokens';
import { takePendingPageCommand } from '../../understand/pageCommand';
import { createAccount, type DefaultAccount, fetchAccounts, loadDefaultAccount } from '../accounts';
import { fetchDict } from '../accountTypes';
import { brandKeyOf } from '../brands';
import { AccountPanel } from './AccountPanel';
import { AccountRow } from './AccountRow';
import { AddAccount } from './AddAccount';
import { DeleteQuestion } from './DeleteQuestion';

interface AccountsSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

interface OpenSheetProps extends AccountsSheetProps {
  list: Reading<Account[]>;
  dict: AccountDict | undefined;
  isOwner: boolean;
  standard: Reading<DefaultAccount | null>;
}

/** Where the family's money lies. Everybody sets balances; the accounts themselves are the owner's. */
export function AccountsSheet(props: AccountsSheetProps) {
  // The hooks are called even while the sheet is closed, since React needs the same hooks at every
  // draw; visibility is passed in as an option instead.
  const whileOpen = { wanted: props.visible, kept: true };
  const list = useSheetRead(fetchAccounts, props, { kept: true });
  const dict = useRead(fetchDict, whileOpen).data;
  const family = useRead(fetchFamilyMe, whileOpen).data;
  const standard = useRead(loadDefaultAccount, whileOpen);
  // Until the family is known its owner shall not wait; the server knows who may do what.
  const isOwner = !family?.role || family.role === 'owner';
  // Closing unmounts the inner sheet and drops its state, so the next opening takes a new command
  // and starts with nothing selected.
  return props.visible && <OpenSheet {...props} {...{ list, dict, isOwner, standard }} />;
}

function OpenSheet({ list, dict, isOwner, standard, ...props }: OpenSheetProps) {
  const t = useT();
  const online = useOnline();
  const writes = useSheetWrites(props);
  // The initializer runs on mounting and not at later draws, so the command stays the same until
  // the sheet closes.
  const [asked] = useState(() => takePendingPageCommand('accounts'));
  // What an account holds was told: its panel opens with that.
  const [told, setTold] = useState(asked?.hint ? asked : null);
  // A command without a hint asks for a new account. With the hint 零钱通 told is set and this starts
  // false; with the name 建设银行 and a null hint it starts true; with no command it is false.
  const [adding, setAdding] = useState(asked !== null && !told);
  const [selectedId, setSelectedId] = useState<number | null>(null);
  const [deleting, setDeleting] = useState(false);
  // A told name goes before a pressed row's id. Searching the list at every draw shows the panel
  // the current account after a new read, and closes it when the account has left the list.
  const selected = list.data?.find(({ id, name }) =>
    told ? name === told.hint : id === selectedId,
  );

  // All three go together: a told name left behind would go before the next pressed row, and
  // deleting left on would put the question over the next account opened.
  function closePanel() {
    setTold(null);
    setSelectedId(null);
    setDeleting(false);
  }

  const add = (fields: Parameters<typeof createAccount>[0]) =>
    writes.save(
      async () => {
        await createAccount(fields);
        // Reached only when the request did not throw, so after a refusal the form stays open with
        // what was typed.
        setAdding(false);
      },
      t(fields.visibility === 'private' ? 'sh.acc.createdPrivate' : 'sh.acc.created'),
    );

  const addButton = isOwner ? (
    <Button
      block
      size="lg"
      variant="secondary"
      label={t('sh.acc.add')}
      disabled={writes.busy || !online}
      onPress={() => writes.begin(() => setAdding(true))}
    />
  ) : (
    <Text style={textStyles.foot}>{t('sh.acc.readonly')}</Text>
  );

  // The papers ignore their closing while a write is busy, so its outcome still finds the paper
  // that began it. While the form or a panel is open the list gets no error text, as that paper
  // has the same writes object. The iconless flag looks at all accounts and not at one group, so
  // both groups are drawn alike.
  return (
    <Sheet
      visible
      title={t('sh.acc.title')}
      subtitle={t('sh.acc.subtitle')}
      onClose={props.onClose}
      overlay={
        <>
          <BottomPaper
            visible={selected !== undefined}
            title={selected?.name}
            onClose={() => !writes.busy && closePanel()}
          >
            {selected && (
              <AccountPanel
                key={selected.id}
                account={selected}
                balanceTold={told?.amount}
                isOwner={isOwner}
                standard={standard}
                writes={writes}
                onDelete={() => setDeleting(true)}
                onDone={() => {
                  // Whoever sent the told balance hears of it here. For an account opened by a
                  // press told is null, and nothing is called.
                  told?.onStored?.();
                  closePanel();
                }}
              />
            )}
          </BottomPaper>
          <DeleteQuestion
            account={deleting ? selected : undefined}
            standard={standard}
            writes={writes}
            onCancel={() => setDeleting(false)}
            onDone={closePanel}
          />
          <BottomPaper
            visible={adding}
            title={t('sh.acc.add')}
            onClose={() => !writes.busy && setAdding(false)}
          >
            <AddAccount
              dict={dict}
              writes={writes}
              initialName={asked?.name ?? ''}
              onCancel={() => setAdding(false)}
              onSubmit={add}
            />
          </BottomPaper>
        </>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={adding || selected ? '' : writes.error}
        offline={t('sh.acc.offline')}
        waiting={<ActivityIndicator color={tokens.primary} />}
      >
        {(accounts) =>
          accounts.length === 0 ? (
            <EmptyState
              inline
              title={t('sh.acc.empty')}
              body={t('sh.acc.emptyBody')}
              actionLabel={isOwner && online ? t('sh.acc.add') : undefined}
              onAction={() => writes.begin(() => setAdding(true))}
            />
          ) : (
            <>
              {groupsOf(accounts).map(({ title, items }) => (
                <Group key={title} title={`${t(title)} · ${items.length}`}>
                  {items.map((account, index) => (
                    <AccountRow
                      key={account.id}
                      account={account}
                      dict={dict}
                      iconless={!accounts.some(({ name }) => brandKeyOf(name))}
                      isStandard={account.id === standard.data?.id}
                      last={index === items.length - 1}
                      onPress={() => writes.begin(() => setSelectedId(account.id))}
                    />
                  ))}
                </Group>
              ))}
              <Text style={textStyles.foot}>{t('sh.acc.footer')}</Text>
            </>
          )
        }
      </Listing>
      {list.data && addButton}
    </Sheet>
  );
}

/** What the family shares, and what only the user sees. */
function groupsOf(accounts: readonly Account[]) {
  const isPrivate = ({ visibility }: Account) => visibility === 'private';
  // Whatever is not exactly private counts as the family's, so each account lands in one group.
  // Inside a group the order of the list is kept.
  const groups = [
    { title: 'sh.acc.groupFamily', items: accounts.filter((account) => !isPrivate(account)) },
    { title: 'sh.acc.groupPrivate', items: accounts.filter(isPrivate) },
  ];
  // An empty group would leave a heading with a count of 0 over no rows.
  return groups.filter(({ items }) => items.length > 0);
}
