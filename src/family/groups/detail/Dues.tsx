/*
 * Lists the debts in both directions and offers the one step that the user can take on each. For
 * money owed to them they confirm the receipt or take that back, for money they owe they say that
 * they paid. The component holds no state of its own: a press goes to the parent, and the row
 * changes when a new settlement comes in.
 */
import { Text } from 'react-native';
import type { GroupClaim, GroupDue, GroupSettlement } from '../../../../contract/groups';
import { money } from '../../../core/money';
import { useOnline } from '../../../core/net/connection';
import { useT } from '../../../i18n/i18n';
import { personName } from '../../../i18n/personName';
import { Button } from '../../../ui/kit/Button';
import { Group as Rows } from '../../../ui/listing/Group';
import { textStyles } from '../../../ui/listing/textStyles';
import { Note, Row } from './parts';

interface DuesProps {
  settlement: GroupSettlement;
  /**
   * True while a write of the parent runs. It blocks the buttons of all rows, not just of the one
   * that was pressed.
   */
  busy: boolean;
  /** The user got the money, or didn't after all. */
  onConfirm: (due: GroupDue, received: boolean) => void;
  /** The user has paid what they owe somebody. */
  onSayPaid: (claim: GroupClaim) => void;
}

/** What others owe the user, and what the user owes others. */
export function Dues({ settlement, busy, onConfirm, onSayPaid }: DuesProps) {
  const t = useT();
  const online = useOnline();
  // dues runs towards the user and myClaims away from them. members serves only to find the
  // payees' names.
  const { dues, myClaims, members } = settlement;
  // Both directions need the network, so being offline disables the buttons just as a running
  // write does.
  const off = busy || !online;
  /** Who has no account any more can't say that they paid. */
  const cantSay = ({ userId, paymentId }: GroupDue) =>
    userId < 0 &&
    paymentId === null &&
    !dues.some((due) => due.userId === userId && due.saidPaid && !due.received);
  // A claim carries only the payee's id, so the name is looked up. An id that isn't among the
  // members gives an empty name instead of an error.
  const nameOf = (id: number) => members.find(({ userId }) => userId === id)?.name ?? '';
  return (
    <>
      <Rows title={t('ms.gdet.owedToMeDues')}>
        {dues.length === 0 && <Note text={t('ms.gdet.nobodyOwesMe')} />}
        {dues.map((due, index) => {
          // One person can appear in several dues, so the key joins both ids. A due without a
          // payment gets a key such as "null-7".
          const { paymentId, userId, name, amount, saidPaid, received } = due;
          const verb = t(received ? 'ms.gdet.gaveMeMid' : 'ms.gdet.owesMeMid');
          // Also read out with the button, since the bare label is the same in many rows.
          const who = personName(name) + verb + money(amount);
          // The button comes once the payer has said so, once the money is received, or at once if
          // they can't say. A due of user 7 with neither flag shows the waiting text and no
          // button. One of user -3 without a paymentId has a blank line and a button, unless
          // another due of -3 is said to be paid and not yet received. The press passes the
          // opposite of received, so the same button confirms and takes back.
          return (
            <Row
              key={`${paymentId}-${userId}`}
              title={who}
              sub={
                cantSay(due)
                  ? ''
                  : t(
                      received
                        ? 'ms.gdet.received'
                        : saidPaid
                          ? 'ms.gdet.saidPaidTag'
                          : 'ms.gdet.waitingSaid',
                    )
              }
              last={index === dues.length - 1}
            >
              {(received || saidPaid || cantSay(due)) && (
                <Button
                  size="sm"
                  variant="secondary"
                  label={t(received ? 'ms.gdet.unconfirm' : 'ms.gdet.confirmReceived')}
                  accessibilityLabel={`${t(received ? 'ms.gdet.unconfirm' : 'ms.gdet.confirmReceived')} ${who}`}
                  disabled={off}
                  onPress={() => onConfirm(due, !received)}
                />
              )}
            </Row>
          );
        })}
      </Rows>
      <Rows title={t('ms.gdet.iShouldPayDues')}>
        {myClaims.length === 0 && <Note text={t('ms.gdet.nothingToPay')} />}
        {myClaims.map((claim, index) => {
          const { paymentId, payeeUserId, amount, saidPaid, received } = claim;
          const verb = t(received ? 'ms.gdet.iGavePrefix' : 'ms.gdet.iShouldPayPrefix');
          // The line below joins the name and the state with a dot. If the claim is neither
          // received nor said to be paid, the second part is false and is filtered out, so no
          // loose dot remains. Only in that case is the button there.
          return (
            <Row
              key={`${paymentId}-${payeeUserId}`}
              title={verb + money(amount)}
              sub={[
                personName(nameOf(payeeUserId)),
                received ? t('ms.gdet.payeeReceived') : saidPaid && t('ms.gdet.saidPaidWaitShort'),
              ]
                .filter(Boolean)
                .join(' · ')}
              last={index === myClaims.length - 1}
            >
              {!received && !saidPaid && (
                <Button
                  size="sm"
                  variant="secondary"
                  label={t('ms.gdet.iPaid')}
                  accessibilityLabel={`${t('ms.gdet.iPaid')} ${money(amount)}`}
                  disabled={off}
                  onPress={() => onSayPaid(claim)}
                />
              )}
            </Row>
          );
        })}
      </Rows>
      <Text style={textStyles.foot}>{t('ms.gdet.duesNote')}</Text>
    </>
  );
}
