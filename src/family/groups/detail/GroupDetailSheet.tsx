/*
 * Shows one group in full and runs the actions on it. The group, its entries and its settlement
 * are read together and drawn by the child components, which hand presses back to the functions
 * here. All of these write through one writes object, so one action blocks the others. Papers for
 * a new entry and for the invitation, and a question before each ending, lie over the list and are
 * steered by paper and asked.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Group, GroupClaim, GroupDue, GroupRecordDraft } from '../../../../contract/groups';
import { feedback } from '../../../core/feedback';
import { cachedRead } from '../../../core/net/cachedRead';
import { useOnline } from '../../../core/net/connection';
import { type SheetHost, useSheetRead } from '../../../core/net/useSheetRead';
import { useSheetWrites } from '../../../core/net/useSheetWrites';
import { useT } from '../../../i18n/i18n';
import { serverText } from '../../../i18n/serverText';
import { BottomPaper } from '../../../ui/kit/BottomPaper';
import { Button } from '../../../ui/kit/Button';
import { Sheet } from '../../../ui/kit/Sheet';
import { useSecureScreen } from '../../../ui/kit/useSecureScreen';
import { AskPaper } from '../../../ui/listing/AskPaper';
import { ChoiceRow } from '../../../ui/listing/ChoiceRow';
import { Listing } from '../../../ui/listing/Listing';
import { textStyles } from '../../../ui/listing/textStyles';
import { ShareCard } from '../../invite/ShareCard';
import {
  confirmGroupDues,
  createGroupRecord,
  deleteGroupDraft,
  fetchGroup,
  fetchGroupRecords,
  fetchGroupSettlement,
  leaveGroup,
  openGroup,
  revokeGroup,
  sayGroupDuesPaid,
  unconfirmGroupDues,
} from '../service';
import { Accounts } from './Accounts';
import { Dues } from './Dues';
import { Entries } from './Entries';
import { EntryForm, useEntryForm } from './EntryForm';
import { emptyEntry } from './entryForm';
import { Head } from './Head';
import { type Ending, Manage } from './Manage';
import { Nudge } from './Nudge';

interface GroupDetailSheetProps extends SheetHost {
  /** The sheet is closed without one. */
  groupId: Group['id'] | null;
  /**
   * Also called once a draft has been deleted, so the parent has to clear groupId here.
   */
  onClose: () => void;
}

/** One group: what was spent, who owes whom, and everything that the user can do in it. */
export const GroupDetailSheet = ({ groupId, ...props }: GroupDetailSheetProps) =>
  groupId !== null && <Detail key={groupId} {...props} id={groupId} />;

/**
 * Loads the three parts at the same time. If one of them rejects, the whole read fails, so entries
 * never appear beside a settlement that is missing.
 */
async function readGroup(id: Group['id']) {
  // The key for the cached settlement contains the id, which keeps the groups apart.
  const [group, { items }, settlement] = await Promise.all([
    fetchGroup(id),
    fetchGroupRecords(id),
    cachedRead(`groups/${id}/settlement`, () => fetchGroupSettlement(id)),
  ]);
  return { group, entries: items, settlement };
}

/**
 * Mounted with the group's id as its key. Another id gives a fresh instance, so a half-typed entry
 * or an open question can't pass over to a different group.
 */
