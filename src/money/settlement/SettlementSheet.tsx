/*
 * Shows the payments that would settle the family's accounts, those of the user apart from those
 * between others. `fetchMine` reads the transfers together with the user's id, `useSheetRead` runs
 * it, and `Listing` hands the result to the function that splits and draws it. The user's own
 * payments stand open as cards. The others are folded behind a button, unless there are no own
 * ones to show.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { SettlementTransfer } from '../../../contract/money';
import { useOnline } from '../../core/net/connection';
import { loadUid } from '../../core/net/session';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Group } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { SecureNote } from '../../ui/listing/SecureNote';
import { textStyles } from '../../ui/listing/textStyles';
import { fetchSettlement } from './service';
import { OthersTransfer, OwnTransfer } from './Transfers';

interface SettlementSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  /** The user wants to record that one of the payments was made. */
  onRepay?: (payment: { name: string; amount: number }) => void;
  /**
   * Offered when there is nothing to settle; without this callback the button is left out.
   */
  onGoRecords?: () => void;
  /**
   * Offered when the reason for the empty list is 'single', and only usable with a connection.
   */
  onInvite?: () => void;
}

/** Who in the family should give money to whom, worked out by the server. */
export const SettlementSheet = (props: SettlementSheetProps) =>
  props.visible && <Settlement {...props} />;

/**
 * Both are awaited together, because the transfers can't be split without the id; if one of the
 * two fails, the whole reading fails. Standing outside the component, this stays the same function
 * at each rendering.
 */
async function fetchMine() {
  const [{ transfers, reason }, userId] = await Promise.all([fetchSettlement(), loadUid()]);
  // From here on an answer without transfers is an empty list, so the drawing code needs no check
  // for it.
  return { transfers: transfers ?? [], reason, userId };
}

function Settlement({ onRepay, onGoRecords, onInvite, ...props }: SettlementSheetProps) {
  const t = useT();
  const online = useOnline();
  const list = useSheetRead(fetchMine, props);
  // Closing the sheet unmounts this component, so the others are folded again when it next opens.
  const [unfolded, setUnfolded] = useState(false);

  return (
    <Sheet
      visible
      title={t('ms.set.title')}
      subtitle={t('ms.set.sub')}
      onClose={props.onClose}
      onBack
    >
      <SecureNote />
      <Listing list={list} offline={t('ms.set.offline')} failed={t('ms.set.loadFailed')}>
        {({ transfers, reason, userId }) => {
          // Without a user id nobody can be told apart. All transfers then count as the user's, so
          // that none is hidden behind the fold.
          const isMine = ({ fromId, toId }: SettlementTransfer) =>
            userId === null || fromId === userId || toId === userId;
          const mine = transfers.filter(isMine);
          // The opposite of the same test, so each transfer lands in exactly one of the two lists.
          const others = transfers.filter((transfer) => !isMine(transfer));
          // Built in one place and used in one of two spots below, or in none while folded. The
          // keys count on there being no two transfers with the same giver and receiver.
          const rows = (
            <Group title={t('ms.set.unrelated')}>
              {others.map((transfer, index) => (
                <OthersTransfer
                  key={`${transfer.fromId}-${transfer.toId}`}
                  transfer={transfer}
                  last={index === others.length - 1}
                />
              ))}
            </Group>
          );
          // With no transfers one of the two empty boxes shows, and both lists are empty, so
          // nothing follows it. With 1 own and 3 others there is a card, then a button that names
          // 3, and the rows only after a press. With 3 others alone the rows show at once, under a
          // line saying that none concerns the user.
          return (
            <>
              {transfers.length === 0 &&
                (reason === 'single' ? (
                  <>
                    <EmptyBox size={96} text={t('ms.set.solo')} hint={t('ms.set.soloHint')} />
                    {onInvite && (
                      <Button
                        block
                        size="lg"
                        label={t('ms.set.invite')}
                        disabled={!online}
                        onPress={onInvite}
                      />
                    )}
                  </>
                ) : (
                  <>
                    <EmptyBox size={96} text={t('ms.set.noDebt')} hint={t('ms.set.noDebtHint')} />
                    {onGoRecords && (
                      <Button
                        block
                        size="lg"
                        variant="secondary"
                        label={t('ms.set.goRecords')}
                        onPress={onGoRecords}
                      />
                    )}
                  </>
                ))}
              {mine.length > 0 && (
                <>
                  <Text accessibilityRole="header" style={textStyles.text}>
                    {t('ms.set.related')}
                  </Text>
                  {mine.map((transfer) => (
                    <OwnTransfer
                      key={`${transfer.fromId}-${transfer.toId}`}
                      transfer={transfer}
                      userId={userId}
                      onRepay={onRepay}
                    />
                  ))}
                </>
              )}
              {others.length > 0 && mine.length === 0 && (
                <>
                  <Text style={textStyles.text}>{t('ms.set.allUnrelated')}</Text>
                  {rows}
                </>
              )}
              {others.length > 0 && mine.length > 0 && (
                <>
                  <Button
                    variant="ghost"
                    label={
                      unfolded
                        ? t('ms.set.foldLess')
                        : fill(t('ms.set.foldMore'), { n: others.length })
                    }
                    onPress={() => setUnfolded(!unfolded)}
                  />
                  {unfolded && rows}
                </>
              )}
            </>
          );
        }}
      </Listing>
      <Text style={textStyles.foot}>{t('ms.set.foot')}</Text>
    </Sheet>
  );
}
