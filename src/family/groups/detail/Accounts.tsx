/*
 * Renders the settlement as two blocks: the totals with the transfers that would even things out,
 * and the members with their balances. It calculates no balances itself but lays out the figures
 * it is given. The first block is left out for an empty group, the member list stays in any case.
 */
import type { GroupDetail, GroupSettlement } from '../../../../contract/groups';
import { money } from '../../../core/money';
import { useT } from '../../../i18n/i18n';
import { personName } from '../../../i18n/personName';
import { Group as Rows } from '../../../ui/listing/Group';
import { Note, Row, Sum } from './parts';

/**
 * The settlement has to belong to the same group, as the two are shown side by side without a
 * check.
 */
interface AccountsProps {
  group: GroupDetail;
  settlement: GroupSettlement;
  isEmpty: boolean;
}

/** What the group spent, who has to pay whom, and how everybody stands. */
export function Accounts({ group, settlement, isEmpty }: AccountsProps) {
  const t = useT();
  // A mineAdvance of null means that there is no figure, and the line is left out. With 0 it is
  // shown. An empty transfers list brings up the settled note.
  const { total, myShare, mineAdvance, transfers } = settlement;
  // The sign of net is written here and money gets the absolute value: a net of -5 becomes "−"
  // followed by money(5), in the out tone. A net of 0 shows no sum. Transfers are keyed by payer
  // and payee, so a pair may occur only once in the list.
  return (
    <>
      {!isEmpty && (
        <Rows title={t('ms.gdet.settleLabel')}>
          <Row
            last={false}
            title={
              t('ms.gdet.settleTotalPrefix') +
              money(total) +
              t('ms.gdet.settleSharePrefix') +
              money(myShare)
            }
            sub={mineAdvance === null ? undefined : t('ms.gdet.advancePrefix') + money(mineAdvance)}
          />
          {transfers.length === 0 && <Note text={t('ms.gdet.settled')} />}
          {transfers.map(({ fromId, from, toId, to, amount }, index) => (
            <Row
              key={`${fromId}-${toId}`}
              title={personName(from) + t('ms.gdet.give') + personName(to)}
              last={index === transfers.length - 1}
            >
              <Sum text={money(amount)} />
            </Row>
          ))}
        </Rows>
      )}
      <Rows title={t('ms.gdet.membersLabel')}>
        {group.members.map(({ userId, name, isMe, role, status, paid, share, net }, index) => (
          <Row
            key={userId}
            title={
              personName(name) +
              (isMe ? t('ms.gdet.meSuffix') : '') +
              (role === 'owner' ? t('ms.gdet.ownerTag') : '') +
              (status === 'left' ? t('ms.gdet.leftTag') : '')
            }
            sub={t('ms.gdet.paidPrefix') + money(paid) + t('ms.gdet.sharePrefix') + money(share)}
            last={index === group.members.length - 1}
          >
            {net !== 0 && (
              <Sum
                text={(net > 0 ? '+' : '−') + money(Math.abs(net))}
                tone={net > 0 ? 'in' : 'out'}
              />
            )}
          </Row>
        ))}
      </Rows>
    </>
  );
}
