/*
 * Draws one payment of a settlement in two forms: a card with a large sum and, if wanted, a button
 * to record it, and a plain row for payments between others. Both take the transfer as the server
 * gave it and turn its amount into a number before showing it.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { SettlementTransfer } from '../../../contract/money';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Pocket } from '../../ui/kit/Pocket';
import { themedStyles } from '../../ui/theme/tokens';

interface OwnTransferProps {
  transfer: SettlementTransfer;
  /**
   * Null when the user isn't known; the card then shows both names as they are.
   */
  userId: number | null;
  /**
   * Undefined leaves out the button.
   */
  onRepay: ((payment: { name: string; amount: number }) => void) | undefined;
}

/** A payment that the user should make or get. */
export function OwnTransfer({ transfer, userId, onRepay }: OwnTransferProps) {
  const t = useT();
  const online = useOnline();
  const { fromId, from, toId, to } = transfer;
  // Converted once, so that the sum shown and the sum given to `onRepay` are the same number.
  const amount = Number(transfer.amount);
  // Compares ids, not names, so a relative with the same name isn't taken for the user.
  const nameOf = (id: number, name: string) => (id === userId ? t('ms.set.you') : name);
  // The other side of the payment: if user 1 pays 2, the name of 2, and if 2 pays 1, also that of
  // 2. The button's spoken label and `onRepay` use it.
  const name = fromId === userId ? to : from;
  return (
    <Pocket>
      <View style={styles.card}>
        <Text numberOfLines={1} style={styles.who}>
          {nameOf(fromId, from) + t('ms.set.arrow') + nameOf(toId, to)}
        </Text>
        <Text adjustsFontSizeToFit numberOfLines={1} style={styles.amount}>
          {money(amount)}
        </Text>
        {onRepay && (
          <Button
            variant="ghost"
            label={t('ms.set.repay')}
            accessibilityLabel={`${t('ms.set.repay')} ${name}`}
            disabled={!online}
            onPress={() => onRepay({ name, amount })}
            style={styles.repay}
          />
        )}
      </View>
    </Pocket>
  );
}

/** A payment between others. */
export function OthersTransfer({
  transfer,
  last,
}: {
  transfer: SettlementTransfer;
  /**
   * Leaves out the dividing line, which belongs only between rows.
   */
  last: boolean;
}) {
  const t = useT();
  const { from, to, amount } = transfer;
  return (
    <View style={[styles.row, !last && styles.divided]}>
      <Text numberOfLines={1} style={styles.names}>
        {from + t('ms.set.arrow') + to}
      </Text>
      <Text style={styles.sum}>{money(Number(amount))}</Text>
    </View>
  );
}

/**
 * Here `t` is the theme, not the texts. The negative margin of `repay` equals the padding of
 * `card` and has to change with it. Digits of one width keep the sums in line from row to row.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.xs, padding: t.space.lg },
  who: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  amount: { fontFamily: t.font.display, fontSize: 34, lineHeight: 42, color: t.expense },
  repay: { alignSelf: 'flex-start', marginLeft: -t.space.lg },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 48,
    paddingHorizontal: t.space.lg,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  names: { flex: 1, fontSize: t.font.md, color: t.textSub },
  sum: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
}));
