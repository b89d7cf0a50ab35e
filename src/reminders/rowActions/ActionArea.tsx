/*
 * Draws the tappable part of a row for an open reminder and passes each tap to the callbacks in
 * the props; it keeps no state and writes nothing itself. While the reminder is being asked about,
 * the confirm bar is all that shows. Otherwise askedEntry picks between the two answers to an
 * entry and the usual buttons with the menu. busy disables buttons, while running only changes the
 * wording of one.
 */
import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { fill, listed, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { ConfirmBar } from '../../ui/kit/ConfirmBar';
import { MoreButton } from '../../ui/listing/MoreButton';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { amountOf } from '../amountOf';
import { askedEntry } from '../changes';

/** What can be done with an open reminder. */
export interface RowActions {
  finish: (reminder: Reminder) => void;
  record: (reminder: Reminder) => void;
  openMenu: (reminder: Reminder) => void;
  /**
   * agreed is true from the confirming button and false from the rejecting one, so both answers
   * take the same path.
   */
  decide: (reminder: Reminder, agreed: boolean) => void;
  delete: (reminder: Reminder) => void;
  /**
   * Withdraws the question about deleting. It takes no reminder, so whoever implements it has to
   * know which one is being asked about.
   */
  keep: () => void;
}

export interface ActionAreaProps {
  reminder: Reminder;
  /** The keys of what the buttons say that screens name differently. */
  words: { finish: string; delete: string };
  /** A write of the screen is running. */
  busy: boolean;
  /** It changes this reminder. */
  running: boolean;
  /** The user is asked whether it shall go. */
  deleting: boolean;
  actions: RowActions;
}

/** The buttons of an open reminder, or the question whether it shall go. */
export function ActionArea(props: ActionAreaProps) {
  const { reminder, words, busy, deleting, actions } = props;
  const t = useT();
  // The question replaces the other buttons, so nothing else can be started from this row until it
  // is answered.
  if (deleting) {
    return (
      <ConfirmBar
        text={t('ms.rem.delAskLine')}
        cancelLabel={t('ms.rem.cancel')}
        confirmLabel={t(words.delete)}
        busy={busy}
        onCancel={actions.keep}
        onConfirm={() => actions.delete(reminder)}
      />
    );
  }
  return (
    <View style={styles.actions}>
      {askedEntry(reminder) === null ? <Usual {...props} /> : <Decision {...props} />}
    </View>
  );
}

/**
 * The visible label changes while the write runs, but the accessibility label keeps the action and
 * the title, so that buttons of different rows can be told apart when read aloud.
 */
function Decision({ reminder, busy, running, actions }: ActionAreaProps) {
  const t = useT();
  return (
    <>
      <Button
        size="sm"
        label={t(running ? 'pg.remind.confirmBusy' : 'ms.rem.confirmIn')}
        accessibilityLabel={listed(t('ms.rem.confirmIn'), reminder.title)}
        disabled={busy}
        onPress={() => actions.decide(reminder, true)}
      />
      <Button
        size="sm"
        variant="secondary"
        label={t('ms.rem.reject')}
        accessibilityLabel={listed(t('ms.rem.reject'), reminder.title)}
        disabled={busy}
        onPress={() => actions.decide(reminder, false)}
      />
    </>
  );
}

function Usual({ reminder, words, busy, running, actions }: ActionAreaProps) {
  const t = useT();
  // useOnline stands before the || so that it runs on each render. With busy first, a running
  // write would skip the hook and break React's order of hooks. The menu button below takes busy
  // alone, so it still opens offline.
  const off = !useOnline() || busy;
  // The middle place depends on the money: a recorded amount is shown as text, a missing or zero
  // one leads to the record button, and that appears only if amountOf finds an amount.
  return (
    <>
      <Button
        size="sm"
        label={t(running ? 'ms.rem.btnDoneBusy' : words.finish)}
        accessibilityLabel={listed(t(words.finish), reminder.title)}
        disabled={off}
        onPress={() => actions.finish(reminder)}
      />
      {reminder.recorded ? (
        <Text style={textStyles.text}>
          {fill(t('ms.rem.recorded'), { a: money(reminder.recorded) })}
        </Text>
      ) : amountOf(reminder) !== null ? (
        <Button
          size="sm"
          variant="secondary"
          label={t('ms.rem.toRecord')}
          accessibilityLabel={listed(t('ms.rem.toRecord'), reminder.title)}
          disabled={off}
          onPress={() => actions.record(reminder)}
        />
      ) : null}
      <RowMenu
        label={listed(t('ms.rem.menuTitle'), reminder.title)}
        disabled={busy}
        onPress={() => actions.openMenu(reminder)}
      />
    </>
  );
}

/** The three dots at the end of a row, which open what else can be done. */
export const RowMenu = (props: ComponentProps<typeof MoreButton>) => (
  <View style={styles.menu}>
    <MoreButton {...props} />
  </View>
);

/**
 * The automatic left margin pushes the menu to the far end of the line, whatever stands before it.
 */
const styles = themedStyles((t) => ({
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: t.space.sm,
    minHeight: 44,
  },
  menu: { marginLeft: 'auto', marginRight: -12 },
}));
