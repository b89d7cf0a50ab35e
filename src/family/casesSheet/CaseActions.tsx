/*
 * Shows the buttons for what can be done with one card, as `offersFor` allows for its status and
 * the user. Each server write goes through `run`, which notes the step, hands the write to the
 * shared `writes` and calls `onRefused` when it did not succeed. `look` reads the same two things
 * back, the noted step and `writes.busy`, to decide which button shows its busy label. The receipt
 * text and the open or shut member picker are kept here, so they are lost when the component
 * unmounts.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { CaseCard } from '../../../contract/cases';
import type { FamilyMember } from '../../../contract/people';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { DangerAction } from '../../ui/kit/DangerAction';
import { FormField } from '../../ui/kit/FormField';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { acceptCase, assignCase, cancelCase, declineCase, doneCase, progressCase } from '../cases';
import { MemberChips } from '../MemberChips';
import { offersFor } from './caseText';

interface CaseActionsProps {
  card: CaseCard;
  members: readonly FamilyMember[];
  writes: SheetWrites;
  /** It was refused: somebody else may have changed the card. */
  onRefused: () => void;
  reminded: boolean;
  onRemind: () => Promise<unknown>;
}

/**
 * One name per button that can be busy. These are kept apart from the card's status: 'begin' is
 * the step that leads to the status 'doing', for instance.
 */
type Step = 'take' | 'finish' | 'begin' | 'assign' | 'remind' | 'decline' | 'cancel';

/** What the user can do with a card now. */
export function CaseActions(props: CaseActionsProps) {
  const { card, members, writes, onRefused, reminded, onRemind } = props;
  const t = useT();
  const online = useOnline();
  // Stays set after a write has ended, so on its own it does not mean that anything is running. It
  // counts only together with `writes.busy`.
  const [last, setLast] = useState<Step | null>(null);
  const [receipt, setReceipt] = useState('');
  const [assigning, setAssigning] = useState(false);
  const { id } = card;
  // While `members` is still empty the user's id is undefined, and `offersFor` then leaves out
  // declining. The other offers depend on the status alone.
  const offers = offersFor(card, members.find(({ isSelf }) => isSelf)?.user_id);
  const disabled = !online || writes.busy;

  // The step is noted before the save starts, so that the right button turns busy at once. A falsy
  // result from `save` is taken as a refusal and leads to `onRefused`; `done` is the note handed
  // to `save` along with the write.
  async function run(step: Step, write: () => Promise<unknown>, done?: string) {
    setLast(step);
    if (!(await writes.save(write, done))) onRefused();
  }

  // Called by the button and by the keyboard's submit key. The button is disabled for a blank
  // receipt but the key is not, so the check is repeated here: "   " sends nothing, " ok " sends
  // "ok".
  function finish() {
    if (receipt.trim()) void run('finish', () => doneCase(id, receipt.trim()));
  }

  /** How a button looks that does a step, and what it says meanwhile. */
  const look = (step: Step, name: string, busyName: string) => {
    // Both parts are needed: `writes.busy` is true for any write that shares this object, and
    // `last` alone would mark a finished one.
    const loading = writes.busy && last === step;
    return { label: t(`sh2.case.${loading ? busyName : name}`), loading, disabled };
  };

  // A `disabled` written after the spread of `look` overrides the one in it, so the order of these
  // props matters. The assign button only opens or shuts the picker; it turns busy once a member
  // is picked. The picker closes after `assignCase` has resolved, so a failed write leaves it open
  // for another try.
  return (
    <>
      {offers.take && (
        <Button
          block
          size="lg"
          {...look('take', 'iTake', 'busyTake')}
          onPress={() => run('take', () => acceptCase(id))}
        />
      )}
      {offers.finish && (
        <Card style={styles.finish}>
          <FormField
            label={t('sh2.case.receiptLabel')}
            placeholder={t('sh2.case.receiptPh')}
            hint={t('sh2.case.receiptHint')}
            value={receipt}
            onChangeText={setReceipt}
            editable={!disabled}
            onSubmitEditing={finish}
          />
          <Button
            block
            size="lg"
            {...look('finish', 'doneBtn', 'busyDoing')}
            disabled={disabled || !receipt.trim()}
            onPress={finish}
          />
        </Card>
      )}
      {offers.change && (
        <View style={styles.row}>
          {offers.begin && (
            <Button
              size="sm"
              variant="secondary"
              {...look('begin', 'doing', 'busyDoing')}
              onPress={() => run('begin', () => progressCase(id))}
            />
          )}
          <Button
            size="sm"
            variant="secondary"
            {...look('assign', 'assign', 'busyAssign')}
            onPress={() => setAssigning(!assigning)}
          />
          <Button
            size="sm"
            variant="secondary"
            {...look('remind', reminded ? 'reminded' : 'makeReminder', 'busyRemind')}
            disabled={disabled || reminded}
            onPress={() => run('remind', onRemind, t('sh2.case.remindedNote'))}
          />
        </View>
      )}
      {offers.change && assigning && (
        <View style={styles.row}>
          <MemberChips
            members={members}
            chosen={card.assignee_user_id}
            me={t('sh2.case.me')}
            disabled={disabled}
            onPick={(to) => run('assign', () => assignCase(id, to).then(() => setAssigning(false)))}
          />
        </View>
      )}
      {offers.change && (
        <View style={[styles.row, styles.leaving]}>
          {offers.decline && (
            <Button
              variant="ghost"
              {...look('decline', 'iDecline', 'busyDecline')}
              onPress={() => run('decline', () => declineCase(id))}
            />
          )}
          <DangerAction
            {...look('cancel', 'cancelIt', 'busyCancel')}
            onPress={() => run('cancel', () => cancelCase(id))}
          />
        </View>
      )}
    </>
  );
}

/**
 * `row` wraps, so that longer translated labels move to a next line; `leaving` is laid over it to
 * centre the last row.
 */
const styles = themedStyles((t) => ({
  finish: { gap: t.space.md },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  leaving: { justifyContent: 'center' },
}));
