/*
 * Reads one card with its events and shows the facts, the receipt, the actions and the history, in
 * that order. Writes happen in `CaseActions` through the `writes` object handed in from above,
 * whose tip and error are shown by the listing here. A refused write makes this component read the
 * card again, so that the buttons follow the state the server has. Whether a reminder was set is
 * kept by the parent; `remind` only reports it upwards.
 */
import { Text } from 'react-native';
import type { CaseCard } from '../../../contract/cases';
import type { FamilyMember } from '../../../contract/people';
import { money } from '../../core/money';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { actionClientKey, clearActionKey } from '../../ledger/clientKeys';
import { createReminder } from '../../reminders/service';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';
import { GroupHead } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { getCase } from '../cases';
import { BackToList } from '../task/BackToList';
import { History } from '../task/History';
import { CaseActions } from './CaseActions';
import { CaseState } from './CaseState';
import { dueDay, reminderOfCase } from './caseText';

interface CaseDetailProps {
  id: CaseCard['id'];
  host: SheetHost;
  members: readonly FamilyMember[];
  writes: SheetWrites;
  /**
   * Held by the parent, since this component is unmounted whenever the user goes back to the list.
   */
  reminded: boolean;
  onReminded: () => void;
  onBack: () => void;
}

/** One thing to do: all there is to know of it, what can be done, and what was. */
export function CaseDetail({ id, host, members, writes, ...props }: CaseDetailProps) {
  const t = useT();
  // The card is read by id instead of being passed in from the list, because the list's copy
  // carries no events and may be older.
  const reading = useSheetRead(() => getCase(id), host);

  // The order matters. The client key is cleared only after `createReminder` has resolved; if that
  // throws, clearing and `onReminded` are both skipped and the error travels on to `writes.save`,
  // which is what `run` in `CaseActions` awaits. The action name holds the card's id, so two cards
  // do not share a key.
  async function remind(card: CaseCard) {
    const action = `remind-case-${id}`;
    await createReminder({ ...reminderOfCase(card), client_key: actionClientKey(action) });
    clearActionKey(action);
    props.onReminded();
  }

  return (
    <>
      <BackToList label={t('sh2.case.back')} onPress={props.onBack} />
      <Listing
        list={reading}
        tip={writes.tip}
        error={writes.error}
        offline={t('sh2.case.offline')}
        failed={t('sh2.common.loadFailed')}
      >
        {({ card, events }) => (
          <>
            <CaseFacts card={card} />
            {card.receipt_text && (
              <>
                <GroupHead title={t('sh2.case.receipt')} />
                <Card>
                  <Text style={styles.text}>{card.receipt_text}</Text>
                </Card>
              </>
            )}
            <CaseActions
              card={card}
              members={members}
              writes={writes}
              onRefused={() => void reading.refresh()}
              reminded={props.reminded}
              onRemind={() => remind(card)}
            />
            <History
              title={t('sh2.case.timeline')}
              steps={events.map(({ user_name, action, ...event }) => ({
                ...event,
                who: personName(user_name),
                what: t(`sh2.case.act_${action}`),
              }))}
            />
          </>
        )}
      </Listing>
    </>
  );
}

/**
 * Shows what is known of the card: state, title and texts on top, then label and value rows.
 */
function CaseFacts({ card }: { card: CaseCard }) {
  const t = useT();
  // A row whose value is falsy is dropped below. A card without a due day gives "" and an amount
  // of 0 gives false, so neither leaves an empty row. `Number` lets the amount come as a number or
  // as numeric text. The creator's label loses its full-width colon, since it stands here as a
  // label in a column.
  const rows = [
    { k: t('sh2.case.fieldDue'), v: dueDay(card) },
    { k: t('sh2.case.fWho'), v: card.assignee_name || t('sh2.case.whoNone') },
    { k: t('sh2.case.by').replace('：', ''), v: personName(card.created_by_name) },
    { k: t('sh2.case.fieldAmount'), v: Number(card.amount) > 0 && money(Number(card.amount)) },
  ];
  // Filtered before drawing, so that `last` falls on the last row really shown: with only assignee
  // and creator known there are two rows, and index 1 is the last one although four were listed.
  const known = rows.flatMap(({ k, v }) => (v ? [{ k, v }] : []));
  return (
    <>
      <Card style={styles.card}>
        <CaseState card={card} />
        <Text style={styles.title}>{card.title}</Text>
        {card.detail && <Text style={styles.text}>{card.detail}</Text>}
        {card.next_step && (
          <Text style={styles.text}>{t('sh2.case.nextStep') + card.next_step}</Text>
        )}
      </Card>
      <Pocket stitch={false}>
        {known.map((row, index) => (
          <DetailField key={row.k} {...row} last={index === known.length - 1} />
        ))}
      </Pocket>
    </>
  );
}

/**
 * `text` serves both the card's own texts and the receipt, so a change here shows in both.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  title: { fontSize: t.font.lg, lineHeight: 26, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.textSub },
}));
