/*
 * Opens the confirm card that fits the answer and gives each the same host callbacks, differing in
 * the toast after saving. A message takes more steps: with nobody else in the family an invitation
 * is shown instead, and otherwise the receiver is looked up from the hint.
 */
import { AssetConfirmCard } from '../../answers/confirm/AssetConfirmCard';
import { GoalConfirmCard } from '../../answers/confirm/GoalConfirmCard';
import { PlaceConfirmCard } from '../../answers/confirm/PlaceConfirmCard';
import { RelayConfirmCard } from '../../answers/confirm/RelayConfirmCard';
import { feedback } from '../../core/feedback';
import { isSoloFamily } from '../../family/service';
import { t } from '../../i18n/i18n';
import type { DispatchResult } from '../../understand/dispatch';
import { buildEntities, resolveParty } from '../../understand/party';
import { useShell, useShellState } from '../shell/ShellContext';
import { NobodyToTell } from './NobodyToTell';
import type { ShownResult } from './result';

interface ThingAnswerProps {
  shown: ShownResult;
  answer: Extract<DispatchResult, { kind: 'asset' | 'relay' | 'goal' | 'place' }>;
}

/** A thing at home, a message, a goal or a shop to confirm. Its sentence is kept until it is stored or given up. */
export function ThingAnswer({ shown, answer }: ThingAnswerProps) {
  const { layers, navigation, result, talk, onUnauthorized } = useShell();
  const members = useShellState((state) => state.members);
  const memberCount = useShellState((state) => state.summary?.family.member_count);

  const drop = () => void talk.dropPendingSay(shown.pendingSayId);
  function giveUp() {
    drop();
    result.close();
  }
  // Only a message passes next, which lets its toast lead to the drafts.
  const hostWith = (savedKey: string, next?: () => void) => ({
    clientKey: shown.clientKey ?? undefined,
    onStored: drop,
    onSaved() {
      // The result is closed before the toast, which is shown on the home screen.
      result.close();
      layers.showHomeToast(t(savedKey), next);
    },
    onCancel: giveUp,
    onUnauthorized,
  });

  /** Where the message waits until it is sent. */
  function showDrafts() {
    feedback('tap');
    navigation.showSheet('relay', { initialTab: 'mine' });
  }

  if (answer.kind === 'asset') {
    return <AssetConfirmCard initial={answer.asset} {...hostWith('home.result.stored')} />;
  }
  if (answer.kind === 'goal') {
    return <GoalConfirmCard initial={answer.goal} {...hostWith('home.result.stored')} />;
  }
  if (answer.kind === 'place') {
    return <PlaceConfirmCard initial={answer.place} {...hostWith('home.result.stored')} />;
  }
  // The other three kinds have returned by now, so the type is narrowed to the one with a relay.
  const { relay } = answer;
  // No card will store or cancel anything here, so the sentence is dropped as soon as the bubble
  // shows.
  if (isSoloFamily(members, memberCount)) return <NobodyToTell text={relay.text} onShown={drop} />;

  const party = resolveParty(relay.to_hint, buildEntities(members));
  // An unclear receiver becomes null, and so does a bound one not found among the members; the
  // card then opens without a receiver.
  const to = party?.kind === 'bound' ? party.userId : null;
  return (
    <RelayConfirmCard
      initial={relay}
      to={members.find(({ user_id }) => user_id === to) ?? null}
      {...hostWith('home.result.drafted', showDrafts)}
    />
  );
}
