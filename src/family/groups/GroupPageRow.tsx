/*
 * Draws one group as a row: its name, the sums, and what the user has to pay, receive or wait for.
 * concernOf picks that one line from the settlement and falls back on unconfirmedIn when no
 * payment concerns the user. Drafts show how many people have joined instead of sums. These
 * helpers are plain functions and can't call hooks, so they use the direct text lookup, while the
 * component uses the hook.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { DebtState, Group, GroupSettlement } from '../../../contract/groups';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { fill, t as text, useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';

/** A group with its accounts, unless they couldn't be read. */
export interface GroupWithAccounts {
  group: Group;
  /**
   * Null isn't the same as nothing owed: the row then says that the sums weren't computed and
   * leaves out the line about payments.
   */
  accounts: GroupSettlement | null;
}

/**
 * The first payment that concerns the user, and how many more do; with none to make, one that still has to
 * be confirmed.
 */
function concernOf(accounts: GroupSettlement, recordCount: number) {
  // Transfers say who should pay whom; those between two other members are left out below.
  const { transfers, members } = accounts;
  const me = members.find(({ isMe }) => isMe)?.userId;
  // The first match is spelled out and the rest are just counted. With transfers from me to B,
  // from C to me and from B to C, the line names the first, one more is counted and the third is
  // ignored.
  const [transfer, ...others] = transfers.filter(
    ({ fromId, toId }) => fromId === me || toId === me,
  );
  // No payment left can still mean that somebody said they paid and waits for the other side. That
  // comes before the general words, which depend on whether the group has records at all.
  if (!transfer) {
    const even = text(recordCount > 0 ? 'pg.group.allSettled' : 'pg.group.noEntries');
    return { line: unconfirmedIn(accounts) ?? even, owes: false };
  }
  const { fromId, from, to, amount } = transfer;
  // Counts both directions together: three payments that concern the user give one line and "2"
  // more.
  const more = others.length > 0 ? fill(text('pg.group.morePayments'), { n: others.length }) : '';
  // owes does no more than choose the colour: paying is marked as an expense, receiving keeps the
  // colour of income.
  return fromId === me
    ? { line: `${text('pg.group.youGive')}${personName(to)} ${money(amount)}${more}`, owes: true }
    : { line: personName(from) + text('pg.group.owesMe') + money(amount) + more, owes: false };
}

/**
 * Looks at dues first and at the user's own claims after that, and returns the first open one.
 * Without one the result is undefined, which lets the caller's ?? take over.
 */
function unconfirmedIn({ dues, myClaims, members }: GroupSettlement) {
  // Open means said to be paid but not yet received; a debt nobody has called paid doesn't count.
  const isOpen = ({ saidPaid, received }: DebtState) => saidPaid && !received;
  const due = dues.find(isOpen);
  if (due) {
    return fill(text('pg.group.saidPaid'), { who: personName(due.name), a: money(due.amount) });
  }
  const claim = myClaims.find(isOpen);
  // A claim holds the payee's id but not the name, so that is looked up among the members. Without
  // a claim the lookup does no harm, as the return stops at claim.
  const payee = members.find(({ userId }) => userId === claim?.payeeUserId);
  return (
    claim &&
    fill(text('pg.group.awaitsThem'), {
      who: personName(payee?.name ?? ''),
      a: money(claim.amount),
    })
  );
}

interface PageRowProps extends GroupWithAccounts {
  last: boolean;
  onPress: () => void;
}

/** A group with what it means for the user in money. */
export function PageRow({ group, accounts, last, onPress }: PageRowProps) {
  const t = useT();
  // Changes the words and the look of a draft's right side; the row can be pressed offline as
  // well.
  const online = useOnline();
  const { name, status, joinedCount, recordCount } = group;
  const isDraft = status === 'draft';
  const people = joinedCount + t('pg.group.peopleSuffix', joinedCount);
  // A draft has no such line even if its accounts were read. The value is then false, or null
  // without accounts, and renders nothing.
  const concern = !isDraft && accounts && concernOf(accounts, recordCount);
  // Stays null when the accounts are missing, which brings in the dash and the words for sums that
  // weren't computed.
  const sums =
    accounts &&
    `${t('pg.group.totalShort')}${money(accounts.total)} · ${t('pg.group.myShareShort')}${money(accounts.myShare)}`;
  // The two sides change with the status: a draft has its people on the left and a call to invite
  // on the right, while the others have sums on the left and records with people on the right.
  return (
    <PressableScale
      accessibilityLabel={name}
      onPress={onPress}
      ripple={false}
      style={[styles.row, !last && styles.divided]}
    >
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.sub}>
          {isDraft
            ? `${t('pg.group.draftWaiting')} · ${people}`
            : (sums ?? `—  ${t('pg.group.notComputed')}`)}
        </Text>
        {concern && (
          <Text style={[styles.concern, concern.owes && styles.owes]}>{concern.line}</Text>
        )}
      </View>
      {isDraft ? (
        <Text style={[styles.count, online && styles.link]}>
          {t(online ? 'pg.group.pullPeople' : 'pg.group.offlineLocked')}
        </Text>
      ) : (
        <Text style={styles.count}>
          {`${t('pg.group.recordsShort')}${recordCount}${t('pg.group.recordsSuffix', recordCount)} · ${people}`}
        </Text>
      )}
      <Icon name="chevronRight" size={16} color={tokens.textMuted} />
    </PressableScale>
  );
}

/**
 * concern carries the colour of income, and owes replaces it as the later style in the list. The
 * width limit on count keeps a long text on the right from squeezing the name.
 */
const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.md,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  texts: { flex: 1, gap: 3 },
  name: { fontSize: t.font.md, lineHeight: 21, fontWeight: t.weight.medium, color: t.text },
  sub: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  concern: {
    fontSize: t.font.base,
    lineHeight: 20,
    fontWeight: t.weight.semibold,
    color: t.income,
  },
  owes: { color: t.expense },
  count: { maxWidth: 108, textAlign: 'right', fontSize: t.font.sm, color: t.textSub },
  link: { fontWeight: t.weight.semibold, color: t.primary },
}));
