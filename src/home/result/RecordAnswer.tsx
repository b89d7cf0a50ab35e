import { useState } from 'react';
import { RecordConfirmCard } from '../../cards/record/RecordConfirmCard';
import { needsLowConfidenceNote } from '../../understand/confidence';
import type { DispatchResult } from '../../understand/dispatch';
import { LowConfidenceNote } from '../../understand/LowConfidenceNote';
import { buildEntities, resolveParty } from '../../understand/party';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShownResult } from './result';

interface RecordAnswerProps {
  shown: ShownResult;
  answer: Extract<DispatchResult, { kind: 'record' }>;
}

/** An entry to confirm. Its sentence is kept until the entry is safe or the user gives it up. */
export function RecordAnswer({ shown, answer: { record, memoryHit } }: RecordAnswerProps) {
  const shell = useShell();
  const { navigation, loops, result, talk } = shell;
  const members = useShellState((state) => state.members);
  const { text, secondary } = shown.result;
  const party = resolveParty(text, buildEntities(members));
  const drop = () => void talk.dropPendingSay(shown.pendingSayId);

  return (
    <>
      <UnsureNote shown={shown} />
      <RecordConfirmCard
        initial={{
          type: record?.type ?? null,
          amount: record?.amount ?? null,
          categoryName: record?.category_candidates[0]?.name ?? '',
          date: record?.record_date ?? null,
          forUserId: party?.kind === 'bound' ? party.userId : null,
        }}
        members={members}
        sourceText={text}
        secondary={secondary}
        accountHint={record?.account_hint}
        clientKey={shown.clientKey ?? undefined}
        fromMemory={memoryHit}
        onStored={() => {
          drop();
          void loops.countQueue();
        }}
        onSaved={() => void loops.refreshHome()}
        onCancel={() => {
          drop();
          result.close();
        }}
        onUnauthorized={shell.onUnauthorized}
        onGoPending={() => navigation.openPage('remind')}
        onGoAccounts={() => {
          // The entry isn't recorded yet: its sentence waits until the user comes back.
          result.close();
          shell.later(200, () => navigation.openSheet('accounts'));
        }}
      />
    </>
  );
}

/** Warns of an answer that the phone's own model wasn't sure of. */
function UnsureNote({ shown }: { shown: ShownResult }) {
  const { talk } = useShell();
  const canRetry = useShellState((state) => state.aiCloudOn);
  const [busy, setBusy] = useState(false);
  const { confidence } = shown.result;
  if (!needsLowConfidenceNote(shown.layer, confidence)) return null;

  async function retry() {
    setBusy(true);
    await talk.askCloud(shown);
    setBusy(false);
  }

  return (
    <LowConfidenceNote
      confidence={Number(confidence)}
      canRetry={canRetry}
      onRetry={() => void retry()}
      busy={busy}
    />
  );
}
