/*
 * Offers the ways on for an open reminder, and puts a question about money in their place when the
 * user wants to finish one that has an amount. The only state kept here is whether that question
 * is being asked. Nothing is written here: each press goes to a callback of the parent, which
 * reports the running write back through busy and finishing.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';

interface DetailActionsProps {
  /** What is to be asked about before the reminder is done; null when nothing is. */
  amount: number | null;
  /**
   * Only chooses the words of the first button: to change a time or to set one.
   */
  hasTime: boolean;
  /** A write of the sheet is running. */
  busy: boolean;
  /** It finishes the reminder. */
  finishing: boolean;
  onNewTime: () => void;
  onRecord: () => void;
  onFinish: () => void;
}

/** Gives an open reminder a new time or finishes it, after a question about its money. */
export function DetailActions(props: DetailActionsProps) {
  const { amount, hasTime, busy, finishing, onFinish } = props;
  const t = useT();
  // Being offline counts like a running write: both locks turn off every button below.
  const off = !useOnline() || busy;
  const [asking, setAsking] = useState(false);

  // The question needs a number to show, so asking alone isn't enough; should the amount turn null
  // meanwhile, the plain buttons come back.
  if (asking && amount !== null) {
    return (
      <View style={styles.block}>
        <Text style={textStyles.text}>
          {fill(t('ms.rem.detailMoneyAsk'), { a: money(amount) })}
        </Text>
        <View style={styles.row}>
          <Button
            label={t('ms.rem.spentYes')}
            disabled={off}
            onPress={props.onRecord}
            style={styles.wide}
          />
          <Button
            variant="secondary"
            label={t('ms.rem.detailSpentNo')}
            disabled={off}
            onPress={() => {
              // Goes back to the plain buttons first, because only they show by their label and
              // spinner that the finishing runs.
              setAsking(false);
              onFinish();
            }}
            style={styles.wide}
          />
        </View>
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <Button
        variant="secondary"
        label={t(hasTime ? 'ms.rem.btnEdit' : 'ms.rem.btnSetTime')}
        disabled={off}
        onPress={props.onNewTime}
      />
      <Button
        label={t(finishing ? 'ms.rem.btnDoneBusy' : 'ms.rem.btnDone')}
        loading={finishing}
        disabled={off}
        onPress={() => (amount === null ? onFinish() : setAsking(true))}
        style={styles.wide}
      />
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { gap: t.space.md },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  wide: { flexGrow: 1 },
}));
