import { useState } from 'react';
import { RecordConfirmCard } from '../../answers/record/RecordConfirmCard';
import { dayStr } from '../../core/dates';
import { bookNamed } from '../../understand/bookNamed';
import type { DispatchResult } from '../../understand/dispatch';
import { keptPrivate } from '../../understand/keptPrivate';
import { buildEntities, spentFor } from '../../understand/party';
import { useShell, useShellState } from '../shell/ShellContext';
import { offerInvitation } from '../talk/InvitePrompt';
import { HelpAnswer } from './HelpAnswer';
import type { ShownResult } from './result';
import { UnsureNote } from './UnsureNote';

interface RecordAnswerProps {
  shown: ShownResult;
  answer: Extract<DispatchResult, { kind: 'record' }>;
}

/**
 * An entry to confirm; of several in one sentence each gets its turn. The sentence is kept until all of
 * them are safe or given up.
 */
export function RecordAnswer({ shown, answer }: RecordAnswerProps) {
  const shell = useShell();
  const { navigation, loops, result, talk } = shell;
  const members = useShellState((state) => state.members);
  // Not what the user has just entered: that is up to the others.
  const canConfirm = useShellState(({ summary }) => Boolean(summary?.pending.confirms));
  const { text, records, secondary, help } = shown.result;
  const [moved, setMoved] = useState(false);
  const { clientKey, entriesDone, saidAt } = shown;
  const record = records?.[entriesDone] ?? answer.record;
  const more = records ? records.length - entriesDone - 1 : 0;
  const key = clientKey && entriesDone > 0 ? `${clientKey}-${entriesDone}` : clientKey;
  // The words of the others tell nothing of this one.
  const hidden = keptPrivate(text);
  const words = hidden ?? text;
  const said = records ? (record?.remark ?? '') : (bookNamed(words)?.rest ?? words);
  // Whoever pays the other part of a bill, one's own is one's own; and what came in came from them.
  const forUserId =
    record?.type === 'income' || record?.share_of || record?.shared_by || record?.paid_by
      ? null
      : spentFor(said, buildEntities(members));

  function leave() {
    void talk.settleEntry(shown);
    if (more > 0) result.showNextEntry(shown);
    else result.close();
  }

  /** It only moved: that is told in place of the card, unless other entries follow. */
  function leaveOut() {
    if (!help || more > 0) return leave();
    void talk.settleEntry(shown);
    setMoved(true);
  }

  if (moved && help) return <HelpAnswer shown={shown} help={help} />;
  return (
    <>
      <UnsureNote shown={shown} />
      <RecordConfirmCard
        initial={{
          type: record?.type ?? null,
          amount: record?.amount ?? null,
          currency: record?.currency,
          rate: record?.rate,
          shareOf: record?.share_of,
          sharedBy: record?.shared_by,
          categoryName: record?.category_candidates[0]?.name ?? '',
          date: record?.record_date ?? dayStr(0, new Date(saidAt)),
          forUserId,
          asks: record?.asks,
          paidBy: record?.paid_by,
          periods: record?.periods,
          isPrivate: hidden !== null,
        }}
        book={record?.scope}
        members={members}
        sourceText={said}
        secondary={more > 0 ? null : secondary}
        more={more}
        accountHint={record?.account_hint}
        paidWith={record?.paid_with}
        clientKey={key ?? undefined}
        fromMemory={answer.memoryHit && entriesDone === 0}
        onStored={() => {
          void talk.settleEntry(shown);
          void loops.countQueue();
        }}
        onSaved={() => {
          shell.onChanged();
          void offerInvitation(shell);
        }}
        onCancel={leave}
        onMoved={leaveOut}
        onUnauthorized={shell.onUnauthorized}
        onGoPending={canConfirm ? () => navigation.openPage('remind') : undefined}
        onGoAccounts={() => {
          // The entry isn't recorded yet: its sentence waits until the user comes back.
          result.close();
          shell.later(200, () => navigation.openSheet('accounts'));
        }}
      />
    </>
  );
}