function Detail({ id, ...props }: Omit<GroupDetailSheetProps, 'groupId'> & { id: Group['id'] }) {
  const t = useT();
  const online = useOnline();
  // data is missing until the first read is done, hence the optional access to group below.
  const detail = useSheetRead(() => readGroup(id), props);
  const writes = useSheetWrites(props, t('ms.gdet.offlineLocked'));
  // Lives here because EntryForm is mounted only while its paper is open. What was typed survives
  // closing the paper and ends with the sheet.
  const entry = useEntryForm();
  const [paper, setPaper] = useState<'entry' | 'invite' | null>(null);
  // The ending that waits for a yes. Its value is built into the text keys of the question, so a
  // new Ending needs its own AskBody, Cancel and Confirm texts.
  const [asked, ask] = useState<Ending | null>(null);
  // Called in Detail and not in the wrapper, so it takes effect only while a group is open.
  useSecureScreen(true);
  const { busy } = writes;
  const group = detail.data?.group;
  // Without a code there is neither a row for the invitation nor a card in its paper.
  const code = group?.inviteCode;
  const joined = group?.joinedCount ?? 0;
  const people =
    t('ms.gdet.shareSubtitlePrefix') + joined + t('ms.gdet.shareSubtitleSuffix', joined);

  // Closes whichever paper or question is open, so it can serve all of them.
  function leave() {
    // Ignored during a write: the form or question stays until the outcome is known.
    if (busy) return;
    writes.setError('');
    setPaper(null);
    ask(null);
  }

  // Common path for the actions pressed directly in the sheet. done is a text key and not the text
  // itself, and every such action shares the same failure message.
  const write = (change: () => Promise<unknown>, done: string) =>
    void writes.begin(() => void writes.save(change, t(done), t('ms.gdet.opFailed')));

  // Skips begin, because add has already gone through it to open the paper.
  function record(draft: GroupRecordDraft) {
    void writes.save(
      async () => {
        // Everything below waits for this. If it rejects, the fields keep their values and the
        // paper stays open for another try.
        await createGroupRecord(id, draft);
        // The form outlives its paper, so without this the next entry would start with the values
        // just saved.
        entry.change(emptyEntry());
        feedback('success');
        setPaper(null);
      },
      t('ms.gdet.recorded'),
      t('ms.gdet.opFailed'),
    );
  }

  // received is the state wanted, not the present one: true confirms, false takes the confirmation
  // back. A paymentId of null is passed on as undefined.
  const confirm = ({ userId, paymentId }: GroupDue, received: boolean) =>
    received
      ? write(() => confirmGroupDues(id, userId, paymentId ?? undefined), 'ms.gdet.confirmed')
      : write(() => unconfirmGroupDues(id, userId, paymentId ?? undefined), 'ms.gdet.unconfirmed');

  // The service wants the user's own id, which is found through the member marked isMe. If the
  // group isn't loaded or has no such member, nothing is sent.
  function sayPaid(claim: GroupClaim) {
    const me = group?.members.find(({ isMe }) => isMe);
    if (me) write(() => sayGroupDuesPaid(id, me.userId, claim), 'ms.gdet.saidPaid');
  }

  // Carries out the ending once the question has been answered with yes.
  function end(ending: Ending) {
    if (ending === 'draft') {
      // After this there is no group left to show, so the sheet closes instead of giving a
      // message. If the deletion fails, onClose isn't reached and the question stays.
      void writes.save(async () => {
        await deleteGroupDraft(id);
        props.onClose();
      });
      return;
    }
    void writes.save(
      async () => {
        // Leaving and revoking both answer with a note, which becomes the message if there is one.
        // The question closes only after success.
        const { note } = await (ending === 'leave' ? leaveGroup(id) : revokeGroup(id));
        ask(null);
        return note;
      },
      (note) => (note ? serverText(note) : t('ms.gdet.revokedMsg')),
    );
  }

  // The list shows a write error only while no paper or question is open. The entry form and the
  // question get writes themselves, so the error would otherwise stand in two places.
  return (
    <Sheet
      visible
      title={group?.name ?? t('ms.gdet.title')}
      onClose={props.onClose}
      overlay={
        <>
          <BottomPaper visible={paper === 'entry'} title={t('ms.gdet.addRecord')} onClose={leave}>
            {paper === 'entry' && (
              <EntryForm
                groupId={id}
                form={entry}
                writes={writes}
                onCancel={leave}
                onSubmit={record}
              />
            )}
          </BottomPaper>
          <BottomPaper visible={paper === 'invite'} title={t('ms.gdet.inviteFold')} onClose={leave}>
            {group && code && (
              <ShareCard kind="trip" name={group.name} code={code} subtitle={people} />
            )}
          </BottomPaper>
          <AskPaper
            question={
              asked && {
                title: t(asked === 'draft' ? 'ms.gdet.deleteDraft' : `ms.gdet.${asked}`),
                body: t(`ms.gdet.${asked}AskBody`),
                cancel: t(`ms.gdet.${asked}Cancel`),
                save: t(`ms.gdet.${asked}Confirm`),
                // Passes on the very ending that the question shows. Being offline disables the
                // answer, even if the connection went after the question was opened.
                onSave: () => end(asked),
                disabled: !online,
              }
            }
            writes={writes}
            onCancel={leave}
          />
        </>
      }
    >
      <Listing
        list={detail}
        tip={writes.tip}
        error={paper || asked ? '' : writes.error}
        offline={t('ms.gdet.offline')}
        failed={t('ms.gdet.loadFailed')}
      >
        {({ group: one, entries, settlement }) => {
          // Both are needed: an open group can still be read-only for this user, and a draft takes
          // no entries yet.
          const canAdd = one.status === 'open' && !one.readOnly;
          // There is nothing to settle before the first entry.
          const isEmpty = !one.readOnly && entries.length === 0;
          // Used by the first-steps row and by the large button, of which only one is shown at a
          // time. An empty group gets the steps, with the code among them. Otherwise come the
          // button, the dues and the entries, with the invitation further down. A read-only group
          // without entries doesn't count as empty and gets the full layout, without the button.
          const add = () => writes.begin(() => setPaper('entry'));
          return (
            <>
              <Head
                group={one}
                busy={busy}
                onOpen={() => write(() => openGroup(id), 'ms.gdet.opened')}
              />
              <Nudge groupId={id} writes={writes} />
              {isEmpty && (
                <View style={{ gap: 8 }}>
                  {canAdd && <Text style={textStyles.text}>{t('ms.gdet.stepsTitle')}</Text>}
                  {code && (
                    <ChoiceRow
                      label={t('ms.gdet.stepCode')}
                      hint={code}
                      onPress={() => setPaper('invite')}
                    />
                  )}
                  {canAdd && (
                    <ChoiceRow label={t('ms.gdet.stepFirstRecord')} hint="¥0.00" onPress={add} />
                  )}
                  <Text style={textStyles.text}>{t('ms.gdet.stepsFoot')}</Text>
                </View>
              )}
              {canAdd && !isEmpty && (
                <Button
                  block
                  size="lg"
                  label={t('ms.gdet.addRecord')}
                  disabled={!online || busy}
                  onPress={add}
                />
              )}
              <Accounts group={one} settlement={settlement} isEmpty={isEmpty} />
              {!isEmpty && (
                <>
                  <Dues
                    settlement={settlement}
                    busy={busy}
                    onConfirm={confirm}
                    onSayPaid={sayPaid}
                  />
                  <Entries entries={entries} />
                </>
              )}
              {code && !isEmpty && (
                <ChoiceRow
                  label={t('ms.gdet.inviteFold')}
                  hint={people}
                  onPress={() => setPaper('invite')}
                />
              )}
              <Manage group={one} onAsk={ask} />
              <Text style={textStyles.foot}>{t('ms.gdet.footNote')}</Text>
            </>
          );
        }}
      </Listing>
    </Sheet>
  );
}
